namespace Velmorin.Client.Features;

/// <summary>Tells what the town earned while the player was away. It is paid already; closing leads to the first main screen.</summary>
public sealed partial class OfflineRewardsWindow(GameUi ui) : UIWindowBase<OfflineRewardsWindow.ShowData>
{
    public const string MainShownTrigger = "MainShownAfterLoading";

    public sealed record ShowData(ulong GoldReward, TimeSpan OfflineTime) : IShows<OfflineRewardsWindow>;

    public override bool ListenCloseButtonAnyway => true;

    public override bool IsGreatMoment => true;

    MainChangeController.MainType NextScreen =>
        ui.Player.IsUnlocked(ui.Player.Constants.open_main_home_after_load_unlock) ? MainChangeController.MainType.home : MainChangeController.MainType.village;

    protected override void PrepareForShow()
    {
        var player = ui.Player;
        var hours = GoldCalculator.GetOfflineRewardMaxTime(player.Profile, player.Rules, player.Now) / 3600;
        limitText.Text = ui.Text("#offline_rewards_limit_descr", hours.Digits());
        timeText.Text = ui.Text("#offline_rewards_offline_time_label", ui.TimeText(Data.OfflineTime));
        amountText.Text = "0";
    }

    protected override void OnShowStart()
    {
        this.Play(amountText.CountTo(0, Data.GoldReward));
        Showing.Start(async () =>
        {
            for (var coin = 1; coin <= 3; coin++)
            {
                await Showing.Delay(Motion.CountUp.Seconds / 3);
                this.PlaySound("coin");
            }
            await amountText.Pop();
            await ui.MainScreens.Prepare(NextScreen);
        });
    }

    public override void HideWindow()
    {
        if (Windows.LastOpenedWindow == this && !ui.MainScreens.IsOpening) Life.Start(ShowMainScreen);
    }

    /// <summary>It shows once in a run: what it showed needn't be kept.</summary>
    protected override void OnHide() => Game.SweepAll();

    async Task ShowMainScreen()
    {
        await ui.MainScreens.Open(NextScreen);
        TellTutorial(MainShownTrigger);
    }
}
