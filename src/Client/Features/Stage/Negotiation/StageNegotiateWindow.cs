namespace Velmorin.Client.Features;

/// <summary>At the boss's table: the fellows' power against the boss's, and boosts until it is enough.</summary>
public sealed partial class StageNegotiateWindow(GameUi ui, StageFullAutoController fullAuto, DialogueModule dialogues, KeptScenes keptScenes, SoundManager sound)
    : UIWindowBase
{
    const double MostClosingSeconds = 1.5;

    bool isAnimationInProgress;

    Player Player => ui.Player;

    StageServerData Stage => Player.Profile.Stage;

    ulong GoldBoostPrice => StageBalanceCalculator.CalculateBoostPrice(Player.Profile, Player.Table<MathFunctions>());

    bool IsWeaker => !StageCommandProcessor.HasPowerToNegotiate(Player.Profile, Player.Constants);

    public static void ShowDefeat(GameUi ui) => ui.Show(new LosePvPWindow.ShowData(ui.Localization.GetTranslation("#lose_stage_negotiate")));

    public override void HideWindow()
    {
        if (!isAnimationInProgress) base.HideWindow();
    }

    protected override void OnCreated()
    {
        negotiateButton.SetOnClickAction(Negotiate);
        goldBoostButton.SetOnClickAction(() => Boost(ResourcesUtils.Gold, GoldBoostPrice, new StageGoldBoostCommand()));
        resourceBoostButton.SetOnClickAction(() => Boost(ResourcesUtils.StageBoostResource, 1, new StageResourceBoostCommand()));
    }

    protected override void OnShowStart()
    {
        isAnimationInProgress = false;
        var boss = StageUtils.GetStageConfigData(Player.Profile, Player.Rules);
        var preset = Player.Table<DialoguePositionPresetDataProvider>().GetPreset(boss.SkeletonName);
        (offsetScaleContainer.Position, offsetScaleContainer.Scale) = (new(preset.OffsetX, preset.OffsetY), new(preset.ScaleX, preset.ScaleY));
        (place.Address, lantern.Position) = (boss.BG, lanternPlace);
        Showing.Start(() => opponent.Show(boss.SkeletonName));
        myBanner.DropIn(Player.Profile.Profile.PlayerName, isKey: false);
        opponentBanner.DropIn(boss.Name, isKey: true);
        negotiateButton.InitCenteredText(boss.Action);
        InitUI();
        Player.OnChanged(Showing, InitUI);
        sound.PlayMusicWhile(Showing, "bgm_tense");
    }

    void InitUI()
    {
        // Once agreed, the profile is in the next stage already.
        if (isAnimationInProgress) return;
        var constants = Player.Constants;
        var percent = Stage.goldBoostCount * constants.stage_boost_for_gold + Stage.specialResourceBoostCount * constants.stage_boost_for_resource;
        myBanner.ShowPower((ulong)Math.Min(StageCommandProcessor.GetMyNegotiatePower(Player.Profile, constants), ulong.MaxValue), percent);
        opponentBanner.ShowPower(StageBalanceCalculator.GetNegotiatePowerForStep(Player.Profile, constants));
        goldBoostButton.Active = IsWeaker && Stage.goldBoostCount < constants.stage_full_auto_boost_for_gold_max;
        resourceBoostButton.Active = IsWeaker && Stage.specialResourceBoostCount < constants.stage_full_auto_boost_for_special_resource_max;
        goldBoostButton.ShowCost(ui, ResourcesUtils.Gold, GoldBoostPrice, $"+{constants.stage_boost_for_gold.Digits()}%");
        resourceBoostButton.ShowCost(ui, ResourcesUtils.StageBoostResource, 1, $"+{constants.stage_boost_for_resource.Digits()}%");
    }

    void Boost(string resourceId, ulong price, CommandDataBase command)
    {
        if (ui.Buy(resourceId, price, command)) this.PlaySound("coin");
    }

    async Task Negotiate()
    {
        if (isAnimationInProgress || IsLeaving) return;
        if (IsWeaker)
        {
            ShowDefeat(ui);
            return;
        }

        var rewards = StageCommandProcessor.GetRewardsForBossStage(Player.Profile, Stage.stage_num, Player.Rules);
        var farewell = StageUtils.GetDialogsForStep(Player.Table<DialogueDataProvider>(), StageUtils.AfterNegotiateDialogs, Stage.stage_num, Stage.inner_id);
        isAnimationInProgress = true;
        var celebrates = Player.Execute(new StageNegotiateCommand()) && !fullAuto.IsActive;
        if (celebrates)
        {
            keptScenes.Keep(farewell.Select(scene => scene.Id));
            var handedOver = this.Play(lantern.MoveXTo(-lanternPlace.X, Motion.CountUp.Seconds * 1.5, Ease.InOutSine));
            await opponent.PlayOnce(MostClosingSeconds, "end", "break");
            handedOver.Complete();
        }

        // Its own way out stays held until the next show.
        Life.Start(() => Windows.Hide(this));
        if (!celebrates) return;
        await Windows.ShowAndWait<StageNegotiateRewardsWindow, List<RewardBase>>(rewards);
        await dialogues.ShowDialogueSequence(farewell);
    }
}
