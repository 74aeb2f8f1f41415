namespace Velmorin.Client.Features;

partial class FellowInfoAptitudePageView
{
    const float IconSize = 108, ArcRadius = 256, ArcDegrees = 180, MostDegreesApart = 36;

    /// <summary>Of the arc's middle, above that of the picture.</summary>
    const float ArcUp = -104;

    readonly CountingLabel aptitudeLabel = new(Texts.Strong(96, Colors.White).InMiddle() with { LineHeight = 100 });
    readonly Node skillIcons = new();
    readonly Column skillInfoView = new Column(12).Padded(new(20, 18, 20, 22)).On(Shapes.Card);
    readonly SkillDisc skillDisc = new(size: 100);
    readonly Label skillNameLabel = new Label(Texts.Title(38, Colors.Ink)).Shrinking();
    readonly Label levelLabel = new(Texts.Strong(26, Colors.MutedInk));
    readonly Label valueLabel = new Label(Texts.RowTitle.InMiddle()).Shrinking();
    readonly Label lockReasonLabel = new Label(Texts.RowTitle).Shrinking();
    readonly Row lockRow = new Row(20) { Height = FootButton.Height }.Padded(new(26, 0)).On(Shapes.SandCard);
    readonly UIButton upgradeButton = Buttons.Main("#upgrade", FootButton);
    [Unnamed] CostRow foot = null!;

    protected override Node Layout()
    {
        var arc = new ShapeStyle(Form.Pill, Colors.White.WithAlpha(0)) { Outline = new(Colors.LightGold.WithAlpha(140), 5) };
        skillInfoView.Add(new Row(22) { skillDisc, new Column { skillNameLabel, levelLabel }.Growing() }, Band(valueLabel));
        lockRow.Add(new LockDisc(56), lockReasonLabel.Growing());
        return Parts(
            new Showcase(light: 620, lightAt: new(0.5f, 0.68f))
            {
                new Node { new Shape(arc).AtCenter(0, ArcUp, 2 * ArcRadius, 2 * ArcRadius) }.Fill().Floating().Clipped(),
                new Medallion("#aptitude", aptitudeLabel, 228).AtCenter(0, -78).Floating(),
                skillIcons.Fill().Floating(),
            }.Sized(750, 430),
            new PageRows { skillInfoView },
            lockRow,
            foot = new CostRow(Ui, upgradeButton));
    }

    static void PutOnArc(Node icon, int index, int count)
    {
        var apart = Math.Min(MostDegreesApart, ArcDegrees / Math.Max(1, count - 1));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians((index - (count - 1) / 2f) * apart));
        icon.AtCenter(MathF.Round(sin * ArcRadius), MathF.Round(cos * ArcRadius) + ArcUp);
    }
}
