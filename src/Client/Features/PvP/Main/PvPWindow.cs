namespace Velmorin.Client.Features;

/// <summary>The arena: the stall that gathers gold, the way to a fight, and signs to shop, ranking and histories.</summary>
public sealed partial class PvPWindow(GameUi ui, PvPRepositoriesCollection opponents, PlayerPrefsWrapper prefs, GameProfileProvider profiles,
    SoundManager sound) : UIWindowBase
{
    /// <summary>Set while the player has looked at an opponent without fighting: the way then leads past the deck.</summary>
    public const string HaveSeenOpponent = "PvPWindowHaveSeenOpponent";

    public const string PvPShop = "pvp_shop";

    static readonly string[] fightQuests =
    [
        "pvp_complete_fight_total", "pvp_defeated_fellow_total", "pvp_loss_fellow_total", "pvp_max_defeated_fellows_total",
        QuestProgressTypes.PvPDefeatedFellowCount,
    ];

    bool isLoadingOpponent;

    public string CheckBoxPrefsKey => profiles.UserId + "PvPWindowCheckBoxPrefsKey";

    Player Player => ui.Player;

    ulong GoldToClaim => PvPUtils.GetGoldCountToClaim(Player.Profile, Player.Rules, Player.Now);

    protected override void OnCreated()
    {
        pvpButton.SetOnClickAction(ClickOnPvPButton);
        counterButton.SetOnClickAction(ClickOnCounter);
        shopButton.SetOnClickAction(() => Windows.Show(new ShopWindow.ShowData(PvPShop, [PvPShop])));
        rankingButton.SetOnClickAction(ShowLeaderboard);
        prestigeButton.SetOnClickAction(() => Windows.Show(new PvPPrestigeWindow.ShowData(IsMyRepots: false)));
        reportsButton.SetOnClickAction(() => Windows.Show(new PvPPrestigeWindow.ShowData(IsMyRepots: true)));
    }

    protected override void PrepareForShow()
    {
        Showing.Every(1, RefreshCounter);
        sound.PlayMusicWhile(Showing, "bgm_arena");
    }

    protected override void OnFocus()
    {
        // The fight that has just ended may be the one that unlocks it.
        var unlock = Player.Constants.pvp_quick_unlock;
        quickPvPCheckBox.Init(prefs.IsOn(CheckBoxPrefsKey), Player.IsUnlocked(unlock), "#pvp_window_quick_pvp",
            isOn => prefs.SetInt(CheckBoxPrefsKey, isOn ? 1 : 0), _ => ui.CheckUnlocked(unlock));
        counterLevelText.Text = ui.LevelText(Player.Profile.PvPData.CounterLevel);
        counterButtonBadge.Active = PvPUtils.CanUpgradeCounter(Player.Profile, Player.Rules);
        RefreshCounter();
        if (!isLoadingOpponent) Showing.Start(PreloadOpponent);
    }

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>(Localization.GetTranslation("#pvp_window_info")));

    public override GoToPath GetGoToPath() => new GoToPath()
        .For(fightQuests, _ => pvpButton)
        .For([QuestProgressTypes.PvPNegotiationDesignatedCompleted], _ => prestigeButton)
        .For(["pvp_upgrade_counter_total"], _ => counterButton);

    void RefreshCounter()
    {
        var fill = Math.Clamp(PvPCommandProcessor.GetStoreProgress(Player.Profile, Player.Rules, Player.Now), 0, 1);
        (goldToClaimText.Text, stall.Filled, goldToClaimBadge.Active) = (GoldToClaim.Short(), fill, fill >= 1);
        pvpButton.SetBadgeState(PvPUtils.HasEnoughFellowsReadyForNegotiation(Player.Profile, Player.Constants, Player.Now));
    }

    async Task PreloadOpponent(CancellationToken token)
    {
        isLoadingOpponent = true;
        try
        {
            if (await opponents.LoadOpponent(Guid.Empty) is not null || token.IsCancellationRequested) return;
            var message = Localization.GetTranslation("#pvp_window_opponent_not_found");
            LogUtil.LogError(this, message);
            // A window further on says so itself when it needs the opponent.
            if (Windows.LastOpenedWindow != this) return;

            // The focus that comes back from the message doesn't ask again: the player could never leave.
            await Windows.ShowAndWait(new InfoWindow.ShowData(message));
            await Game.Frame.Until(() => !Windows.IsWindowShown<InfoWindow>(), token);
            await Game.Frame.Next(token);
        }
        finally
        {
            isLoadingOpponent = false;
        }
    }

    async Task ClickOnPvPButton()
    {
        if (quickPvPCheckBox.State)
        {
            await Windows.Show<PvPBuildQuickDecksWindow>();
        }
        else if (!prefs.IsOn(HaveSeenOpponent) || Player.Profile.PvPData.Deck.Fellows.Count == 0)
        {
            await Windows.Show(new PvPBuildDeckWindow.ShowData(PvPUtils.MainDeckId));
        }
        else if (await pvpButton.WaitForOpponent(ui, opponents, Guid.Empty, Showing) && Windows.LastOpenedWindow == this)
        {
            await Windows.Show(new PvPPrepareToFightWindow.ShowData(PvPUtils.MainDeckId));
        }
    }

    async Task ClickOnCounter()
    {
        if (GoldToClaim == 0)
        {
            await Windows.Show<PvPUpgradeCounterWindow>();
            return;
        }
        var before = Player.Count(ResourcesUtils.Gold);
        if (!Player.Execute(new PvPClaimCounterResourcesCommand())) return;
        this.PlaySound("coin");
        RefreshCounter();
        ui.ShowGains([new(RewardType.Resource, ResourcesUtils.Gold, Player.Count(ResourcesUtils.Gold) - before)]);
    }

    void ShowLeaderboard() => ui.Show(new LeaderboardWindow.ShowData("pvp", PvPPaths.Top, "#pvp_leaderboard_type", "megaphone", Life));
}
