namespace Velmorin.Client.Features;

/// <summary>Toss a coin, or ten, and see what floats up.</summary>
public sealed partial class SummonFountainOfWishesWindow(GameUi ui, PlayerPrefsWrapper prefs, SoundManager sound) : UIWindowBase
{
    public static readonly string[] QuestTypes = ["gacha_fountain_of_wishes_only_go_to", "gacha_count_total"];

    const string SkipAnimPrefsKey = "skipAnimSummonFountainOfWishesWindow";
    const int Many = 10;

    bool isWishing;

    GachaConfigData Gacha => ui.Player.FountainGacha();

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, point: _ => CanWishMany(ui.Player) ? summonX10 : summonX1);

    public static bool CanWishMany(Player player) => GachaUtils.HasResourcesToGacha(Many, player.Profile, GachaUtils.FountainOfWishes, player.Rules);

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#summon_fountain_of_wishes_window_info"));

    protected override void OnCreated()
    {
        summonX1.SetOnClickAction(() => Summon(1));
        summonX10.SetOnClickAction(() => Summon(Many));
        chancesButton.SetOnClickAction(() => Windows.Show<SummonFountainOfWishesChancesPopup>());
        guaranteedRewardButton.ShowsDot(() => gauge.Ready > 0).SetOnClickAction(() => Windows.Show<SummonFountainOfWishesRewardsPopup>());
        summonButton.ShowsDot(() => SummonCommandProcessor.CanSummonAnyCharacter(ui.Player.Profile, ui.Player.Rules))
            .SetOnClickAction(() => Windows.Show<SummonWindow>());
    }

    protected override void PrepareForShow()
    {
        isSkipAnimCheckBox.Init(prefs.HasKey(SkipAnimPrefsKey), description: "#label_skip", onClick: skips => prefs.SetFlag(SkipAnimPrefsKey, skips));
        sound.PlayMusicWhile(Showing, "bgm_tender");
        Showing.Start(async token =>
        {
            var showing = Showing;
            showing.OnEnd((await sound.PlayLoopedSFX("ambience_sea", volume: 0.5f, token: token)).Stop);
        });
    }

    protected override void OnFocus() => Refresh();

    void Refresh()
    {
        gauge.Refresh();
        summonX1.ShowWishCost(ui, 1, ui.Text("#summon_window_summon_btn", "1"));
        summonX10.ShowWishCost(ui, Many, ui.Text("#summon_window_summon_btn", Many.Digits()));
    }

    async Task Summon(int count)
    {
        var player = ui.Player;
        if (isWishing || Gacha.GetPrice(count) is not { } price || !ui.Affords(Gacha.price_resource_type, price)) return;
        isWishing = true;
        try
        {
            await ui.Draw(() => player.AsReceived(GachaCommandProcessor.GetGachaRewards(player.Profile, Gacha, count)),
                new GachaCommand { Id = Gacha.id, Count = count }, rewards => ShowResult(rewards, count));
        }
        finally
        {
            isWishing = false;
        }
    }

    async Task ShowResult(List<RewardBase> rewards, int count)
    {
        Refresh();
        this.PlaySound("coin");
        // What was won is shown also when the player has left meanwhile.
        if (IsAtRest && !isSkipAnimCheckBox.State) await Life.Delay(coins.Toss(count));
        await Windows.Show(new FountainOfWishesRewardsWindow.ShowData(rewards, count, () => Summon(count)));
    }
}
