/*
 * Shows one answer as a pill inside a button, with a lit copy of the paper over the plain one that
 * fades in on hover. SetChoice gives it its words and handler, Appear brings it in, SetSelected
 * scales it, and Reset hides it and undoes the selection. The tweens here work on the inner pill,
 * not on the button itself.
 */
namespace Velmorin.Client.Features;

/// <summary>One of the answers that the player can give. It turns teal under the pointer.</summary>
public sealed class DSEChoiceView : UIButton
{
    const float Rise = 20, Stagger = 0.06f;
    const float SelectionScale = 1.2f, SelectionSeconds = 0.2f;

    public static readonly ShapeStyle Paper = new(Form.Pill, new Fill(Colors.White, Colors.Panel.To))
    {
        Outline = new(Colors.White, 4),
        Edge = new(Colors.PaperEdge, 6),
        Shadow = new(Colors.Shade(0.3f), 16, 8),
    };

    /// <summary>
    /// Has no shadow of its own, since it lies over Paper, which already casts one.
    /// </summary>
    static readonly ShapeStyle lit = Paper with { Fill = Shapes.Second.Fill, Edge = new(Colors.DeepSea, 6), Shadow = null };

    [Unnamed] readonly Node pill = new();
    readonly Label text = new(new(Texts.ExtraBold, 31, 36) { Color = Colors.Ink, Align = TextAlign.Center }) { Fit = TextFit.Shrink };
    readonly UIHover hover;
    Tween? entrance;
    Tween? selection;

    public DSEChoiceView()
    {
        (Width, Height, PressedScale) = (760, 76, 0.97f);
        hover = new UIHover(this);
        pill.Add(new Shape(Paper).Fill());
        pill.Add(new Shape(lit).Fill().When(UIStateChanger.OnState, alpha: 1, of: hover));
        pill.Add(text.Fill(new Padding(32, 6)).When(UIStateChanger.OnState, color: Colors.White, of: hover));
        Add(pill.Fill());
    }

    public DSEChoice? Choice { get; private set; }

    public void SetChoice(DSEChoice choice, string words, Action<DSEChoice?> choose)
    {
        (Choice, text.Text) = (choice, words);
        // Choice is read at the click, not here, so after Reset the handler would get null.
        SetOnClickAction(() => choose(Choice));
    }

    /// <summary>Rises into its place, a moment after the one above.</summary>
    public void Appear(int position)
    {
        // Position 0 starts at once, position 3 after 3 * 0.06 = 0.18 seconds; until then the pill
        // is transparent.
        var (seconds, ease, delay) = Motion.Change with { Delay = position * Stagger };
        (Active, pill.Alpha, pill.Position) = (true, 0, new(0, -Rise));
        entrance = this.Play(new TweenSequence().Together(pill.FadeTo(1, seconds, ease, delay)).Together(pill.MoveYTo(0, seconds, ease, delay)));
    }

    public Task SetSelected(bool selected, bool instant)
    {
        // Two running tweens would both pull at the pill's scale.
        selection?.Stop();
        selection = this.Play(pill.ScaleTo(selected ? SelectionScale : 1, instant ? 0 : SelectionSeconds));
        return selection.Ended();
    }

    public void Reset()
    {
        // May stop halfway; Appear sets alpha and position anew.
        entrance?.Stop();
        _ = SetSelected(false, instant: true);
        hover.Highlight(false, instant: true);
        (Active, Choice) = (false, null);
    }
}
