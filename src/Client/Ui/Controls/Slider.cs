/*
 * Turns a pointer's place into a number between two limits and draws that number as a knob and a
 * filled bar. A press or drag goes through Follow to Value, which leaves limiting, rounding and
 * drawing to SetSilently and then tells listeners of a real change. New limits go straight to
 * SetSilently, so they can move the value without raising Changed.
 */
namespace Velmorin.Client.Ui;

/// <summary>A value that the player drags.</summary>
public sealed class Slider : Node
{
    const float Knob = 48;

    static readonly ShapeStyle track = new(Form.Pill, Colors.Track);
    static readonly ShapeStyle filled = new(Form.Pill, Colors.Teal);
    static readonly ShapeStyle handle = Shapes.RoundButton with { Outline = new(Colors.White, 3), Edge = new(Colors.PaperEdge, 4), Shadow = new(Colors.Shade(0.3f), 10, 5) };

    [Unnamed] readonly Node bar = new Shape(filled);
    [Unnamed] readonly Node knob = new Shape(handle);
    float min, max = 1;
    float value;

    /// <param name="scale">Shows what the places mean, such as a run of colours, in place of the bar that fills.</param>
    /// <param name="sample">Lies on the knob.</param>
    public Slider(Node? scale = null, Node? sample = null)
    {
        (Width, Height, bar.Active) = (330, 64, scale is null);
        Add(scale?.Fill(new Padding(0, 19)) ?? new Shape(track).Fill(new Padding(0, 25)));
        Add(bar.At(0, 25, 14, 14));
        if (sample is not null) knob.Add(sample.Fill(5));
        Add(knob.At(0, 8, Knob, Knob));
    }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            SetSilently(this.value);
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            SetSilently(this.value);
        }
    }

    /// <summary>Only whole numbers; halves go to the even one.</summary>
    public bool WholeNumbers { get; set; }

    /// <summary>Setting it tells <see cref="Changed"/> if that is a change.</summary>
    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (this.value != before) Changed?.Invoke(this.value);
        }
    }

    public event Action<float>? Changed;

    public void SetSilently(float to)
    {
        // Limits are set one after the other, so min may stand above max for a while: Math.Clamp
        // would throw then, and with this upper limit the value goes to min instead.
        to = Math.Clamp(to, min, Math.Max(min, max));
        value = WholeNumbers ? MathF.Round(to) : to;
        Place();
    }

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Click | PointerUse.Drag;

    protected override void PointerPressed(PointerEvent e) => Follow(e.Position);

    protected override void Dragged(PointerEvent e) => Follow(e.Position);

    protected override bool ArrangesChildren => true;

    protected override void ArrangeChildren() => Place();

    void Follow(Vector2 point)
    {
        var room = Size.X - Knob;
        // The knob's middle goes under the pointer. At width 330 the room is 282, so x = 165 gives
        // (165 - 24) / 282 = 0.5 of the range. Without room there is nothing to divide by, and the
        // value stays.
        if (room > 0) Value = min + (FromCanvas(point).X - Knob / 2) / room * (max - min);
    }

    void Place()
    {
        // Equal limits would divide by zero; the knob then rests at the left end.
        var share = max > min ? (value - min) / (max - min) : 0;
        var x = share * (Size.X - Knob);
        knob.Position = new(x, knob.Position.Y);
        bar.Width = x + Knob / 2;
    }
}
