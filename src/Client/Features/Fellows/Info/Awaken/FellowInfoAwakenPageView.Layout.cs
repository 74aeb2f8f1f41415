namespace Velmorin.Client.Features;

partial class FellowInfoAwakenPageView
{
    static readonly TextStyle bonus = Texts.Strong(44, Colors.White).InMiddle();

    readonly Picture pearl = new("awaken-pearl");
    readonly Label rankLabel = new Label(Texts.Shine(50) with { Strokes = [] }).Shrinking();
    readonly CountingLabel powerBaseValueLabel = new(bonus);
    readonly Label powerMultiplierLabel = new Label(bonus).Shrinking();
    readonly Row openedSkills = new Row(20) { Height = 112 }.Padded(new(28, 0, 30, 4)).On(Shapes.SeaCard);
    readonly Row skillIconContainer = new(26);
    readonly Column skillInfoContainer = new(14);
    readonly Label unlockLabel = new Label(Texts.Strong(24, Colors.MissingOnCream).InMiddle()).Shrinking();
    readonly UIButton openPanelButton = Buttons.Main("#label_awaken", FootButton);

    protected override Node Layout()
    {
        Gap = 14;
        openedSkills.Add(new Label(Texts.Title(30, Colors.DeepSea), "#fellow_awaken_skills").Shrinking().Growing(), skillIconContainer);
        return Parts(
            new Showcase(Tone.Violet, light: 560, lightAt: new(0.22f, 0.5f))
            {
                pearl.AtCenter(-214, 0, 270, 270).Floating(),
                rankLabel.At(300, 28, 430, 84).Floating(),
                Bonus("#power_title", powerBaseValueLabel).At(312, 140, 196, 116).Floating(),
                Bonus("#fellow_power_bonus", powerMultiplierLabel).At(524, 140, 196, 116).Floating(),
            }.Sized(750, 300),
            new PageRows { openedSkills, skillInfoContainer },
            unlockLabel,
            openPanelButton);
    }

    static Column Bonus(string name, Label value) =>
        new Column { new Label(Texts.Strong(22, Colors.LightGold).InMiddle() with { LineHeight = 24 }, name).Shrinking(), value }
            .Padded(new(8, 0)).Spreading(Spread.Center).On(new ShapeStyle(22, Colors.Wash(0.6f)));
}
