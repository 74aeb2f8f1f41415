namespace Velmorin.Client.Ui;

/// <summary>Takes the pointer inside a hexagon and draws nothing.</summary>
public sealed class HexRaycastGraphic : Node
{
    const int Count = 6;
    const float Tolerance = 1e-4f;

    readonly Vector2[] corners = new Vector2[Count];

    public HexRaycastGraphic() => TakesPointer = true;

    /// <param name="points">Six corners in their order around, counted from the node's pivot. What is missing is (0, 0).</param>
    public void Setup(IReadOnlyList<Vector2> points)
    {
        for (var i = 0; i < Count; i++) corners[i] = i < points.Count ? points[i] : Vector2.Zero;
    }

    /// <summary>A point on an edge is inside. Corners that span no area, as before <see cref="Setup"/>, hold no point.</summary>
    protected override bool HitsShape(Vector2 local)
    {
        var point = local - Pivot * Size;
        var (left, right) = (false, false);
        for (var i = 0; i < Count; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % Count]);
            var side = (point.Y - from.Y) * (to.X - from.X) - (point.X - from.X) * (to.Y - from.Y);
            left |= side > Tolerance;
            right |= side < -Tolerance;
        }
        return left != right;
    }
}
