namespace Velmorin.Client.Features;

partial class StageWindow
{
    static readonly ShapeStyle plate = new(Form.Pill, Colors.Head) { Outline = new(Colors.Cream, 4), Shadow = new(Colors.Shade(0.3f), 12, 4) };

    readonly StageScene scene = new(ui.Player);
    readonly StageChart chart = new(ui);
    readonly SteeringWheelTween plateWheel = new(112);
    readonly Label stageProgress = new(Texts.Strong(52, Colors.Cream));
    readonly UIButton infoButton = Buttons.Info();
    readonly Label powerLabel = new Label(Texts.Strong(27, Colors.White)).Shrinking();
    readonly UIButton powerInfoButton = new() { Width = 64, Height = 64 };
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly ResourceCounter experience = new(ui, ResourcesUtils.FellowXp);
    readonly FairWindBanner bonusBanner = new();
    readonly UIButton fullAutoButton = Buttons.Round("fast-forward-fill", "#stage_full_auto");
    readonly ChosenRing fullAutoRing = new(42, 7);
    readonly UICheckBox autoModeCheckBox = new UICheckBox().OnPicture();
    readonly UIButton goButton = Buttons.Main(size: ButtonSize.Large with { Text = 36, Padding = 22 });
    readonly UIButton eventsButton = Buttons.Round("event-bottle", "#label_events", 104, colored: true);
    readonly VillageQuestInfoBadge questInfoBadge = new(ui, roadmap) { PressedScale = 0.97f };
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.stage);

    /// <summary>Floating texts rise from here.</summary>
    readonly Node gains = new();

    protected override Node Layout()
    {
        var sign = new Picture("info-bold") { Tint = Colors.DeepSea }.AtCenter(0, 0, 28, 28);
        powerInfoButton.Add(new Shape(new(Form.Pill, Shapes.RoundButton.Fill)) { sign }.AtCenter(0, 0, 44, 44));
        var power = new Row(8) { new Picture("i_fellow_power").Sized(36, 36), powerLabel.Growing(), powerInfoButton }.Padded(new(18, 0, 0, 0));
        var place = new Row(14) { new Label(Texts.Strong(27, Colors.Cream), "#label_tab_stage"), stageProgress }.Padded(new(84, 0, 32, 0));
        (power.Height, place.Height) = (60, 82);

        return new FullScreen
        {
            scene,
            new Row(14) { place.On(plate), infoButton }.At(66, 22),
            new Node { plateWheel }.At(24, 7, 112, 112),
            new TopBar { power.On(Shapes.Capsule), resourcesPanel, experience },
            chart.At(706, 112),
            new Node { bonusBanner }.At(1266, 670, 480, 100),
            eventsButton.At(1770, 640),
            new Node { fullAutoRing, fullAutoButton }.At(208, 818, 84, 84),
            autoModeCheckBox.At(340, 830),
            goButton.At(570, 812, 580),
            questInfoBadge,
            gains.At(1130, 600),
            mainChangeController,
        };
    }
}
