namespace Velmorin.Client.Features;

/// <summary>How far a fellow has awakened, what that has brought, and the way to the next awakening.</summary>
public sealed partial class FellowInfoAwakenPageView(GameUi ui) : FellowInfoPageView(ui, "#label_page_awaken", "sun-fill")
{
    const double PulseSeconds = 2.4;

    public override string TabText => "#label_awaken";

    public override bool IsOffered => Character.IsOwned && (Fellow.Config.AwakenMaxLevel >= 1 || Fellow.Config.AwakenSkills.Count > 0);

    public override bool HasDot => Fellow.Badges.AwakenFellowBadge(Profile, Fellow.Id);

    protected override void OnEnabled() => WhileActive.Every(PulseSeconds, () => pearl.Pop(1.05f));

    public override void Refresh()
    {
        var current = Fellow.Module.GetAwakenLevelData(Profile, Owned.AwakenLevel);
        rankLabel.Text = Ui.Localization.GetTranslation("#fellow_info_awaken_title", Owned.AwakenLevel, Fellow.Config.AwakenMaxLevel);
        powerBaseValueLabel.Show(current?.PowerAdd ?? 0, Fellow, "+");
        powerMultiplierLabel.Text = string.Create(CultureInfo.InvariantCulture, $"+{(current?.PowerBaseMult ?? 0) * 100:0}%");
        ShowSkills();
        ShowNextAwakening();
    }

    void ShowSkills()
    {
        var opened = Fellow.Config.AptitudeSkills.Where(entry => FellowCharacter.ConditionsOf(entry, FellowQuestTypes.AwakenLevel).Any());
        var icons = Ui.FindSkills(opened.OrderByDescending(Fellow.Has), entry => entry.SkillId);
        openedSkills.Active = icons.Count > 0;
        skillIconContainer.Show(icons, () => new SkillDisc(),
            (disc, found) => (disc.Icon, disc.IsLocked) = (found.Skill.Icon, !Fellow.Has(found.Entry)));

        skillInfoContainer.Show(Ui.FindSkills(Fellow.Config.AwakenSkills, entry => entry.SkillId), () => new SkillRow(), (row, found) =>
        {
            var (skill, level) = (found.Skill, Fellow.LevelOf(found.Skill, FellowSkillCategory.AwakenEffect));
            var isLocked = !Fellow.Has(found.Entry);
            var text = Fellow.NextAwakening is null ? Ui.Describe(skill, level, isFixed: true) : Ui.DescribeWithNext(skill, level);
            if (isLocked) text += "\n" + Ui.WhyLocked(found.Entry);
            row.Init(skill.Icon, Ui.NameOf(skill, level), text, isLocked: isLocked);
        });
    }

    void ShowNextAwakening()
    {
        var next = Fellow.NextAwakening;
        openPanelButton.Active = unlockLabel.Active = next is not null;
        if (next is null) return;
        var condition = next.GetUnlock(Fellow.Id);
        var isOpen = Ui.Player.IsUnlocked(condition);
        var reason = isOpen ? "" : string.IsNullOrEmpty(next.CustomUnlockLocalization) ? Ui.WhyLocked(condition) : next.CustomUnlockLocalization;
        unlockLabel.ShowText(reason);
        openPanelButton.LooksReady = isOpen;
        FellowInfoAwakenConfirmView.ShowPrice(openPanelButton, Ui, next);
        openPanelButton.SetBadgeState(HasDot);
        openPanelButton.SetOnClickAction(() =>
        {
            if (!isOpen)
            {
                Ui.Refuse(reason);
                return;
            }
            this.PlaySound("shell");
            Ui.Show(new FellowInfoAwakenConfirmView.ShowData(Fellow, Celebrate));
        });
    }

    void Celebrate()
    {
        // The page takes taps before the question above it has faded.
        Window.Reinit();
        pearl.Pop(1.25f);
        rankLabel.Pop();
        Window.CommonDataView.Celebrate(Ui.Localization.GetTranslation("#fellow_info_awaken_rank", Owned.AwakenLevel));
    }
}
