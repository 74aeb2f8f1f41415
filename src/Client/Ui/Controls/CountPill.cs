namespace Velmorin.Client.Ui;

/// <summary>A few signs on a small pill: "Left: 5", "+24%". Without a text it is gone.</summary>
public sealed class CountPill : Row
{
    [Unnamed] readonly Shape ground = new(Shapes.RoundButtonPill) { Floats = true };
    readonly Picture sign = new() { Width = 24, Height = 24, Active = false };
    readonly Label text;

    public CountPill(string text = "", SKColor? color = null, float height = 36) : base(7)
    {
        (MinHeight, MinWidth, Padding, Spread) = (height, height, new(14, 3), Spread.Center);
        this.text = new Label(Texts.Strong(height > 40 ? 28 : 22, Colors.White) with { Align = TextAlign.Center }) { Fit = TextFit.Shrink, Grow = 1 };
        Add(ground.Fill(), sign, this.text);
        if (color is { } own) Color = own;
        Text = text;
    }

    public static CountPill Bonus(string text = "") => new(text, Colors.PositiveOnCream);

    /// <summary>The place in an order of choice.</summary>
    public static CountPill Order(string text = "") => new(text, Colors.Teal, 48);

    public string Text
    {
        get => text.Text;
        set => (text.Text, Active) = (value, value.Length > 0);
    }

    public SKColor Color
    {
        set => ground.Style = new(MinHeight / 2, value) { Outline = new(Colors.White, 3) };
    }

    /// <summary>A white sign before the text; empty for none.</summary>
    public string Sign
    {
        set => sign.ShowPicture(value);
    }
}
