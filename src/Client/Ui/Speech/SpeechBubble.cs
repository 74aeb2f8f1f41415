namespace Velmorin.Client.Ui;

/// <summary>A few words on paper, with a tail to whoever says them. Give it a width; it is as high as its text.</summary>
public class SpeechBubble : Stack
{
    const float TailWidth = 40, TailLength = 24;

    static readonly ShapeStyle paper = new(30, Colors.Panel) { Edge = new(Colors.PanelEdge, 5), Shadow = new(Colors.Shade(0.3f), 20, 10) };

    /// <param name="side">Where the bubble stands, seen from the speaker.</param>
    /// <param name="tailAt">Place of the tail along its edge, 0 to 1 from the left or from the top.</param>
    public SpeechBubble(string text = "", Side side = Side.Top, float tailAt = 0.2f)
    {
        (Padding, Words.Text) = (new(34, 22), text);
        this.On(paper);
        Add(Tail(side, tailAt), Words);
    }

    public string Text
    {
        get => Words.Text;
        set => Words.Text = value;
    }

    protected Label Words { get; } = new(Texts.DialogText);

    static Shape Tail(Side side, float at)
    {
        var color = side switch { Side.Top => Colors.Panel.To, Side.Bottom => Colors.Panel.From, _ => Colors.Cream };
        var tail = new Shape(new(new Wedge(side), color) { Edge = side == Side.Top ? paper.Edge : null }) { Floats = true };
        var (anchor, pivot) = side switch
        {
            Side.Top => (new Vector2(at, 0), new Vector2(0.5f, 0.96f)),
            Side.Bottom => (new(at, 1), new(0.5f, 0.04f)),
            Side.Right => (new(0, 1 - at), new(0.96f, 0.5f)),
            _ => (new(1, 1 - at), new(0.04f, 0.5f)),
        };
        (tail.AnchorMin, tail.AnchorMax, tail.Pivot) = (anchor, anchor, pivot);
        return side is Side.Top or Side.Bottom ? tail.Sized(TailWidth, TailLength) : tail.Sized(TailLength, TailWidth);
    }
}
