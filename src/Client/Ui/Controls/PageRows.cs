namespace Velmorin.Client.Ui;

/// <summary>The rows of a page, as wide as its other parts. They take the room that is left, and scroll with a bar in the panel's margin.</summary>
[Unnamed]
public sealed class PageRows : Node
{
    [Unnamed] readonly ScrollList list = new(new Column(14) { Padding = new(12, 8, 0, 12) }) { RowsKeepPlace = true };

    public PageRows()
    {
        Grow = 1;
        AddPart(list.Fill(new Padding(0, -8, -24, -6)));
    }

    public override Node ContentNode => list.Rows;

    public void ScrollToTop() => list.View.Offset = Vector2.Zero;
}
