/*
 * Sets a short text on a tilted, outlined paper whose one static style is shared by all tags.
 */
using Velmorin.Client.Ui.Theme;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Controls;

/// <summary>A small leaning tag: "-50%".</summary>
public sealed class SaleTag : Stack
{
    static readonly ShapeStyle paper = new(12, Colors.Notification) { Outline = new(Colors.White, 3) };

    readonly Label text = new(Texts.Badge);

    public SaleTag()
    {
        (Height, Padding, ChildAlign, Rotation, Floats) = (36, new(12, 0), Align.Center, 6, true);
        // Added before the text, to lie beneath it; it floats, so that the text alone takes part
        // in the layout.
        Add(new Shape(paper) { Floats = true }.Fill());
        Add(text);
    }

    public string Text
    {
        get => text.Text;
        set => text.Text = value;
    }
}
