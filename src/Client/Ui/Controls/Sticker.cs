namespace Velmorin.Client.Ui;

/// <summary>A word on a small red tag, stuck on a little askew: "New", "-50%".</summary>
public sealed class Sticker : Stack
{
    static readonly ShapeStyle paper = Shapes.Tag(Colors.Notification);

    readonly Label text;

    /// <param name="turn">Degrees, counter-clockwise.</param>
    public Sticker(string text = "", float turn = 6)
    {
        (Height, Padding, ChildAlign, Rotation) = (36, new(12, 0), Align.Center, turn);
        Add(this.text = new Label(Texts.Sticker, text));
        this.On(paper);
    }

    public string Text
    {
        set => text.Text = value;
    }
}
