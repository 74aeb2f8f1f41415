namespace Velmorin.Client.Features;

/// <summary>Reads strokes of a finger or the mouse as directions. One that is exactly diagonal counts as vertical.</summary>
public sealed class SwipeArea : Node
{
    public const float MinSwipeDistance = 40;

    /// <summary>The hand is still down: where it points, and how far it has gone.</summary>
    public event Action<TileMergeMoveDirection, float>? Pulled;

    /// <summary>The hand has let go; without a direction when the stroke was too short.</summary>
    public event Action<TileMergeMoveDirection?>? Released;

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Drag;

    protected override void Dragged(PointerEvent e)
    {
        var stroke = e.Position - e.PressPosition;
        if (e.Button == PointerButton.Left) Pulled?.Invoke(DirectionOf(stroke), stroke.Length());
    }

    protected override void PointerReleased(PointerEvent e)
    {
        var stroke = e.Position - e.PressPosition;
        if (e.Button == PointerButton.Left) Released?.Invoke(stroke.Length() < MinSwipeDistance ? null : DirectionOf(stroke));
    }

    static TileMergeMoveDirection DirectionOf(Vector2 stroke) => Math.Abs(stroke.X) > Math.Abs(stroke.Y)
        ? stroke.X > 0 ? TileMergeMoveDirection.Right : TileMergeMoveDirection.Left
        : stroke.Y > 0 ? TileMergeMoveDirection.Up : TileMergeMoveDirection.Down;
}
