using Microsoft.Extensions.DependencyInjection;
using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Dialogs;
using Velmorin.Client.Ui.Theme;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Loop;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Tests.Gallery;

public sealed class DialogsGallery() : GalleryTest(services => services
    .AddSingleton<ISupport>(new DialogServices())
    .AddSingleton<IPlayerResources>(new DialogServices()))
{
    [Fact]
    public void Info() => Show(() => Windows.Show(new InfoWindow.ShowData("#info_window_event_finished")));

    [Fact]
    public void Info_with_support() => Show(() => Windows.Show(new InfoWindow.ShowData("#info_window_event_finished", showSupport: true)));

    [Fact]
    public void Confirm() => Show(() => Windows.Show(new ConfirmWindow.ShowData("Leave the regatta? Your place in the race will be lost.", new Signal<bool>(), "A word with you")));

    [Fact]
    public void Two_buttons() => Show(() => Windows.Show(new TwoButtonsWindow.ShowData("#upgrade", "Build the museum? It opens after 3 hours.", "#button_cancel", "#upgrade")));

    [Fact]
    public void Two_buttons_with_price() => Show(() => Windows.Show(new TwoButtonsWindow.ShowData(
        "New building", "Build the museum for <color=#0C8F5F>120 gems</color>?", "#button_cancel", "#upgrade", RightButtonResourceId: "gems", RightButtonResourcePrice: 120)));

    [Fact]
    public void Big_info() => Show(() => Windows.Show<BigInfoWindow, string>(string.Join("\n\n", Enumerable.Repeat(
        "Throw a coin into the fountain and make a wish. Each wish brings a present from the harbour, and every tenth one a rare one.\nWishes that nobody hears are counted: after eighty of them the next is sure to be answered.", 8))));

    [Fact]
    public void Loading() => Show(() => Windows.Show<LoadingWindow>());

    [Fact]
    public void Sample() => Show(() => Windows.Show<SampleWindow>());

    sealed class SampleWindow : UIWindowBase
    {
        protected override Node Layout() => new Dialog("New building", width: 560, icon: "i_resource_building_plan")
        {
            new Label(Texts.DialogText, "Build the museum for <color=#0C8F5F>2.4M gold</color>?"),
            new Label(Texts.DialogText with { Color = Colors.MutedInk }, "It opens after 3 hours."),
            new ButtonRow { Buttons.Quiet("Not now").HidesWindow(), Buttons.Main("Build") },
        };
    }
}
