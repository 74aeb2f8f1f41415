namespace Velmorin.Client.Features;

/// <summary>Those in a deck who have a skill for negotiation, each with that skill.</summary>
public sealed class PvPSkillsBuffWindow(GameUi ui) : UIWindowBase<PvPSkillsBuffWindow.ShowData>
{
    public sealed record ShowData(PvPDeckServerData Deck) : IShows<PvPSkillsBuffWindow>;

    readonly ScrollList elements = new();
    readonly EmptyNote noBuffsText = new("#pvp_no_skills");

    protected override void PrepareForShow()
    {
        var skilled = Data.Deck.Fellows.Select(id => new FellowCharacter(ui.Player, id))
            .Select(fellow => (Fellow: fellow, Skill: NegotiationSkillOf(fellow))).Where(found => found.Skill is not null).ToList();
        noBuffsText.Active = skilled.Count == 0;
        elements.Show(skilled, () => new PvPSkillsBuffWindowElement(ui), (row, found) => row.Init(found.Fellow, found.Skill!));
        elements.Unfold();
    }

    SkillData? NegotiationSkillOf(FellowCharacter fellow) => fellow.Config.AwakenSkills.Concat(fellow.Config.AptitudeSkills).Where(fellow.Has)
        .Select(entry => ui.Player.Table<SkillsDataProvider>().Skills.GetValueOrDefault(entry.SkillId))
        .FirstOrDefault(skill => skill?.BuffType == PvPPowerBuffCalculator.BuffType);

    protected override Node Layout() => new Dialog("#label_page_skills", width: 1000, height: 760, icon: "speech-balloon")
    {
        new Node { elements.Fill(), noBuffsText.AtCenter() }.Growing(),
    };
}

public sealed class PvPSkillsBuffWindowElement(GameUi ui) : ListRow
{
    readonly FaceTile portrait = new(92);
    readonly Label skillName = new Label(Texts.RowTitle).Shrinking();
    readonly Label skillDescription = new Label(Texts.Muted).Shrinking();

    public void Init(FellowCharacter fellow, SkillData skill)
    {
        var growsByAwakening = fellow.Config.AwakenSkills.Exists(entry => entry.SkillId == skill.Id);
        var level = fellow.LevelOf(skill, growsByAwakening ? FellowSkillCategory.AwakenEffect : FellowSkillCategory.Aptitude);
        portrait.Init(fellow.Rarity, fellow.WornAssets.PreviewSmall, fellow.Config.Type);
        (skillName.Text, skillDescription.Text) = (ui.NameOf(skill, level), ui.Describe(skill, level, isFixed: true));
    }

    protected override Node Layout() => new Row(24) { portrait, new Column { skillName, skillDescription }.Growing() };
}
