namespace Velmorin.Client.Features;

public enum HoleShape { RoundedRect, Circle }

/// <summary>In units of the canvas. A circle keeps its size whatever it lies on.</summary>
public sealed record CircleParams(float Radius, float Feather)
{
    public static readonly CircleParams Usual = new(48, 48);
}

/// <param name="Padding">By how much the hole is larger than its target.</param>
public sealed record RoundedRectParams(Padding Padding, float CornerRadius, float Feather)
{
    public static readonly RoundedRectParams Usual = new(default, 24, 48);
}

sealed record Hole(TutorialTarget Target, HoleShape Shape, CircleParams Circle, RoundedRectParams RoundedRect)
{
    /// <summary>How far it is open.</summary>
    public float Alpha { get; set; }

    public Tween? Fade { get; set; }

    /// <summary>On the canvas, as the target lies now. Without one it is in the middle.</summary>
    public (Vector2 Center, Vector2 HalfSize) Place()
    {
        var point = Game.CanvasSize * (Target.Position.Target == TutorialPosition.TargetType.Screen ? Target.Position.Anchor : new(0.5f));
        var (first, second) = Target.Node is { } node ? (node.ToCanvas(default), node.ToCanvas(node.Size)) : (point, point);
        var room = Shape == HoleShape.RoundedRect ? RoundedRect.Padding : default;
        var low = Vector2.Min(first, second) - new Vector2(room.Left, room.Bottom);
        var high = Vector2.Max(first, second) + new Vector2(room.Right, room.Top);
        return ((low + high) / 2, (high - low) / 2);
    }
}
