namespace Velmorin.Client.Features;

/// <summary>How much of a page is collected, on a pill of sand.</summary>
public sealed class AlbumCounter : Row
{
    readonly Label count = new(Texts.Strong(28, Colors.Ink));

    public AlbumCounter(string sign, SKColor color) : base(12)
    {
        (Height, Padding) = (56, new(20, 0, 24, 0));
        Add(new Picture(sign) { Tint = color }.Sized(34, 34), count);
        this.On(Shapes.Trough);
    }

    public string Text
    {
        set => count.Text = value;
    }
}
