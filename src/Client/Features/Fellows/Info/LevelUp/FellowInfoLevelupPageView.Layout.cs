namespace Velmorin.Client.Features;

partial class FellowInfoLevelupPageView
{
    readonly Picture wheel = new("ships-wheel");
    readonly CountingLabel level = new(Texts.Strong(72, Colors.White).InMiddle() with { LineHeight = 72 });
    readonly CountingLabel power = new(Texts.Shine(88) with { Font = Texts.Black, Strokes = [], Align = TextAlign.Left, Edge = new(Colors.Shade(0.4f), 4) });
    readonly CountingLabel aptitude = new(Texts.Title(40, Colors.Ink));
    readonly CountingLabel earning = new(Texts.Title(40, Colors.Ink));
    readonly FellowInfoArtifactView artifactView = new(ui, artifactDots);
    readonly UICheckBox multiUpgradeToggleButton = new();
    readonly UIButton upgradeButton = Buttons.Main("#label_level_up", FootButton);

    protected override Node Layout() => Parts(
        new Showcase(light: 560, lightAt: new(0.23f, 0.5f))
        {
            wheel.AtCenter(-205, 0, 280, 280).Floating(),
            new Medallion("#level", level, 156).AtCenter(-205).Floating(),
            new Column
            {
                new Row(14) { new Picture(CommonSprites.FellowPowerIcon).Sized(56, 56), new Label(Texts.Strong(32, Colors.Cream), "#power_title") },
                power,
            }.Spreading(Spread.Center).At(346, 0, 380, 300).Floating(),
        }.Sized(750, 300),
        new Grid(366, 116, 18, columns: 2)
        {
            Stat(FellowInfoCommonDataView.AptitudeIcon, "#aptitude", aptitude),
            Stat(FellowInfoCommonDataView.EarningIcon, "#label_income", earning),
        },
        artifactView,
        new Stack { multiUpgradeToggleButton.Centered() }.Growing(),
        upgradeButton);

    static Row Stat(string icon, string name, Label value) =>
        new Row(18) { new SkillDisc(icon), new Column { new Label(Texts.Small, name).Shrinking(), value }.Growing() }
            .Padded(new(18, 0, 14, 4)).On(Shapes.Card);
}
