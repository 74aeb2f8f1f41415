namespace Velmorin.Client.Features;

/// <summary>The theatre: a gacha behind a curtain, one draw or eleven at a time.</summary>
public sealed partial class RecruitEventWindow(GameUi ui, SoundManager sound, BundleVisualUtils offers, PlayerPrefsWrapper prefs)
    : ChanceEventWindow(ui, sound, offers, FestivalMusic)
{
    public const string SkipAnimPrefsKey = "skipAnimSummonRecruitEventWindow";

    const int Many = RollRewardSet.ManyRolls;
    const double FlashIn = 1, FlashOut = 0.5;

    GachaConfigData gacha = null!;

    protected override IEnumerable<Node> RestingControls => [summonX1, summonX10, probabilityButton, bundlesButton];

    /// <summary>Not while the curtain moves.</summary>
    public override void HideWindow()
    {
        if (!IsBusy) base.HideWindow();
    }

    protected override void OnCreated()
    {
        summonX1.SetOnClickAction(() => Summon(1));
        summonX10.SetOnClickAction(() => Summon(Many));
        probabilityButton.SetOnClickAction(ProbabilityOpen);
        bundlesButton.SetOnClickAction(ShowBundlesWindow);
    }

    protected override bool LoadSheets()
    {
        var id = MicrotransactionEventRecruitConfigProvider.GetGachaId(Event);
        if (Ui.Player.Table<GachaConfigProvider>().gachas.TryGetValue(id, out gacha!) && (gacha.GetPrice(1), gacha.GetPrice(Many)) is (not null, not null)) return true;
        this.CloseEmpty($"The gacha {id} is missing, or has no price for 1 or {Many.Digits()} draws");
        return false;
    }

    protected override void Prepare()
    {
        (inputBlocker.Active, flashImage.Alpha) = (false, 0);
        isSkipAnimCheckBox.Init(prefs.HasKey(SkipAnimPrefsKey), description: "#label_skip", onClick: skips => prefs.SetFlag(SkipAnimPrefsKey, skips));
        gate.Show(Event.spine_name, Showing);
    }

    protected override void Refresh()
    {
        var owned = Ui.Player.Count(gacha.price_resource_type);
        ShowPrice(summonX1, 1);
        ShowPrice(summonX10, Many);
        summonX1.SetBadgeState(owned is > 0 and < RollRewardSet.ManyRollsPrice);
        summonX10.SetBadgeState(owned >= RollRewardSet.ManyRollsPrice);
        bundlesButton.Active = HasBundles;
    }

    void ShowPrice(UIButton button, int count) =>
        button.ShowCost(Ui, gacha.price_resource_type, PriceOf(count), Ui.Text("#recruit_event_window_summon_btn", count.Digits()));

    ulong PriceOf(int count) => gacha.GetPrice(count)!.Value;

    void ProbabilityOpen()
    {
        if (Ui.Player.Table<MicrotransactionEventRecruitConfigProvider>().FindFor(Event) is { } set) Ui.Show(set.ChancesWindow());
        else LogUtil.LogError(this, $"Couldn't find a reward set with id {Event.event_data}");
    }

    async Task Summon(int count)
    {
        if (!Ui.Affords(gacha.price_resource_type, PriceOf(count)) || IsBusy) return;
        await Draw(() => Ui.Player.AsReceived(GachaCommandProcessor.GetGachaRewards(Profile, gacha, count)),
            new GachaCommand { Id = gacha.id, Count = count },
            (rewards, _) => isSkipAnimCheckBox.State ? ShowRewards(rewards) : PlaySummonSequence(rewards, Showing));
    }

    /// <summary>The flash grows over the clip's last second, and clears behind the rewards.</summary>
    async Task PlaySummonSequence(List<RewardBase> rewards, Lifetime showing)
    {
        inputBlocker.Active = true;
        Refresh();
        var length = await gate.RaiseCurtain(showing);
        await showing.Delay(Math.Max(0, length - FlashIn));
        this.PlaySound("applause");
        gate.Bow();
        await FadeFlash(1, FlashIn, showing);
        gate.Rest();
        await ShowRewards(rewards);
        await FadeFlash(0, FlashOut, showing);
        inputBlocker.Active = false;
    }

    Task ShowRewards(List<RewardBase> rewards) => Windows.Show<RewardsWindow, List<RewardBase>>(rewards);

    Task FadeFlash(float targetAlpha, double seconds, Lifetime showing) => this.PlayWhile(showing, flashImage.FadeTo(targetAlpha, seconds, Ease.InQuad));
}
