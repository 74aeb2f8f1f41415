namespace Velmorin.Client.Features;

/// <summary>A house of the painted square and the sign before it, as one button.</summary>
public sealed class CityHouse : UIButton
{
    const float SignHeight = 84, Disc = 94, Bob = 6;
    const double BobSeconds = 1.4;

    static readonly ShapeStyle board = new(28, Colors.Head)
    {
        Outline = new(Colors.White, 4),
        Edge = new(Colors.Ink, 6),
        Shadow = new(Colors.Shade(0.3f), 20, 12),
    };

    readonly Node sign;
    readonly double bobsAfter;
    Tween? bobbing;

    /// <param name="bobsAfter">Seconds, so that the signs aren't in step.</param>
    public CityHouse(string icon, string name, double bobsAfter)
    {
        (PressedScale, this.bobsAfter) = (0.96f, bobsAfter);
        sign = new Node
        {
            new Shape(board).Fill(new Padding(20, 0, 0, 0)),
            new Shape(new ShapeStyle(new Wedge(Side.Bottom), Colors.Head.From)).AtTop(-16, 36, 21),
            new Label(Texts.WindowTitle.InMiddle() with { Size = 32, LineHeight = 32 }, name).Shrinking().Fill(new Padding(Disc + 6, 6, 14, 6)),
            new Shape(Shapes.RoundButton with { Outline = new(Colors.Gold, 4), Edge = null }) { new Picture(icon).AtCenter(0, 0, 60, 60) }.At(0, -5, Disc, Disc),
        };
        Add(new Node { sign.Fill() }.FillBottom(SignHeight, 4));
    }

    protected override NotificationDot NewDot() => new NotificationDot().AtBottomRight(-6, SignHeight - 14);

    protected override void OnEnabled() => WhileActive.Start(async token =>
    {
        await Game.Frame.Delay(bobsAfter, token);
        bobbing = this.Play(new TweenSequence()
            .Chain(sign.MoveYTo(Bob, BobSeconds, Ease.InOutSine))
            .Chain(sign.MoveYTo(0, BobSeconds, Ease.InOutSine))
            .Repeat());
    });

    protected override void OnDisabled()
    {
        base.OnDisabled();
        bobbing?.Stop();
        sign.Position = Vector2.Zero;
    }
}
