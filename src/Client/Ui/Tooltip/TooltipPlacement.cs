namespace Velmorin.Client.Ui;

/// <summary>A rectangle by its middle and size; y counts upwards.</summary>
readonly record struct Box(Vector2 Center, Vector2 Size)
{
    public Vector2 Min => Center - Size / 2;

    public Vector2 Max => Center + Size / 2;

    public static Box Around(IReadOnlyCollection<Vector2> points)
    {
        var min = points.Aggregate(Vector2.Min);
        var max = points.Aggregate(Vector2.Max);
        return new((min + max) / 2, max - min);
    }

    public bool Holds(Box other) => other.Min.X >= Min.X && other.Min.Y >= Min.Y && other.Max.X <= Max.X && other.Max.Y <= Max.Y;

    public float SharedArea(Box other)
    {
        var shared = Vector2.Max(Vector2.Zero, Vector2.Min(Max, other.Max) - Vector2.Max(Min, other.Min));
        return shared.X * shared.Y;
    }
}

/// <summary>Finds the place of a tooltip beside its target and inside its layer.</summary>
static class TooltipPlacement
{
    /// <summary>The wanted side, or the opposite one where that shows more; then pushed into the layer.</summary>
    /// <returns>The tooltip's middle and the side that it stands on.</returns>
    public static (Vector2 Center, Side Side) Beside(Box target, Vector2 size, Side side, Vector2 offset, Box layer)
    {
        var wanted = new Box(GetTooltipPosition(target, size, side, offset), size);
        if (layer.Holds(wanted)) return (wanted.Center, side);
        var mirrored = side is Side.Top or Side.Bottom ? offset with { Y = -offset.Y } : offset with { X = -offset.X };
        var other = new Box(GetTooltipPosition(target, size, Opposite(side), mirrored), size);
        return layer.SharedArea(other) > layer.SharedArea(wanted)
            ? (Clamped(other, layer), Opposite(side))
            : (Clamped(wanted, layer), side);
    }

    public static Vector2 GetTooltipPosition(Box target, Vector2 size, Side side, Vector2 offset)
    {
        var way = (target.Size + size) / 2;
        return target.Center + offset + side switch
        {
            Side.Top => new(0, way.Y),
            Side.Right => new(way.X, 0),
            Side.Bottom => new(0, -way.Y),
            _ => new(-way.X, 0),
        };
    }

    static Side Opposite(Side side) => (Side)(((int)side + 2) % 4);

    /// <summary>What is larger than the layer stands in its middle.</summary>
    static Vector2 Clamped(Box box, Box layer)
    {
        return new(Along(box.Center.X, box.Size.X, layer.Min.X, layer.Max.X), Along(box.Center.Y, box.Size.Y, layer.Min.Y, layer.Max.Y));

        static float Along(float center, float size, float min, float max) =>
            size > max - min ? (min + max) / 2 : Math.Clamp(center, min + size / 2, max - size / 2);
    }
}
