using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Theme;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Tests.Gallery;

public sealed class DialogsGallery : GalleryTest
{
    [Fact]
    public void Sample() => Show(() => Windows.Show<SampleWindow>());

    sealed class SampleWindow : UIWindowBase
    {
        protected override Node Layout() => new Dialog("New building", width: 560)
        {
            new Label(Texts.DialogText, "Build the museum for <color=#0C8F5F>2.4M gold</color>?"),
            new Label(Texts.DialogText with { Color = Colors.MutedInk }, "It opens after 3 hours."),
            new ButtonRow { Buttons.Quiet("Not now").HidesWindow(), Buttons.Main("Build") },
        };
    }
}
