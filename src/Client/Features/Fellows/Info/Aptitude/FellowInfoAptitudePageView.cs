namespace Velmorin.Client.Features;

/// <summary>A fellow's aptitude with its skills on an arc around it. The chosen one is explained below, and can be raised.</summary>
public sealed partial class FellowInfoAptitudePageView(GameUi ui) : FellowInfoPageView(ui, "#aptitude", "book-open-fill")
{
    public sealed record ShowData
    {
        /// <summary>The chosen skill; null for the first.</summary>
        public string? SkillId { get; set; }
    }

    public override bool IsOffered => Character.IsOwned && Fellow.Config.AptitudeSkills.Count > 0;

    ShowData Data => InfoWindow.Data.AptitudePageShowData;

    public override void Refresh()
    {
        aptitudeLabel.Show((ulong)Math.Max(0, Fellow.Module.GetAptitude(Profile, Owned)), Fellow);
        var skills = Ui.FindSkills(Fellow.Config.AptitudeSkills.OrderByDescending(Fellow.Has), entry => entry.SkillId);
        var chosen = Math.Max(0, skills.FindIndex(found => found.Skill.Id == Data.SkillId));
        skillIcons.Show(skills.Index(), () => new FellowSkillIconView(IconSize), (icon, item) =>
        {
            var (index, (entry, skill)) = item;
            icon.Init(skill.Icon, !Fellow.Has(entry), () => Select(skill));
            icon.SetSelected(index == chosen);
            PutOnArc(icon, index, skills.Count);
        });
        skillInfoView.Active = foot.Active = skills.Count > 0;
        if (skills.Count > 0) ShowSkill(skills[chosen].Entry, skills[chosen].Skill);
    }

    void Select(SkillData skill)
    {
        Data.SkillId = skill.Id;
        Refresh();
        skillDisc.Pop();
    }

    void ShowSkill(FellowUnlockableSkillData entry, SkillData skill)
    {
        var (level, isLocked) = (Fellow.LevelOf(skill, FellowSkillCategory.Aptitude), !Fellow.Has(entry));
        (Data.SkillId, skillDisc.Icon, skillDisc.IsLocked, skillNameLabel.Text) = (skill.Id, skill.Icon, isLocked, Ui.NameOf(skill));
        levelLabel.Text = $"{Ui.Localization.GetTranslation("#level")} {level.Digits()}/{skill.LevelMax.Digits().Green()}";
        valueLabel.Text = isLocked ? Ui.Describe(skill, level, isFixed: true) : Ui.DescribeWithNext(skill, level);
        (lockRow.Active, foot.Active, lockReasonLabel.Text) = (isLocked, !isLocked, Ui.WhyLocked(entry));

        var canRise = level < skill.LevelMax;
        foot.Show(canRise ? PriceOf(skill) : null);
        upgradeButton.LooksReady = canRise;
        upgradeButton.InitCenteredText(canRise ? "#upgrade" : "#max_level");
        upgradeButton.SetOnClickAction(() =>
        {
            if (!canRise) Ui.Refuse("#max_level");
            else if (BuyLevel(skill, FellowSkillCategory.Aptitude, "level_up")) skillDisc.Pop();
        });
    }
}
