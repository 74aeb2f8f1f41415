namespace Velmorin.Client.Features;

partial class ShopWindow
{
    readonly Row signs = new Row(14).Spreading(Spread.Center);
    readonly TimerCapsule timer = new();
    readonly ResourceCounter currency = new(ui);
    readonly ScrollList shelves = new(new Column(), onPanel: false) { RowsKeepPlace = true };
    readonly UIButton goToButton = Buttons.Second(size: ButtonSize.Small);
    readonly UIButton closeButton = Buttons.CloseScreen();

    protected override Node Layout()
    {
        shelves.Rows.Padding = default;
        var inside = ShopWindowScrollShelf.Upper;
        return new FullScreen("scene-festival", blur: 6, wash: Colors.Wash(0.25f))
        {
            new Node
            {
                ShopWindowScrollShelf.Stall().At(0, 0),
                // The shelves fill the stall, and the list's bar runs down its post.
                shelves.At(inside.Left + 12, inside.Top, inside.Width + 12, 2 * inside.Height),
                timer.At(60, 42),
                signs.AtTop(10, 540, 112),
                currency.AtTopRight(124, 42),
                goToButton.AtBottom(8),
            }.AtBottom(0, 1640, 1060),
            closeButton,
        };
    }
}
