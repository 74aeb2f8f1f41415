using Velmorin.Client.Ui.Theme;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Rewards;

/// <summary>"NEW", stuck on a little askew.</summary>
public sealed class NewTag : Stack
{
    static readonly ShapeStyle paper = Shapes.Tag(Colors.Notification);

    public NewTag()
    {
        (Height, Padding, ChildAlign, Rotation, Floats) = (36, new(11, 0), Align.Center, -8, true);
        Add(new Shape(paper) { Floats = true }.Fill());
        Add(new Label(Texts.Badge with { Font = Texts.Display }, "#label_new"));
    }
}
