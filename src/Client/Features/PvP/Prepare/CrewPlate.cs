namespace Velmorin.Client.Features;

/// <summary>One side before a fight: whose crew it is, how strong and how many, and the button that lists them.</summary>
sealed class CrewPlate : Node
{
    readonly GameUi ui;
    readonly Label nameText = new(Texts.Speaker.InMiddle()) { Fit = TextFit.Shrink, Tags = false };
    readonly CountingLabel powerText = new(Texts.BigNumber, power => power.Short());
    readonly Label fellowsCountText = new(Texts.Muted);
    readonly UIButton armyButton = Buttons.Round("users-three-fill", "#label_crew");

    public CrewPlate(GameUi ui, ButtonLook side)
    {
        (this.ui, Width, Height) = (ui, 520, 234);
        var numbers = new Column { new Row(12) { ArenaLook.PowerSign(52), powerText.Growing() }, fellowsCountText };
        Add(new Row(14) { numbers.Growing(), armyButton }.Padded(new(36, 34, 44, 10)).On(Shapes.Paper).AtBottom(0, 520, 196));
        Add(new Shape(new(26, side.Fill) { Outline = new(Colors.White, 4) }) { nameText.Fill(new Padding(20, 4)) }.AtTop(0, 400, 76));
    }

    public UIButton ArmyButton => armyButton;

    public void Init(string name, ulong power, int fellows)
    {
        nameText.Text = name;
        powerText.Set(power);
        fellowsCountText.Text = ui.Localization.GetTranslation("#pvp_prepare_to_fight_window_fellows_count", fellows);
    }

    public void RaisePower(ulong power) => powerText.CountTo(power);
}
