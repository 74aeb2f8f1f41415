using System.Numerics;

namespace Velmorin.Engine;

/// <summary>A smooth line exactly through given points, along which something can move at an even speed.</summary>
public sealed class SmoothPath
{
    readonly List<Vector2> points = [];
    readonly List<float> distances = [];
    readonly float[] stops;

    /// <param name="spacing">Longest straight piece that the line is made of, at least 1.</param>
    public SmoothPath(IReadOnlyList<Vector2> through, float spacing)
    {
        stops = new float[through.Count];
        if (through.Count == 0) return;
        points.Add(through[0]);
        distances.Add(0);
        for (var i = 0; i < through.Count - 1; i++)
        {
            var (from, to) = (through[i], through[i + 1]);
            var (before, after) = (through[Math.Max(i - 1, 0)], through[Math.Min(i + 2, through.Count - 1)]);
            var pieces = Math.Max(4, (int)MathF.Ceiling(Vector2.Distance(from, to) / Math.Max(spacing, 1)));
            for (var piece = 1; piece <= pieces; piece++)
                Append(piece == pieces ? to : Between(before, from, to, after, piece / (float)pieces));
            stops[i + 1] = Length;
        }
    }

    public float Length => distances.Count == 0 ? 0 : distances[^1];

    /// <summary>How far along the line each of the given points lies.</summary>
    public IReadOnlyList<float> Stops => stops;

    /// <summary>The place after a distance from the start; the ends outside the line, (0, 0) for an empty one.</summary>
    public Vector2 At(float distance)
    {
        if (points.Count == 0) return Vector2.Zero;
        if (!(distance > 0)) return points[0];
        if (distance >= Length) return points[^1];
        var next = distances.BinarySearch(distance);
        if (next < 0) next = ~next;
        return Vector2.Lerp(points[next - 1], points[next], (distance - distances[next - 1]) / (distances[next] - distances[next - 1]));
    }

    /// <summary>The Catmull-Rom curve from one point to the next, bent by their neighbours.</summary>
    public static Vector2 Between(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float share) => 0.5f * (
        2 * from
        + (to - before) * share
        + (2 * before - 5 * from + 4 * to - after) * (share * share)
        + (3 * from - before - 3 * to + after) * (share * share * share));

    void Append(Vector2 point)
    {
        var step = Vector2.Distance(points[^1], point);
        if (step <= 0.001f) return;
        distances.Add(Length + step);
        points.Add(point);
    }
}
