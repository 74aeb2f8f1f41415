namespace Velmorin.Client.Ui;

/// <summary>What pages say about a skill.</summary>
public static class SkillTexts
{
    static readonly SKColor green = Colors.Hex(0x2C8548);

    /// <summary>Null, with a line in the log, for one that the sheet lacks.</summary>
    public static SkillData? FindSkill(this GameUi ui, string? skillId)
    {
        var skill = ui.Player.Table<SkillsDataProvider>().Skills.GetValueOrDefault(skillId ?? "");
        if (skill is null) LogUtil.LogError(nameof(SkillTexts), "No skill data for id " + skillId);
        return skill;
    }

    /// <summary>The entries whose skills the sheet has, each with its skill.</summary>
    public static List<(T Entry, SkillData Skill)> FindSkills<T>(this GameUi ui, IEnumerable<T> entries, Func<T, string> skillId) =>
        [.. entries.Select(entry => (entry, skill: ui.FindSkill(skillId(entry))!)).Where(found => found.skill is not null)];

    public static string NameOf(this GameUi ui, SkillData skill) => skill.GetNameLocalization(ui.Localization);

    /// <summary>"Power, lv. 2".</summary>
    public static string NameOf(this GameUi ui, SkillData skill, int level) =>
        ui.Localization.GetTranslation("#fellow_info_awaken_skill_title", level, ui.NameOf(skill));

    /// <summary>"+6%".</summary>
    public static string ValueOf(this GameUi ui, SkillData skill, int level) => skill.GetValueString(level, ui.Player.Table<MathFunctions>());

    /// <summary>"This fellow: power +6%".</summary>
    /// <param name="isFixed">The value is green: it is the highest, or can't be raised from here.</param>
    public static string Describe(this GameUi ui, SkillData skill, int level, bool isFixed = false) =>
        skill.GetDescriptionLocalization(isFixed ? ui.ValueOf(skill, level).Green() : ui.ValueOf(skill, level), ui.Localization);

    /// <summary>"This fellow: power +6% (next: +9%)"; at the highest level the green value alone.</summary>
    public static string DescribeWithNext(this GameUi ui, SkillData skill, int level) => level >= skill.LevelMax
        ? ui.Describe(skill, level, isFixed: true)
        : ui.Localization.GetTranslation("#fellow_info_aptitude_skill_value_next_level", ui.Describe(skill, level), ui.ValueOf(skill, level + 1));

    /// <summary>"This fellow: power +6% → +9%".</summary>
    public static string DescribeChange(this GameUi ui, SkillData skill, int from, int to) =>
        skill.GetDescriptionLocalization(ui.FromTo(ui.ValueOf(skill, from), ui.ValueOf(skill, to)), ui.Localization);

    /// <summary>"Lv. 2".</summary>
    public static string LevelText(this GameUi ui, int level) => ui.Text("#level_short", level.Digits());

    /// <summary>"Lv. 2 → Lv. 3".</summary>
    public static string LevelChange(this GameUi ui, int from, int to) => ui.FromTo(ui.LevelText(from), ui.LevelText(to));

    /// <summary>"200 → 450", the second in green; what doesn't change stands alone.</summary>
    public static string FromTo(this GameUi ui, string from, string to) =>
        from == to ? from : ui.Localization.GetTranslation("#value_from_to", from, to.Green());

    public static string Green(this string value) => value.Colored(green);
}
