namespace Velmorin.Client.Ui;

/// <summary>One of the answers that the player can give. They stand in a column, <see cref="Gap"/> apart.</summary>
public sealed class SpeechChoice : UIButton
{
    public const float Gap = 20;

    static readonly ShapeStyle plain = Paper(Colors.PaperEdge);
    static readonly ShapeStyle dear = Paper(Colors.CoralOnCream);

    readonly Shape paper = new(plain);
    readonly Shape disc = new(new ShapeStyle(Form.Pill, Colors.Teal)) { Width = 68, Height = 68 };
    readonly Picture icon = new();
    readonly Label text = new(new(Texts.ExtraBold, 31, 40) { Color = Colors.Ink }) { Fit = TextFit.Shrink, Grow = 1 };
    readonly Picture gainIcon = new() { Width = 36, Height = 36 };
    readonly Label gain = new(new(Texts.Black, 26, 34) { Color = Colors.CoralOnCream });

    public SpeechChoice()
    {
        (Width, Height, PressedScale) = (640, 92, 0.97f);
        disc.Add(icon.AtCenter(0, 0, 42, 42));
        Add(paper.Fill());
        Add(new Row(8) { disc, new Node { Width = 4 }, text, gainIcon, gain }.Padded(new(12, 0, 30, 0)).Fill());
    }

    /// <param name="gainText">What the answer brings, such as "+5", beside its picture.</param>
    public void Init(string says, string sign, SKColor? signColor = null, string gainPicture = "", string gainText = "")
    {
        (text.Text, icon.Address) = (says, sign);
        disc.Style = new ShapeStyle(Form.Pill, signColor ?? Colors.Teal);
        (gainIcon.Address, gain.Text) = (gainPicture, gainText);
        gain.Active = gainIcon.Active = gainText.Length > 0;
        paper.Style = gain.Active ? dear : plain;
    }

    static ShapeStyle Paper(SKColor edge) => new(Form.Pill, new Fill(Colors.White, Colors.Hex(0xFFF1DA)))
    {
        Outline = new(Colors.White, 4),
        Edge = new(edge, 6),
        Shadow = new(Colors.Shade(0.3f), 24, 12),
    };
}
