namespace Velmorin.Client.Ui;

/// <summary>A field to type into, with a hint while it is empty.</summary>
public sealed class UITextField : Stack
{
    static readonly ShapeStyle resting = new(18, SKColors.White) { Outline = new(Colors.Hex(0xC9B592), 3), TopLine = new(Colors.Ink.WithAlpha(20), 4) };
    static readonly ShapeStyle focused = resting with { Outline = new(Colors.Teal, 4) };

    [Unnamed] readonly Shape box = new(resting) { Floats = true };

    public UITextField(string hint = "", int maxLength = 0)
    {
        (Height, MinWidth, Padding, ChildAlign) = (72, 300, new(22, 0), Align.Center);
        Input = new TextField(Texts.Body, hint, Colors.MutedInk) { MaxLength = maxLength };
        Add(box.Fill());
        Add(Input);
        Input.FocusChanged += on => box.Style = on ? focused : resting;
        Input.Changed += _ => this.PlaySound("message_typed");
    }

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Drag;

    protected override void PointerPressed(PointerEvent e) => Input.TakePress(e);

    protected override void Dragged(PointerEvent e) => Input.TakeDrag(e);

    /// <summary>Text, filter and events.</summary>
    [field: Unnamed]
    public TextField Input { get; }
}
