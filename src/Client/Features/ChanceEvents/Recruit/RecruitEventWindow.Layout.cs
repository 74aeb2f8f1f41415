namespace Velmorin.Client.Features;

partial class RecruitEventWindow
{
    static readonly ButtonSize drawButton = ButtonSize.Large with { Text = 34, MinWidth = 620 };

    readonly RecruitGate gate = new();
    readonly UIButton summonX1 = Buttons.Price(size: drawButton);
    readonly UIButton summonX10 = Buttons.Main(size: drawButton);
    readonly UIButton probabilityButton = ChancesButton();
    readonly UIButton bundlesButton = BundlesButton();
    readonly UICheckBox isSkipAnimCheckBox = new UICheckBox().OnPicture();
    readonly Node inputBlocker = new() { TakesPointer = true };
    readonly Shape flashImage = new(new ShapeStyle(Form.Rectangle, Colors.White));

    protected override Node Layout() => new FullScreen
    {
        Fairground("scene-festival"),
        new Glow(1500),
        gate.AtTop(0, 1100, 960),
        new ScreenHead(explains: true),
        new TopBar { new ResourcesPanel(Ui) },
        new Column(56) { probabilityButton, bundlesButton }.AtTopRight(60, 170),
        new Row(30) { summonX1.Growing(), summonX10.Growing() }.AtBottom(34, 1320),
        isSkipAnimCheckBox.AtBottomRight(40, 170),
        inputBlocker.Fill(),
        flashImage.Fill(),
    };
}
