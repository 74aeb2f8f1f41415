namespace Velmorin.Client.Features;

partial class SummonFountainOfWishesWindow
{
    readonly FountainGauge gauge = new(ui.Player);
    readonly TossedCoins coins = new();
    readonly UIButton summonX1 = Buttons.Price(size: ButtonSize.Wide), summonX10 = Buttons.Main(size: ButtonSize.Wide);
    readonly UIButton summonButton = Buttons.Round("item-invitation", "#summon_window_invitations", 104, colored: true);
    readonly UIButton chancesButton = Buttons.Round("game-die", "#label_chances", 104, colored: true);
    readonly UIButton guaranteedRewardButton = new() { PressedScale = 0.96f };
    readonly UICheckBox isSkipAnimCheckBox = new UICheckBox().OnPicture();

    protected override Node Layout()
    {
        guaranteedRewardButton.Add(new Shape(Shapes.DarkBox).Fill(), new Node { new TurningRays(250, opacity: 0.4f) }.AtCenter(0, 34, 10, 10));
        guaranteedRewardButton.Add(gauge.Chest.AtTop(10, 220, 220), gauge.Bar.AtBottom(26, 290, 38));
        return new FullScreen("stage-harbour-night", topFade: true)
        {
            new Picture("fountain-terrace") { PreserveAspect = false }.Fill(),
            new Node { new TurningRays(640) }.AtTop(200, 10, 10),
            new Picture("fountain").AtTop(-4, 960, 960),
            coins.AtTop(706, 10, 10),
            new Row(34) { summonX1, summonX10 }.AtBottom(34),
            isSkipAnimCheckBox.AtBottomRight(40, 48),
            guaranteedRewardButton.AtBottomRight(40, 170, 340, 300),
            new Row(70) { summonButton, chancesButton }.AtTopRight(70, 44),
            new ScreenHead("#summon_fountain_of_wishes_window_title", explains: true),
        };
    }
}
