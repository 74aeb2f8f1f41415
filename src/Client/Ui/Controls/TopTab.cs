/*
 * Stacks three faces under an icon and a word: paper, slate for a locked tab, and the chosen face.
 * ActiveStateChanger drives the chosen face's opacity and the word's colour, while IsLocked
 * switches the slate, the icon and the colour the word has when the tab isn't chosen. Locking
 * doesn't touch which tab is chosen.
 */
namespace Velmorin.Client.Ui;

/// <summary>A tab on a panel's upper edge. The chosen one stands higher.</summary>
public sealed class TopTab : UITab
{
    const float Rise = 14;

    static readonly ShapeStyle paper = new(Rounded.Top(28), new Fill(Colors.White, Colors.Hex(0xFFE9C8))) { Outline = new(Colors.White, 3) };
    static readonly ShapeStyle chosen = new(Rounded.Top(28), Tone.Sea.Showcase) { Outline = new(Colors.White, 4) };
    static readonly ShapeStyle slate = new(Rounded.Top(28), Shapes.LockDisc(0).Fill) { Outline = new(Colors.White.WithAlpha(64), 3) };

    readonly Shape locked = new(slate) { Active = false };
    readonly Picture picture = new() { Width = 46, Height = 46 };
    readonly Label word;
    readonly string icon;

    /// <param name="margin">Beside its words.</param>
    public TopTab(int type, string icon, string text, float margin = 26) : base(type)
    {
        (this.icon, Height, MinWidth) = (icon, 78, 150);
        word = new Label(Texts.Strong(28, Colors.DeepSea), text);
        Add(new Shape(paper).Fill());
        Add(locked.Fill());
        // The negative padding lets this face reach 14 above the tab: 92 high on a tab of 78, with
        // the foot in place.
        Add(new Shape(chosen).Fill(new Padding(0, -Rise, 0, 0)).When(UIStateChanger.OnState, alpha: 1, of: ActiveStateChanger));
        Add(new Row(12) { picture, word.When(UIStateChanger.OnState, color: Colors.White, of: ActiveStateChanger) }
            .Padded(new(margin, 0)).Spreading(Spread.Center).Fill());
        picture.ShowPicture(icon);
    }

    public string Text
    {
        set => word.Text = value;
    }

    /// <summary>A tap still reaches whoever listens: they say why.</summary>
    public bool IsLocked
    {
        get => locked.Active;
        set
        {
            locked.Active = value;
            picture.ShowPicture(value ? "lock-key-fill" : icon);
            picture.Width = picture.Height = value ? 32 : 46;
            // Replaces the colour for the state that isn't chosen; a chosen tab keeps its white
            // word, locked or not.
            word.Otherwise(color: value ? Colors.Cream : Colors.DeepSea, of: ActiveStateChanger);
        }
    }
}
