/*
 * Draws the common dialogs, and two windows declared here that try the Dialog frame with and
 * without tabs. Each test passes a function that opens a window to Show, which lays the backdrop,
 * runs the function to its end and keeps a picture named after the test. Nothing is pressed, so
 * the pictures have the windows as they open.
 */
namespace Velmorin.Client.Tests;

/// <summary>
/// The two interfaces get separate DialogServices objects, so what one of them stores is not seen
/// through the other.
/// </summary>
public sealed class DialogsGallery() : GalleryTest(services => services
    .AddSingleton<ISupport>(new DialogServices())
    .AddSingleton<IPlayerResources>(new DialogServices()))
{
    [Fact]
    public void Info() => Show(() => Windows.Show(new InfoWindow.ShowData("#info_window_event_finished")));

    [Fact]
    public void Info_with_support() => Show(() => Windows.Show(new InfoWindow.ShowData("#info_window_event_finished", showSupport: true)));

    [Fact]
    public void Confirm() => Show(() => Windows.Show(new ConfirmWindow.ShowData("#artifact_two_buttons_window_enhance_descr", new Signal<bool>(), "#customization_two_buttons_window_cancel_title")));

    [Fact]
    public void Two_buttons() => Show(() => Windows.Show(new TwoButtonsWindow.ShowData("#upgrade", "#family_date_no_embassy_slot", "#button_cancel", "#upgrade")));

    [Fact]
    public void Two_buttons_with_price() => Show(() => Windows.Show(new TwoButtonsWindow.ShowData(
        "#label_build", "Build the museum for <color=#0C8F5F>120 gems</color>?", "#button_cancel", "#upgrade", RightButtonResourceId: "gems", RightButtonResourcePrice: 120)));

    /// <summary>
    /// This window takes one finished string rather than a key, so the four texts are translated
    /// here and joined with a blank line between them.
    /// </summary>
    [Fact]
    public void Big_info() => Show(() => Windows.Show<BigInfoWindow, string>(string.Join("\n\n",
        new[] { "#stage_window_info", "#pvp_window_info", "#artifacts_window_info", "#fellow_collection_window_info" }.Select(Localization.GetTranslation))));

    [Fact]
    public void Loading() => Show(() => Windows.Show<LoadingWindow>());

    [Fact]
    public void Sample() => Show(() => Windows.Show<SampleWindow>());

    [Fact]
    public void Big_window_with_tabs() => Show(() => Windows.Show<PagesWindow>());

    sealed class PagesWindow : UIWindowBase
    {
        readonly TabGroup pages = new(Tabs.Right(0, "user-fill", "Info"), Tabs.Right(1, "star-fill", "Skills"), Tabs.Right(2, "t-shirt-fill", "Outfits"));
        readonly TabGroup lists = new(Tabs.InPanel(0, "Mine"), Tabs.InPanel(1, "All"));
        readonly ScrollList list = new();

        protected override Node Layout() => new Dialog("Harbour quests", width: 1444, height: 900, icon: "i_resource_building_plan", explains: true, pages: pages)
        {
            new Row(20) { Tabs.Trough(lists), new Label(Texts.Muted, "New ones in 3 hours").Growing() },
            list.Growing(),
        };

        /// <summary>
        /// Both groups get their first tab at once, without the change being played, before the
        /// rows are filled in.
        /// </summary>
        protected override void OnShowStart()
        {
            pages.Select(0, instant: true);
            lists.Select(0, instant: true);
            // Reverse yields a new sequence and leaves the shared Samples array as it is; the
            // claimed quest comes first here and the claimable ones last.
            list.Show(Quest.Samples.Reverse(), () => new QuestRow(), (row, quest) => row.Init(quest));
        }
    }

    sealed class SampleWindow : UIWindowBase
    {
        /// <summary>
        /// The muted line uses a copy made by "with", so the shared DialogText style keeps its
        /// colour.
        /// </summary>
        protected override Node Layout() => new Dialog("New building", width: 560, icon: "i_resource_building_plan")
        {
            new Label(Texts.DialogText, "Build the museum for <color=#0C8F5F>2.4M gold</color>?"),
            new Label(Texts.DialogText with { Color = Colors.MutedInk }, "It opens after 3 hours."),
            new ButtonRow { Buttons.Quiet("Not now").HidesWindow(), Buttons.Main("Build") },
        };
    }
}
