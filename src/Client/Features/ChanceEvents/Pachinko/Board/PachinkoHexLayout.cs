namespace Velmorin.Client.Features;

/// <summary>Where the hexagons of a board lie. They are flat side up, and stretched in each direction until they fill their area.</summary>
public sealed class PachinkoHexLayout
{
    const float Sqrt3 = 1.7320508f;

    /// <summary>Of a hexagon with the radius 1.</summary>
    static readonly Vector2[] unitCorners = [new(1, 0), new(0.5f, Sqrt3 / 2), new(-0.5f, Sqrt3 / 2), new(-1, 0), new(-0.5f, -Sqrt3 / 2), new(0.5f, -Sqrt3 / 2)];

    readonly Vector2 middle;
    readonly Vector2 scale;

    public PachinkoHexLayout(IEnumerable<PachinkoCoord> coords, Vector2 area)
    {
        var corners = coords.SelectMany(coord => unitCorners.Select(corner => GetLogicalCenter(coord) + corner)).DefaultIfEmpty().ToList();
        var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        middle = (low + high) / 2;
        scale = area / Vector2.Max(high - low, new(0.0001f));
        Corners = [.. unitCorners.Select(corner => corner * scale)];
    }

    public Vector2 CellSize => new Vector2(2, Sqrt3) * scale;

    /// <summary>Of every cell, seen from its middle.</summary>
    public IReadOnlyList<Vector2> Corners { get; }

    /// <summary>From the middle of the area, upwards.</summary>
    public Vector2 CenterOf(PachinkoCoord coord) => (GetLogicalCenter(coord) - middle) * scale * new Vector2(1, -1);

    /// <summary>The even columns lie half a cell lower, as the rules' neighbours have it.</summary>
    static Vector2 GetLogicalCenter(PachinkoCoord coord) => new(1.5f * coord.X, (coord.Y + (coord.X % 2 == 0 ? 0.5f : 0)) * Sqrt3);
}
