/*
 * Puts a title between two lines that both grow, so they share the width its words leave; a later
 * text goes to that same label.
 */
namespace Velmorin.Client.Ui;

/// <summary>A heading between two lines, inside a panel.</summary>
public sealed class SectionRule : Row
{
    static readonly ShapeStyle line = new(1.5f, Colors.CardEdge);

    readonly Label title;

    public SectionRule(string text = "", Tone? tone = null) : base(20)
    {
        title = new Label(Texts.Title(28, (tone ?? Tone.Sea).Dark), text);
        Add(new Shape(line) { Height = 3 }.Growing(), title, new Shape(line) { Height = 3 }.Growing());
    }

    public string Text
    {
        set => title.Text = value;
    }
}
