namespace Velmorin.Client.Ui;

/// <summary>A triangle whose tip looks away from a tooltip that stands on that side of its target.</summary>
sealed record Wedge(Side Side) : Form
{
    protected override void AddTo(SKPathBuilder path, SKRect area)
    {
        var (left, top, right, bottom) = (area.Left, area.Top, area.Right, area.Bottom);
        AddPolygon(path, Side switch
        {
            Side.Top => [new(left, top), new(right, top), new(area.MidX, bottom)],
            Side.Bottom => [new(left, bottom), new(right, bottom), new(area.MidX, top)],
            Side.Right => [new(right, top), new(right, bottom), new(left, area.MidY)],
            _ => [new(left, top), new(left, bottom), new(right, area.MidY)],
        });
    }
}
