namespace Velmorin.Client.Features;

partial class MtBarrelPushWindow
{
    readonly Backdrop bg = new(blur: 2, wash: Colors.Wash(0.15f));
    readonly Seller figure = new();
    readonly BigRewardPlate bigReward = new(ui);
    readonly Label title = new Label(Texts.Hero(64)).Shrinking();
    readonly Label duration = new(Texts.Timer);
    readonly TimerCapsule remaining = new();
    readonly SecondRewards secondRewards = new(ui, 200, 252);
    readonly Column lines = new(6);
    readonly Label headline = new(Texts.Title(36, Colors.Cream).OverPicture().InMiddle());
    readonly Label description = new(Texts.Strong(26, Colors.Cream).OverPicture().InMiddle());
    readonly ServersLine servers = new();
    readonly UIButton enterButton = Buttons.Main("#event_1button_enter_button", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout()
    {
        lines.Add(headline, description);
        return EventLooks.Poster(bg, new Node
        {
            figure.At(0, -50, 700, 1050),
            new Column(0, Align.Center) { bigReward }.AtBottomLeft(30, 30, 590),
            title.At(650, 14, 700, 130),
            new Row(14) { new Row { duration }.Padded(new(24, 14)).On(Shapes.Capsule), remaining }.Spreading(Spread.Center).At(590, 148, 820),
            new Column(14) { secondRewards.Centered(), lines, servers.Centered() }.Spreading(Spread.Center).At(660, 228, 720, 388),
            enterButton.AtBottomRight(204, 30),
        });
    }
}
