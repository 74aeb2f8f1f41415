namespace Velmorin.Client.Features;

/// <summary>A fellow's main page: the level, what it brings, the artifact, and the button that raises the level or breaks its limit.</summary>
public sealed partial class FellowInfoLevelupPageView(GameUi ui, PlayerPrefsWrapper prefs, GameProfileProvider profiles, ArtifactsBadgeManager artifactDots)
    : FellowInfoPageView(ui, "#label_page_level", "arrow-fat-lines-up-fill")
{
    const int MostLevelsAtOnce = 10;

    /// <summary>From one spoke to the next, so that the wheel always rests upright, where it is quickest to draw.</summary>
    const float WheelTurn = 45;

    Tween? turning;

    string MultiUpgradeTogglePrefsKey => "FellowMultiUpgradeToggle_" + profiles.UserId;

    BinaryQuest MultiUpgradeUnlock => Ui.Player.Constants.fellow_levelup_x10_unlock;

    public override void Refresh()
    {
        var stats = Fellow.GetStats();
        level.Show((ulong)Owned.Level, Fellow);
        power.Show(stats.Power, Fellow);
        aptitude.Show(stats.Aptitude, Fellow);
        earning.Show(stats.Earning, Fellow, "+");
        artifactView.Init(Fellow);
        InitUpgradeButton();
    }

    public override Node? GetTransformForTutorialPing(QuestProgressConfigData quest) =>
        FellowQuestTypes.ByLevelling.Contains(quest.quest_type) ? upgradeButton
        : quest.quest_type == FellowQuestTypes.WithArtifact ? artifactView
        : null;

    void InitUpgradeButton()
    {
        upgradeButton.SetBadgeState(Fellow.Badges.LevelUpFellowBadge(Profile, Owned));
        multiUpgradeToggleButton.Active = false;
        if (!FellowUtils.HasLevelCapacityToLevelUp(Fellow))
        {
            Offer(UIButton.ButtonVisualState.Gray, () => Ui.Refuse("#fellow_info_max_level"));
            upgradeButton.InitCenteredText("#fellow_info_max_level");
        }
        else if (Fellow.DueLimitBreak is not null)
        {
            Offer(UIButton.ButtonVisualState.Orange, () => Ui.Show(new FellowInfoLimitBreakConfirmView.ShowData(Fellow, Celebrate)));
            upgradeButton.InitCenteredText("#limit_break");
        }
        else
        {
            var levels = InitMultiUpgradeToggle() ? AffordableLevels() : 1;
            Offer(UIButton.ButtonVisualState.Green, () => OnUpgradeClick(levels));
            upgradeButton.ShowCost(Ui, ResourcesUtils.FellowXp, PriceOf(levels));
        }

        void Offer(UIButton.ButtonVisualState look, Action click)
        {
            upgradeButton.SetVisualState(look);
            upgradeButton.SetOnClickAction(click);
        }
    }

    /// <summary>True when it is on.</summary>
    bool InitMultiUpgradeToggle()
    {
        var isUnlocked = Ui.Player.IsUnlocked(MultiUpgradeUnlock);
        var stored = prefs.GetInt(MultiUpgradeTogglePrefsKey, -1);
        var isOn = isUnlocked && stored > 0;
        if (!isOn && stored != 0) prefs.SetInt(MultiUpgradeTogglePrefsKey, 0);

        var label = Ui.Localization.ApplyEndings(Ui.Localization.GetTranslation("#fellow_info_multiple_upgrade", MostLevelsAtOnce));
        multiUpgradeToggleButton.Active = true;
        multiUpgradeToggleButton.Init(isOn, isUnlocked, label, ToggleMultiUpgrade, onLocked: _ => Ui.CheckUnlocked(MultiUpgradeUnlock));
        return isOn;
    }

    void ToggleMultiUpgrade(bool isOn)
    {
        prefs.SetInt(MultiUpgradeTogglePrefsKey, isOn ? 1 : 0);
        InitUpgradeButton();
    }

    /// <summary>Up to the next limit, and at least one.</summary>
    int AffordableLevels()
    {
        var limit = Math.Min(Fellow.Config.BaseLevelCap, Fellow.Module.GetNextLimitBreak(Profile, Owned)?.Level ?? int.MaxValue);
        var (most, experience) = (Math.Min(MostLevelsAtOnce, limit - Owned.Level), Ui.Player.Count(ResourcesUtils.FellowXp));
        var levels = 1;
        while (levels < most && PriceOf(levels + 1) <= experience) levels++;
        return levels;
    }

    ulong PriceOf(int levels) => Fellow.Module.GetLevelUpCost(Profile, Owned, Owned.Level + levels);

    void OnUpgradeClick(int levels)
    {
        var before = Owned.Level;
        if (!Buy([new(ResourcesUtils.FellowXp, PriceOf(levels))], new FellowLevelUpCommand { Id = Fellow.Id, Levels = levels }, "level_up")) return;
        TurnWheel();
        TellOfOpenedEffect(before);
    }

    void TurnWheel()
    {
        turning?.Stop();
        level.Set((ulong)Owned.Level);
        wheel.Rotation = WheelTurn;
        turning = this.Play(wheel.RotateTo(0, Motion.Progress.Seconds, Ease.OutBack));
        level.Pop();
    }

    void Celebrate()
    {
        Window.Reinit();
        TurnWheel();
        Window.CommonDataView.Celebrate("#limit_break");
    }

    /// <summary>Of several that the new levels have opened, the first.</summary>
    void TellOfOpenedEffect(int levelBefore)
    {
        foreach (var effect in Fellow.Config.OperationData.AdditionalEffects)
        {
            var reached = FellowCharacter.ConditionsOf(effect, FellowQuestTypes.Level, FellowQuestTypes.LevelSum)
                .Where(part => part.modulation == Fellow.Id)
                .Select(part => part.GetQuestValue(null, null))
                .FirstOrDefault(needed => needed > (ulong)levelBefore && needed <= (ulong)Owned.Level);
            if (reached == 0 || !Ui.Player.Table<SkillsDataProvider>().Skills.TryGetValue(effect.SkillId, out var skill)) continue;
            Ui.Show(new FellowInfoOperationSkillUnlockPopup.ShowData(Fellow, skill, reached, () => InfoWindow.SetPage(FellowInfoPageType.Operation)));
            return;
        }
    }
}
