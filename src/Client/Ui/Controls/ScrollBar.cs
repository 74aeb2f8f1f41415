namespace Velmorin.Client.Ui;

/// <summary>Shows where in a list the player is. The thumb can be dragged; a press beside it brings it there.</summary>
public sealed class ScrollBar : Node
{
    public const float Thickness = 12;

    /// <summary>A hand needs more room than the eye. It lies outside of the list.</summary>
    public const float Reach = 12;
    const float ShortestThumb = 60;

    static readonly ShapeStyle trough = new(Form.Pill, Colors.CardEdge);
    static readonly ShapeStyle thumb = new(Form.Pill, Colors.Teal);

    [Unnamed] readonly ScrollView view;
    [Unnamed] readonly Node handle;

    /// <summary>Upper end of the thumb, and the place on it that is held, both counted downwards.</summary>
    float top, held;

    /// <param name="onPanel">False over a picture: it is light.</param>
    public ScrollBar(ScrollView view, bool onPanel)
    {
        this.view = view;
        Add(new Shape(onPanel ? trough : new(Form.Pill, Colors.Shade(0.4f))).Fill(new Padding(0, 0, Reach, 0)));
        Add(handle = new Shape(onPanel ? thumb : new(Form.Pill, Colors.Sand)));
    }

    /// <summary>Puts the thumb where the list is.</summary>
    public void Follow()
    {
        var length = Math.Max(ShortestThumb, Size.Y * Size.Y / (Size.Y + view.Range.Y));
        top = (Size.Y - length) * Math.Clamp(view.Offset.Y / view.Range.Y, 0, 1);
        Arrange(handle, 0, top, Thickness, length);
    }

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Drag | PointerUse.Scroll;

    protected override void PointerPressed(PointerEvent e) => Hold(e.Position);

    protected override void DragBegan(PointerEvent e) => Hold(e.PressPosition);

    protected override void Dragged(PointerEvent e) => Bring(e.Position);

    protected override void PointerScrolled(PointerEvent e) => view.Turn(e.Scroll);

    void Hold(Vector2 point)
    {
        held = Below(point) - top;
        if (held >= 0 && held <= handle.Size.Y) return;
        held = handle.Size.Y / 2;
        Bring(point);
    }

    void Bring(Vector2 point) => view.Offset = new(0, (Below(point) - held) / Math.Max(1, Size.Y - handle.Size.Y) * view.Range.Y);

    float Below(Vector2 point) => Size.Y - FromCanvas(point).Y;
}
