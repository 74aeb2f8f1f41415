namespace Velmorin.Client.Features;

/// <summary>Cells in rows that run across both pages of the album and leave its spine free.</summary>
/// <param name="pageOffset">From the first cell of the left page to the first of the right one.</param>
sealed class AlbumGrid(Vector2 cell, float gap, int perPage, float pageOffset) : Container
{
    IEnumerable<Node> Cells => Children.Where(child => child.Active);

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var rows = (Cells.Count() + 2 * perPage - 1) / (2 * perPage);
        return new(pageOffset + perPage * (cell.X + gap) - gap + Padding.Across, Math.Max(0, rows * (cell.Y + gap) - gap) + Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        foreach (var (index, child) in Cells.Index())
        {
            var (row, column) = Math.DivRem(index, 2 * perPage);
            var left = column / perPage * pageOffset + column % perPage * (cell.X + gap);
            Arrange(child, Padding.Left + left, Padding.Top + row * (cell.Y + gap), cell.X, cell.Y);
        }
    }
}
