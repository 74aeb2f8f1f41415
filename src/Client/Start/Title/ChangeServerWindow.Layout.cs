/*
 * Lays out the server choice as a strip of region buttons beside a two-column list of cards, with
 * a wheel in the same space as the list that ShowList switches on while a region is fetched.
 */
namespace Velmorin.Client.Start;

partial class ChangeServerWindow
{
    readonly Column changeRegionButtons = new(12);
    readonly ScrollList elements = new(new Grid(cellWidth: 478, cellHeight: 138, gap: 18, columns: 2) { Padding = new(12, 4, 12, 8) });
    readonly Picture loadingContainer = new("ships-wheel");

    protected override Node Layout() => new Dialog("#label_choose_server", width: 1444, height: 810, icon: "compass")
    {
        new Row(28, Align.Stretch)
        {
            new Node
            {
                // The picture is 837 wide in a frame of 330, so the clipping leaves only its
                // right-hand end.
                new Picture("card-lighthouse") { PreserveAspect = false }.AtTopRight(0, 0, 837, 628),
                changeRegionButtons.AtBottom(20, 298),
            }.Clipped(22).Sized(330, 628),
            new Node { elements.Fill(), loadingContainer.AtCenter(0, 0, 160, 160) }.Growing(),
        }.Growing(),
    };
}
