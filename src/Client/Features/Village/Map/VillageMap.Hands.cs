namespace Velmorin.Client.Features;

// Dragging with its roll, the wheel, and two fingers.
partial class VillageMap : IUpdates
{
    /// <summary>By so many times one notch of the wheel zooms.</summary>
    const float NotchZoom = 1.15f;

    const float NotchSeconds = 0.3f;

    /// <summary>Share of the speed that is left after a second of rolling.</summary>
    const float Glide = 0.02f;

    const float Slowest = 20;
    const float PullBack = 12;

    readonly HashSet<int> draggingFingers = [];
    Vector2 speed;
    Vector2 pulled;
    float wantedZoom;
    float? pinchDistance;

    /// <summary>Who keeps the player from moving the map. Code still moves it.</summary>
    public HashSet<string> ManualScrollBlockers { get; } = [];

    bool IsBlocked => ManualScrollBlockers.Count > 0;

    protected override PointerUse Uses => PointerUse.Drag | PointerUse.Scroll;

    protected override void DragBegan(PointerEvent e)
    {
        if (IsBlocked) return;
        Halt();
        draggingFingers.Add(e.Finger);
    }

    protected override void Dragged(PointerEvent e)
    {
        if (IsBlocked || Game.Input.Touches.Count > 1 || !draggingFingers.Contains(e.Finger)) return;
        var by = new Vector2(-e.Delta.X, e.Delta.Y);
        pulled += by;
        Place(Clamped(Center + by / Zoom, Zoom), Zoom);
    }

    protected override void DragEnded(PointerEvent e) => draggingFingers.Remove(e.Finger);

    /// <summary>Towards what the mouse is on. Quick notches add up, and so do the small ones that a touchpad sends in every frame.</summary>
    protected override void PointerScrolled(PointerEvent e)
    {
        if (IsBlocked) return;
        Game.Tweens.Advance(journey);
        var zoom = (moving.IsOver ? Zoom : wantedZoom) * MathF.Pow(NotchZoom, e.Scroll);
        Life.Start(() => ZoomAround(FromMiddle(e.Position), zoom, NotchSeconds, Ease.OutCubic));
    }

    protected override void OnDisabled()
    {
        draggingFingers.Clear();
        speed = pulled = Vector2.Zero;
    }

    void IUpdates.Update()
    {
        var seconds = (float)Game.Clocks.RealStep;
        if (seconds <= 0) return;
        UpdatePinchZoom();
        if (draggingFingers.Count > 0)
        {
            // A finger that rests before it lets go throws nothing.
            (speed, pulled) = (Vector2.Lerp(speed, pulled / seconds, 1 - MathF.Pow(0.5f, seconds * 60)), Vector2.Zero);
        }
        else if (moving.IsOver)
        {
            Roll(seconds);
        }
    }

    /// <summary>On after a swipe, and back to the shore when a panel has gone.</summary>
    void Roll(float seconds)
    {
        var rest = Clamped(Center, Zoom);
        if (rest != Center)
        {
            Place(Vector2.Distance(rest, Center) < 1 ? rest : Vector2.Lerp(Center, rest, Math.Min(1, PullBack * seconds)), Zoom);
        }
        else if (speed.Length() > Slowest && !IsBlocked)
        {
            speed *= MathF.Pow(Glide, seconds);
            Place(Clamped(Center + speed * seconds / Zoom, Zoom), Zoom);
        }
    }

    /// <summary>The first frame only measures; from then on the ground stays under both fingers.</summary>
    void UpdatePinchZoom()
    {
        if (IsBlocked || draggingFingers.Count == 0 || Game.Input.Touches is not [var first, var second, ..])
        {
            pinchDistance = null;
            return;
        }
        var distance = Math.Max(1, Vector2.Distance(first.Position, second.Position));
        if (pinchDistance is { } before)
        {
            var between = FromMiddle((first.Position + second.Position) / 2);
            var zoom = Math.Clamp(Zoom * distance / before, MinZoom, MaxZoom);
            Place(Clamped(Center + between / Zoom - between / zoom, zoom), zoom);
        }
        pinchDistance = distance;
    }

    static Vector2 FromMiddle(Vector2 onCanvas) => (onCanvas - Game.CanvasSize / 2) * new Vector2(1, -1);
}
