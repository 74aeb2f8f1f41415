using System.Numerics;

namespace Velmorin.Engine;

/// <summary>
/// A window onto something larger, moved by dragging, by the wheel or by code: <c>new ScrollView { rows }</c>.
/// It rolls on after a swipe and gives way a little beyond the ends.
/// </summary>
public class ScrollView : Node, IUpdates
{
    const float NotchStep = 120;
    const double NotchSeconds = 0.15;
    /// <summary>Share of the speed that is left after a second of rolling.</summary>
    const double Glide = 0.135;
    const float Slowest = 12;
    const float PullBack = 14;

    Vector2 offset;
    Vector2 speed;
    /// <summary>What the finger moved since the last frame.</summary>
    Vector2 pulled;
    Vector2 contentSize;
    /// <summary>A place that was asked for by its share; it holds while the content still changes its size.</summary>
    Vector2? wanted;
    Tween? moving;
    Vector2 movingTo;
    bool dragged;

    public ScrollView() => Clip = true;

    public bool Vertical { get; init; } = true;

    public bool Horizontal { get; init; }

    /// <summary>Off: only code and the wheel move it.</summary>
    public bool CanBeDragged { get; set; } = true;

    /// <summary>Places the content in the middle while all of it fits.</summary>
    public bool CentersWhatFits { get; set; }

    public Node? Content => Children.Count > 0 ? Children[0] : null;

    public event Action? Scrolled;

    /// <summary>How far the content has moved to the left and upwards, in units.</summary>
    public Vector2 Offset
    {
        get => offset;
        set
        {
            Halt();
            wanted = null;
            MoveTo(Clamped(value));
        }
    }

    /// <summary>The largest offset; 0 where everything fits.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, ContentSize - Size);

    /// <summary>1 is the top, 0 the bottom.</summary>
    public float VerticalPosition
    {
        get => Range.Y > 0 ? 1 - offset.Y / Range.Y : 1;
        set => MoveToShare(new(HorizontalPosition, value));
    }

    /// <summary>0 is the left end, 1 the right.</summary>
    public float HorizontalPosition
    {
        get => Range.X > 0 ? offset.X / Range.X : 0;
        set => MoveToShare(new(value, VerticalPosition));
    }

    /// <summary>Rolls to an offset; done at once when it takes no time.</summary>
    public void ScrollTo(Vector2 target, double seconds = 0.2, Ease ease = Ease.OutCubic)
    {
        Halt();
        wanted = null;
        LayoutNow();
        movingTo = Clamped(target);
        moving = this.Play(Tween.To(() => offset, MoveTo, movingTo, seconds, ease));
    }

    /// <summary>Rolls only as far as is needed to show a node of the content, with some room around it.</summary>
    public void Reveal(Node node, double seconds = 0.2, float room = 20)
    {
        LayoutNow();
        var low = FromCanvas(node.ToCanvas(Vector2.Zero)) - new Vector2(room);
        var high = FromCanvas(node.ToCanvas(node.Size)) + new Vector2(room);
        var right = low.X < 0 ? low.X : Math.Max(0, Math.Min(high.X - Size.X, low.X));
        var up = high.Y > Size.Y ? high.Y - Size.Y : Math.Min(0, Math.Max(low.Y, high.Y - Size.Y));
        ScrollTo(offset + new Vector2(right, -up), seconds);
    }

    protected override bool ArrangesChildren => true;

    protected override bool HasContentSize => true;

    /// <summary>A view that grows takes the room that is left, however much it holds.</summary>
    protected override Vector2 MeasureContent(float maxWidth) => Grow > 0 ? Vector2.Zero : Content?.PreferredSize(Horizontal ? float.PositiveInfinity : maxWidth) ?? Vector2.Zero;

    protected override void ArrangeChildren()
    {
        contentSize = MeasuredContent();
        if (wanted is { } share) offset = Range * new Vector2(share.X, 1 - share.Y);
        else if (!dragged && moving is not { IsRunning: true }) offset = Clamped(offset);
        Place();
    }

    protected internal override PointerUse Uses => PointerUse.Press | PointerUse.Scroll | (CanBeDragged ? PointerUse.Drag : PointerUse.None);

    protected internal override void PointerPressed(PointerEvent e) => Halt();

    protected internal override void DragBegan(PointerEvent e)
    {
        Halt();
        wanted = null;
        dragged = true;
    }

    protected internal override void Dragged(PointerEvent e) => Drag(e.Delta);

    protected internal override void DragEnded(PointerEvent e) => dragged = false;

    protected internal override void PointerScrolled(PointerEvent e) =>
        Turn(Vertical || Math.Abs(e.Scroll) >= Math.Abs(e.ScrollToTheRight) ? e.Scroll : -e.ScrollToTheRight);

    /// <summary>What the wheel does. A touchpad turns it a little in every frame.</summary>
    public void Turn(float notches)
    {
        Game.Tweens.Advance(moving);
        var from = moving is { IsRunning: true } ? movingTo : offset;
        var step = -notches * NotchStep;
        ScrollTo(from + (Vertical ? new Vector2(0, step) : new Vector2(step, 0)), NotchSeconds);
    }

    void IUpdates.Update()
    {
        var seconds = (float)Game.Clocks.RealStep;
        if (seconds <= 0) return;
        if (dragged)
        {
            // A finger that rests before it lets go throws nothing.
            speed = Vector2.Lerp(speed, pulled / seconds, 1 - MathF.Pow(0.5f, seconds * 60));
            pulled = Vector2.Zero;
            return;
        }
        var rest = Clamped(offset);
        if (offset != rest)
        {
            speed = Vector2.Zero;
            var next = Vector2.Lerp(offset, rest, Math.Min(1, PullBack * seconds));
            MoveTo(Vector2.Distance(next, rest) < 0.5f ? rest : next);
        }
        else if (speed != Vector2.Zero)
        {
            speed *= (float)Math.Pow(Glide, seconds);
            if (speed.Length() < Slowest) speed = Vector2.Zero;
            else MoveTo(offset + speed * seconds);
        }
    }

    protected override void OnDisabled()
    {
        Halt();
        dragged = false;
        offset = Clamped(offset);
    }

    /// <summary>As large as it looks.</summary>
    Vector2 ContentSize => contentSize * (Content?.Scale ?? Vector2.One);

    Vector2 MeasuredContent()
    {
        if (Content is not { } content) return Vector2.Zero;
        var size = Size;
        var wants = content.PreferredSize(Horizontal ? float.PositiveInfinity : size.X);
        return new Vector2(Horizontal ? Math.Max(wants.X, content.Scale.X == 1 ? size.X : 0) : size.X, Vertical ? wants.Y : size.Y);
    }

    void Drag(Vector2 delta)
    {
        var by = new Vector2(Horizontal ? -delta.X : 0, Vertical ? delta.Y : 0);
        var beyond = Vector2.Distance(offset, Clamped(offset));
        // The further beyond the end, the harder it pulls.
        by *= 1 / (1 + beyond / 60);
        pulled += by;
        MoveTo(offset + by);
    }

    void Halt()
    {
        moving?.Stop();
        speed = pulled = Vector2.Zero;
    }

    Vector2 Clamped(Vector2 at) => Vector2.Clamp(at, Vector2.Zero, Range);

    void MoveToShare(Vector2 share)
    {
        Halt();
        wanted = Vector2.Clamp(share, Vector2.Zero, Vector2.One);
        MoveTo(Range * new Vector2(wanted.Value.X, 1 - wanted.Value.Y));
    }

    void MoveTo(Vector2 to)
    {
        if (to == offset) return;
        offset = to;
        Place();
        Invalidate();
        Scrolled?.Invoke();
    }

    void Place()
    {
        if (Content is not { } content) return;
        content.Pivot = new(0, 1);
        var spare = CentersWhatFits ? Vector2.Max(Vector2.Zero, (Size - ContentSize) / 2) : Vector2.Zero;
        Arrange(content, spare.X - offset.X, spare.Y - offset.Y, contentSize.X, contentSize.Y);
    }
}
