namespace Velmorin.Engine;

/// <summary>Smooth random movement: neighbouring points have neighbouring values, and the same point always has the same.</summary>
public static class Noise
{
    /// <summary>Perlin noise in the plane, 0 to 1 with 0.5 in the middle; one hill or valley per unit.</summary>
    public static float Perlin(float x, float y)
    {
        var (left, low) = (MathF.Floor(x), MathF.Floor(y));
        var (dx, dy) = (x - left, y - low);
        var (column, row) = ((int)left, (int)low);
        var (across, up) = (Smooth(dx), Smooth(dy));
        var below = float.Lerp(Slope(column, row, dx, dy), Slope(column + 1, row, dx - 1, dy), across);
        var above = float.Lerp(Slope(column, row + 1, dx, dy - 1), Slope(column + 1, row + 1, dx - 1, dy - 1), across);
        // Slopes of length 1 reach at most the square root of a half.
        return Math.Clamp(0.5f + float.Lerp(below, above, up) / MathF.Sqrt(2), 0, 1);
    }

    static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>Each corner of the grid has a slope in a direction of its own; this is its height at a distance.</summary>
    static float Slope(int column, int row, float dx, float dy)
    {
        var hash = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        var (sin, cos) = MathF.SinCos((hash ^ hash >> 15) * (MathF.Tau / uint.MaxValue));
        return cos * dx + sin * dy;
    }
}
