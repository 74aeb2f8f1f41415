namespace Velmorin.Client.Features;

/// <summary>The button: each press draws for one supply, or for up to ten. It closes when the claim phase begins.</summary>
public sealed partial class Events1ButtonGameWindow(GameUi ui, Events1ButtonUtils supplies, PlayerPrefsWrapper prefs,
    ServerActivitiesRankingRepositoriesCollection rankings) : UIWindowBase<Events1ButtonWindow.ShowData>
{
    public const string CheckBoxPrefsKey = "Events1ButtonGameWindowPrefsKey";

    /// <summary>The rewards don't wait longer for the host's gesture.</summary>
    const double LongestPlay = 4;

    /// <summary>Of the last play: the server has its points when this ends.</summary>
    Task gachaGuaranteedCommandTask = Task.CompletedTask;

    public bool IsPlaying => inputBlocker.Active;

    Events1ButtonConfigData Event => Data.ConfigData;

    bool PlaysSeveral => prefs.IsOn(CheckBoxPrefsKey);

    public override void HideWindow()
    {
        if (!IsPlaying) base.HideWindow();
    }

    protected override void OnCreated()
    {
        buySuppliesButton.SetOnClickAction(OpenSupplies);
        playButton.SetOnClickAction(() => Showing.Start(Play));
        redButton.SetOnClickAction(playButton.Click);
    }

    protected override void PrepareForShow()
    {
        var run = ui.RunOf(Data.ServerData);
        (bg.Address, head.Title) = (Event.bg_name_game.Length > 0 ? Event.bg_name_game : Event.bg_name, Events1ButtonUtils.TextKey(Event, "name"));
        inputBlocker.Active = confetti.Active = false;
        gachaGuaranteedCommandTask = Task.CompletedTask;
        host.Show(Event, Showing);
        ranking.Init(run, Showing, () => gachaGuaranteedCommandTask);
        this.CountDown(ui, run.EndOfPlay, _ => { });
    }

    protected override void OnFocus()
    {
        RefreshSupply();
        ranking.Refresh();
    }

    void OpenSupplies() => ui.Show(new ShopSliderWindow.ShowData(Event.supplies_visual_group));

    void RefreshSupply()
    {
        var supply = supplies.FindOwnedSupply(Event);
        playButton.LooksReady = supplyBox.Active = supply is not null;
        buySuppliesButton.Active = supply is null;
        buySuppliesButton.SetBadgeState(supplies.HasFreeSuppliesToBuy(Event));
        if (supply is not null)
        {
            supplyIcon.Init(supply);
            supplyCount.Text = ui.OwnedText(supply.RewardId);
        }
        var count = PlaysSeveral && supply is not null && FindGacha(supply) is { } gacha ? PlayCount(gacha) : 1;
        var label = Localization.ApplyEndings(Localization.GetTranslation("#event_1button_play_button_x10", count));
        x10CheckBox.InitStored(prefs, CheckBoxPrefsKey, label, RefreshSupply);
    }

    int PlayCount(GachaConfigData gacha) => PlaysSeveral ? Events1ButtonUtilsShared.GetPlaysAtOnce(ui.Player.Profile, gacha, ui.Player.Rules) : 1;

    /// <summary>A supply is played in the gacha of its own name.</summary>
    GachaConfigData? FindGacha(RewardBase supply)
    {
        var id = supply.Kind == RewardType.Resource && ui.Player.Rules.ResourcesProvider.TryGetResource(ui.Player.Profile, supply.RewardId, out var resource)
            ? resource.id
            : supply.RewardId;
        if (ui.Player.Table<GachaConfigProvider>().gachas.TryGetValue(id, out var gacha)) return gacha;
        LogUtil.LogError(this, $"Gacha with id {id} not found");
        return null;
    }

    async Task Play(CancellationToken token)
    {
        if (IsPlaying) return;
        if (supplies.FindOwnedSupply(Event) is not { } supply)
        {
            OpenSupplies();
            return;
        }
        if (FindGacha(supply) is not { } gacha) return;
        var count = PlayCount(gacha);
        inputBlocker.Active = true;
        try
        {
            var player = ui.Player;
            await ui.Draw(() => player.AsReceived(Events1ButtonUtilsShared.PreviewPlay(player.Profile, gacha, count, player.Rules)),
                new GachaCommand { Id = gacha.id, Count = count }, rewards =>
                {
                    var points = new GachaApplyGuaranteedRewardCommand { Id = gacha.id, Count = (ulong)count };
                    Life.Start(() => gachaGuaranteedCommandTask = ui.Player.ExecuteAndWait(points));
                    return ShowPlay(rewards, token);
                });
        }
        finally
        {
            inputBlocker.Active = confetti.Active = false;
        }
    }

    async Task ShowPlay(List<RewardBase> rewards, CancellationToken token)
    {
        RefreshSupply();
        var seconds = Math.Min(LongestPlay, host.Act());
        await Game.Frame.Delay(ButtonHost.HitsAfter, token);
        button.Press();
        confetti.Active = true;
        this.PlaySound("bomb");
        await Game.Frame.Delay(seconds - ButtonHost.HitsAfter, token);
        await ui.ShowRewards(RewardBase.CombineRewards(rewards));
    }
}
