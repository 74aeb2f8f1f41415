namespace Velmorin.Client.Features;

/// <summary>What a fellow who isn't met yet would bring: their circle, their work, and their skills as they begin.</summary>
public sealed class FellowInfoLockedPageView(GameUi ui) : CharacterLockedPageView(ui)
{
    readonly Column skillsView = new(14);
    readonly SectionRule setLabel = new();
    readonly Grid setContainer = new(104, 104, 26) { Centered = true };
    readonly SectionRule operationLabel = new("#fellow_page_work");
    readonly Column operationContainer = new(10);
    readonly SectionRule talentLabel = new("#label_page_awaken");
    readonly Column talentContainer = new(14);
    readonly SectionRule skillLabel = new("#label_page_skills");
    readonly Column skillContainer = new(14);

    protected override Node SkillsView => skillsView;

    protected override void RefreshSkills()
    {
        var fellow = (FellowCharacter)Character;
        var config = fellow.Config;

        var circle = config.Set.Length == 0 ? [] : fellow.Module.GetSetFellows(Profile, config.Set);
        setLabel.Text = config.Set.Length == 0 ? "" : FellowModule.GetSetLocalization(config.Set);
        ShowSection(setLabel, setContainer, circle.ConvertAll(member => new FellowCharacter(Ui.Player, member.Id)), () => new FaceTile(104),
            (tile, member) => tile.ShowPerson(member));

        var work = config.OperationData.AdditionalEffects.Select(effect => effect.SkillId);
        if (config.OperationData.SkillId is { Length: > 0 } operationSkill) work = work.Prepend(operationSkill);
        ShowSection(operationLabel, operationContainer, Skills(work), () => new FellowInfoOperationEffectView(),
            (row, skill) => row.Init(Ui.Describe(skill, skill.LevelInitial, isFixed: true), isUnlocked: false));

        ShowSection(talentLabel, talentContainer, Skills(config.AwakenSkills.Select(entry => entry.SkillId)), () => new SkillRow(), ShowSkill);
        var fromTheStart = config.AptitudeSkills.Where(entry => entry.BinaryUnlock is not { IsEmpty: false });
        ShowSection(skillLabel, skillContainer, Skills(fromTheStart.Select(entry => entry.SkillId)), () => new SkillRow(), ShowSkill);
    }

    List<SkillData> Skills(IEnumerable<string> ids) => Ui.FindSkills(ids, id => id).ConvertAll(found => found.Skill);

    /// <summary>A skill that begins at nothing is shown as its first level will be.</summary>
    void ShowSkill(SkillRow row, SkillData skill)
    {
        var level = Math.Max(1, skill.LevelInitial);
        row.Init(skill.Icon, Ui.NameOf(skill, level), Ui.Describe(skill, level, isFixed: true));
    }

    static void ShowSection<TRow, TItem>(SectionRule label, Node container, List<TItem> items, Func<TRow> make, Action<TRow, TItem> fill) where TRow : Node
    {
        label.Active = container.Active = items.Count > 0;
        container.Show(items, make, fill);
    }

    protected override Node Layout()
    {
        skillsView.Add(setLabel, setContainer, operationLabel, operationContainer, talentLabel, talentContainer, skillLabel, skillContainer);
        return base.Layout();
    }
}
