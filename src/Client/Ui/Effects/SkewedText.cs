namespace Velmorin.Client.Ui;

/// <summary>A text whose letters lean to the right, each from its own foot.</summary>
public sealed class SkewedText : Label
{
    public SkewedText(TextStyle style, string text = "") : base(style, text) => ShearAmount = 30;

    public float ShearAmount
    {
        get => Style.Slant;
        set => Style = Style with { Slant = value };
    }
}
