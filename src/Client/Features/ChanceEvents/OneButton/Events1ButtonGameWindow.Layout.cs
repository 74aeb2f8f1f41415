namespace Velmorin.Client.Features;

partial class Events1ButtonGameWindow
{
    readonly Backdrop bg = ChanceEventWindow.Fairground();
    readonly ScreenHead head = new();
    readonly ButtonHost host = new();
    readonly BigRedButton button = new();
    readonly UIButton redButton = new() { PressedScale = 1 };
    readonly Confetti confetti = new(22);
    readonly Row supplyBox = new(20);
    readonly RewardVisual supplyIcon = new(ui, RewardCard.Small);
    readonly Label supplyCount = new(Texts.Strong(32, Colors.Cream));
    readonly UIButton buySuppliesButton = Buttons.Price("#label_buy", ButtonSize.Large);
    readonly UIButton playButton = Buttons.Main("#label_play", EventLooks.Door with { MinWidth = 460 }).AnswersEnter();
    readonly UICheckBox x10CheckBox = new UICheckBox().OnPicture();
    readonly Events1ButtonRanking ranking = new(ui, rankings);
    readonly Node inputBlocker = new() { TakesPointer = true };

    protected override Node Layout()
    {
        supplyBox.Add(supplyIcon, supplyCount);
        return new FullScreen
        {
            bg,
            button.At(500, 246),
            redButton.At(600, 280, 440, 260),
            host.At(10, 110, 700, 1050),
            confetti.At(480, 0, 700, 860),
            head,
            new Column(0, Align.Center) { supplyBox.Padded(new(24, 16, 30, 18)).On(Shapes.DarkBox), buySuppliesButton }.Spreading(Spread.Center).At(520, 120, 600, 152),
            new Column(22, Align.Center) { playButton, x10CheckBox }.AtBottomLeft(520, 22, 600),
            ranking.AtTopRight(40, 60),
            inputBlocker.Fill(),
        };
    }
}
