namespace Velmorin.Client.Features;

/// <summary>A house of the painted square and the sign before it, as one button.</summary>
public sealed class CityHouse : UIButton
{
    const float SignHeight = 84, Disc = 94, Bob = 6;
    const double BobSeconds = 2.8;

    static readonly ShapeStyle board = new(28, Colors.Head)
    {
        Outline = new(Colors.White, 4),
        Edge = new(Colors.Ink, 6),
        Shadow = new(Colors.Shade(0.3f), 20, 12),
    };

    /// <param name="phase">A share of the bobbing, so that the signs aren't in step.</param>
    public CityHouse(string icon, string name, double phase)
    {
        PressedScale = 0.96f;
        var sign = new Node
        {
            new Shape(board).Fill(new Padding(20, 0, 0, 0)),
            new Shape(new ShapeStyle(new Wedge(Side.Bottom), Colors.Head.From)).AtTop(-16, 36, 21),
            new Label(Texts.WindowTitle.InMiddle() with { Size = 30, LineHeight = 30 }, name).Shrinking().Fill(new Padding(Disc + 2, 6, 10, 6)),
            new Shape(Shapes.RoundButton with { Outline = new(Colors.Gold, 4), Edge = null }) { new Picture(icon).AtCenter(0, 0, 60, 60) }.At(0, -5, Disc, Disc),
        };
        sign.Moved(time => sign.Position = new(0, MathF.Round(Bob / 2 * (float)Math.Sin((time / BobSeconds + phase) * Math.Tau))));
        Add(new Node { sign.Fill() }.FillBottom(SignHeight, 4));
    }

    protected override NotificationDot NewDot() => new NotificationDot().AtBottomRight(-6, SignHeight - 14);
}
