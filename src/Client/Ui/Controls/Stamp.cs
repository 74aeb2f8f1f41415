namespace Velmorin.Client.Ui;

/// <summary>Red words stamped askew on what can't be had any more.</summary>
public sealed class Stamp : Stack
{
    static readonly SKColor red = Colors.Hex(0xC92F3C);
    static readonly ShapeStyle paper = new(12, Colors.Cream) { Outline = new(red, 4) };

    public Stamp(string text = "#label_sold_out")
    {
        (Height, Padding, ChildAlign, Rotation) = (64, new(24, 0), Align.Center, 5);
        this.On(paper);
        Add(new Label(Texts.Title(32, red), text).Shrinking());
    }

    /// <summary>It comes down just now.</summary>
    public void Drop()
    {
        Scale = new(1.6f);
        this.Play(this.ScaleTo(1, Motion.Progress.Seconds, Ease.OutBack));
    }

    /// <summary>A tick and a green word, in the place of the button that claimed it.</summary>
    public static Row Claimed(string text = "#claimed") => new Row(10)
    {
        new Picture("check-circle-fill") { Tint = Colors.PositiveOnCream }.Sized(36, 36),
        new Label(Texts.Strong(26, Colors.PositiveOnCream), text).Shrinking().Growing(0.001f),
    };
}
