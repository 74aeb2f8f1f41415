namespace Velmorin.Client.Features;

partial class StageNegotiateWindow
{
    static readonly Vector2 lanternPlace = new(310, -110);
    static readonly ShapeStyle sides = new(Form.Rectangle, new Fill(Colors.DeepSea.WithAlpha(190), Colors.Plum.WithAlpha(190), 90, Colors.Teal.WithAlpha(0)));

    readonly Backdrop place = new(blur: 3);
    readonly Node offsetScaleContainer = new();
    readonly StageFigure opponent = new(ui.Player);
    readonly Node lantern = new();
    readonly NegotiationBanner myBanner = new("negotiation-banner-teal", "player-ship-side", phase: 0);
    readonly NegotiationBanner opponentBanner = new("negotiation-banner-plum", "slots-symbol-lighthouse", phase: 0.4);
    readonly UIButton goldBoostButton = Buttons.Price();
    readonly UIButton negotiateButton = Buttons.Main(size: ButtonSize.Large).AnswersEnter();
    readonly UIButton resourceBoostButton = Buttons.Price();

    protected override Node Layout()
    {
        var light = new Glow(460, Colors.Gold.WithAlpha(170));
        light.Moved(time => light.Alpha = 0.8f + 0.2f * (float)(Math.Sin(time * 9) * Math.Sin(time * 2.3)));
        lantern.Add(light, new Picture("reef-lantern").AtCenter(0, 0, 202, 320));
        offsetScaleContainer.Add(opponent.AtTop(10, 812, 1150));
        return new FullScreen
        {
            place,
            new Shape(sides).Fill(),
            offsetScaleContainer.Fill(),
            new Picture("negotiation-table").AtBottom(0, 1920, 400),
            lantern.AtCenter(),
            myBanner.At(170, 0),
            opponentBanner.AtTopRight(170, 0),
            new ScreenHead(),
            goldBoostButton.AtBottomLeft(170, 52, 460),
            negotiateButton.AtBottom(44, 560),
            resourceBoostButton.AtBottomRight(170, 52, 460),
        };
    }
}
