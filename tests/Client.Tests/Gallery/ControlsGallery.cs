using Velmorin.Client.Ui.Controls;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Tests.Gallery;

public sealed class ControlsGallery : GalleryTest
{
    [Fact]
    public void Painted_buttons()
    {
        var claim = Buttons.Main("Claim");
        claim.SetBadgeCount(3);
        var sale = Buttons.Main("Buy");
        sale.ToggleSale(true, "-50%");
        var pressed = Buttons.Main("Pressed");
        var price = Buttons.Price();
        price.InitCenteredPrice(5000, 1200, "i_resource_gold");
        var dear = Buttons.Price();
        dear.InitCenteredPrice(5, 1200, "i_resource_gold");
        var upgrade = Buttons.Main("#upgrade");
        upgrade.InitWithPrice(5, 10, "i_resource_gems", "#upgrade");
        var enough = Buttons.Price();
        enough.InitWithPrice(50, 10, "i_resource_gems", "#upgrade");
        var closed = Buttons.Main("Closed");
        closed.SetVisualState(UIButton.ButtonVisualState.Gray);
        var narrow = Buttons.Main("A very long word of thanks to everybody");
        narrow.Width = 300;

        Show(new Column(40, Align.Start)
        {
            Samples(("Main", Buttons.Main("Main")), ("Second", Buttons.Second("Second")), ("Quiet", Buttons.Quiet("Go")),
                ("Danger", Buttons.Danger("Delete")), ("Disabled", closed), ("Pressed", pressed), ("Notification dot", claim), ("Sale", sale)),
            Samples(("Price", price), ("Price not met", dear), ("Price and action", enough), ("On coral", upgrade), ("Too long", narrow)),
            Samples(("Large", Buttons.Main("Set sail", ButtonSize.Large)), ("Small", Buttons.Second("All", ButtonSize.Small)),
                ("Round", Buttons.Round("gear-six-fill")), ("With a name", Buttons.Round("i_resource_gift_orchid", "Gifts", 92, colored: true)),
                ("Info", Buttons.Info())),
        }.At(60, 60));
        Host.Step();
        Game.Input.PointerPressed(pressed.ToCanvas(pressed.Size / 2));
        Keep("pressed");
    }
}
