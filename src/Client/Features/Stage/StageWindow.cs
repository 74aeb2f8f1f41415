namespace Velmorin.Client.Features;

/// <summary>On board. This file shows where the ship is; <c>StageWindow.Sailing</c> moves it, by hand or by itself.</summary>
public sealed partial class StageWindow(GameUi ui, StageFullAutoController fullAuto, DialogueModule dialogues, KeptScenes keptScenes,
    VillageQuestsRoadmapService roadmap, PlayerPrefsWrapper prefs, GameProfileProvider account, SoundManager sound, FlyText flyText) : UIWindowBase
{
    public static readonly string[] QuestTypes = ["complete_stage_total", "complete_stage"];

    Lifetime ambience = Lifetime.Over;

    Player Player => ui.Player;

    StageServerData Stage => Player.Profile.Stage;

    string PlaceText => $"{Stage.stage_num.Digits()}-{Stage.inner_id.Digits()}";

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, point: _ => goButton, prepare: _ =>
    {
        if (Windows.LastOpenedWindow != this) Life.Start(() => Windows.Show<StageWindow>(hideOtherWindows: true));
    });

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#stage_window_info"));

    protected override void OnCreated()
    {
        goButton.SetOnClickAction(OnGoClick);
        eventsButton.SetOnClickAction(() => Windows.Show<StageHandleEventsWindow>());
        fullAutoButton.ShowsLock(() => Player.IsUnlocked(Player.Constants.stage_full_auto_unlock));
        fullAutoButton.SetOnClickAction(() => Windows.Show(new StageFullAutoWindow.ShowData(StartFullAuto)));
        powerInfoButton.SetOnClickAction(() => Windows.Show(new InfoTooltipWindow.ShowData("#power_title", "#power_description", "i_fellow_power")));
    }

    protected override void PrepareForShow()
    {
        bonusBanner.Hide();
        bonusBanner.Text = ui.Text("#stage_window_bonus_x2", Player.Constants.stage_movement_bonus.Digits());
        Player.OnChanged(Showing, () =>
        {
            ShowHoldings();
            if (Windows.LastOpenedWindow != this && !IsShelved) CatchUp();
        });
        Showing.Start(() => sound.PlayMusic("bgm_sailing"));
    }

    protected override void OnFocus()
    {
        InitUI(moving: false);
        isAuto ??= fullAuto.IsSimpleAutoAllowed && prefs.HasKey(GetAutoPrefsKey());
        ShowAutoMode();
        sound.PlayAmbienceWhile(ambience = Showing.Nested(), "ambience_sea");
    }

    protected override void OnUnfocus() => ambience.End();

    protected override void OnUnshelved() => CatchUp();

    /// <summary>The ship has moved on under a cover, which then lifts before the new place.</summary>
    void CatchUp()
    {
        if (stageProgress.Text == PlaceText) return;
        scene.ChangeUnseen(StageUtils.GetStageConfigData(Player.Profile, Player.Rules));
        InitUI(moving: false);
    }

    /// <param name="moving">After a move: the ship glides and the crew is at work.</param>
    void InitUI(bool moving)
    {
        var row = StageUtils.GetStageConfigData(Player.Profile, Player.Rules);
        stageProgress.Text = PlaceText;
        chart.Show(row, (int)Stage.MovesMade, moving);
        chart.ShowBossReward(StageCommandProcessor.GetRewardsForBossStage(Player.Profile, Stage.stage_num, Player.Rules));
        scene.Show(row, Stage, moving);
        eventsButton.Active = Player.Table<StageRandomEventsConfigProvider>().stageEventsEvents.Values
            .Any(one => one.IsUnlocked(Player.Profile, Player.Rules.QuestProgressController));
        // It outlasts a stop, and the next press would negotiate without a question.
        fullAutoRing.Active = fullAuto.IsActive;
        ShowHoldings();
        if (moving) plateWheel.PlaySteeringWiggle();
    }

    /// <summary>What changes also while the ship lies still.</summary>
    void ShowHoldings()
    {
        powerLabel.Text = Localization.GetTranslation("#fellow_collection_power", Player.Profile.Statistic.FellowPower.Short().Colored(Colors.LightGold));
        eventsButton.SetBadgeState(Stage.unhandledRandomEvents.Count > 0);
        if (Stage.IsAtNegotiation) goButton.InitCenteredText("#negotiate");
        else goButton.ShowCost(ui, ResourcesUtils.Gold, StageBalanceCalculator.GetMovementGoldPriceForStep(Player.Profile, Player.Constants), "#stage_go_button");
    }

    void ShowGains(StageMove move)
    {
        ui.Attention.Celebrate(StageGains.Interval + Motion.FloatingText.Seconds);
        if (move.Experience > 0) Fly(ResourcesUtils.FellowXp, move.Experience, 0, above: 0);
        if (move.Fame > 0) Fly(ResourcesUtils.Fame, move.Fame, StageGains.Interval, above: -150);
        if (move.HasBonus) bonusBanner.SlideIn();

        void Fly(string id, ulong amount, double delay, float above) =>
            Showing.Start(token => flyText.ShowGain(ui, new(RewardType.Resource, id, amount), delay, token, gains, new(0, above)));
    }
}
