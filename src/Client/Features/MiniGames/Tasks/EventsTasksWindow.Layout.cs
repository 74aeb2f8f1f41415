/*
 * Creates the controls of the quest window and builds its dialog for both of its forms, the one
 * with tabs and timer and the one with a progress row. PrepareForShow, in the other half, switches
 * off what the current form does not need.
 */
namespace Velmorin.Client.Features;

partial class EventsTasksWindow
{
    readonly Label title = new(Texts.WindowTitle);
    readonly Label timer = new(Texts.Timer);
    readonly UITab singleScoreButton = Tabs.Left(Single, "bullseye", "#block_slide_one_game");
    readonly UITab totalScoreButton = Tabs.Left(Total, "trophy", "#rating_tab_name_total");
    readonly Row progress = new(20);
    readonly Label spent = new(Texts.Title(36, Colors.DeepSea));
    readonly QuestList list = new(ui);
    /// <summary>
    /// Assigned in Layout, which must therefore have run before OnCreated and the other methods use
    /// it.
    /// </summary>
    TabGroup tabs = null!;

    protected override Node Layout()
    {
        tabs = new TabGroup(singleScoreButton, totalScoreButton);
        progress.Add(new Label(Texts.RowTitle, "#current_progress_draw_name").Growing(), spent);
        return new Dialog(heading: title, timer: timer, width: 1400, height: 980, icon: "clipboard", lists: tabs)
        {
            progress.Padded(new(34, 20)).On(Shapes.SeaCard),
            list.Growing(),
        };
    }
}
