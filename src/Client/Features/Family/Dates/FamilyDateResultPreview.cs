namespace Velmorin.Client.Features;

/// <summary>One date's partner and blessing points: over the whole screen, or as one card among others.</summary>
public sealed class FamilyDateResultPreview(GameUi ui, bool isLarge) : Node
{
    readonly FamilyPreview familyPreview = isLarge ? new(560, 800) : new(276, 230, isArched: false);
    readonly Label description = new Label(Texts.Title(64, Tone.Rose.Dark).InMiddle()).Shrinking();
    readonly Label blessingPointsGainLabel = new Label(isLarge ? Texts.Title(48, Colors.Ink) : Texts.Strong(24, Colors.Ink)).Shrinking();
    readonly Label cgBonusLabel = new Label(isLarge ? Texts.Strong(30, Tone.Rose.Dark) : Texts.Strong(21, Colors.LightGold).InMiddle()).Shrinking();
    readonly ChosenRing bonusRim = new(26, 6);
    [Unnamed] readonly Row bonusLine = new(12);
    [Unnamed] readonly Node paper = new Node().Fill();
    ulong points;

    public void Init(FamilyDateResultWindow.DateResultData date)
    {
        familyPreview.Init(date.FamilyId, date.Rarity, date.Portrait);
        blessingPointsGainLabel.Text = PointsText(points = date.BlessingPoints);
        description.Text = $"#date_id_{date.DateId}_description";
        bonusLine.Active = bonusRim.Active = date.CgBonus >= 1;
        cgBonusLabel.Text = bonusLine.Active ? ui.Localization.GetTranslation("#date_cg_bonus", date.CgBonus) : "";
    }

    public void AnimateShow(double delay, Lifetime showing)
    {
        paper.Arrive(isLarge ? new(-260, 0) : new(0, -40), delay);
        if (!isLarge) return;
        familyPreview.Pop(1.05f);
        showing.OnEnd(this.Play(blessingPointsGainLabel.CountTo(0, points, PointsText)).Stop);
    }

    string PointsText(ulong gain) =>
        ui.Localization.GetTranslation("#date_result_blessing_points_gain", gain.Digits()).Replace($"+{gain.Digits()}", $"+{gain.Digits()}".Green());

    Column PointsLine(float icon) => new Column(0, Align.Center)
    {
        new Row(icon / 5) { new Picture(ResourcesProvider.BlessingPointIcon).Sized(icon, icon), blessingPointsGainLabel.Growing() },
    }.Spreading(Spread.Center);

    protected override Node Layout() => isLarge ? LargeLayout() : CardLayout();

    Picture LargeLayout()
    {
        bonusLine.Add(new Picture("glowing-star").Sized(44, 44), cgBonusLabel.Growing());
        paper.Add(new Column(18)
        {
            description,
            new Picture("rose-spray").Sized(192, 72).Centered(),
            PointsLine(88).Padded(new(24, 22)).On(Shapes.RoseCard),
            bonusLine.Centered(),
        }.Spreading(Spread.Center).Padded(new(170, 0, 60, 0)).On(Shapes.Window).At(780, 320, 880, 490));
        Add(paper, new TitleRibbon("#date_lovely_time", width: 780).At(910, 130), familyPreview.At(340, 120));
        return new Picture("rose-spray").At(404, 828, 432, 162);
    }

    Node CardLayout()
    {
        const float twoLines = 62;
        blessingPointsGainLabel.Height = twoLines;
        bonusLine.Add(cgBonusLabel.Growing());
        bonusLine.Padded(new(8, 2)).On(new ShapeStyle(new Rounded(0, 0, 15, 15), Tone.Rose.Box.From.WithAlpha(230)));
        paper.Add(bonusRim, new Shape(Shapes.Card with { Form = new Rounded(26) }).Fill(), familyPreview.AtTop(12));
        paper.Add(bonusLine.AtBottom(76, 276), PointsLine(34).AtBottom(8, 280, twoLines));
        return paper;
    }
}
