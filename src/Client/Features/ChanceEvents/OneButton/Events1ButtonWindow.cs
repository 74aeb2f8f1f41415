namespace Velmorin.Client.Features;

/// <summary>The lobby of a one-button event: its story and dates, and the ways to the button, the rankings and the two shops.</summary>
public sealed partial class Events1ButtonWindow(GameUi ui, Events1ButtonUtils supplies, LeaderboardWindowPresenter leaderboards, SoundManager sound)
    : UIWindowBase<Events1ButtonWindow.ShowData>
{
    /// <summary>The play window is shown with it too.</summary>
    public sealed record ShowData(Events1ButtonConfigData ConfigData, ServerActivityResponseDTO ServerData) : IShows<Events1ButtonWindow>;

    EventRun run = null!;

    Events1ButtonConfigData Event => Data.ConfigData;

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>(TextKey("window_info")));

    protected override void OnCreated()
    {
        rankingButton.SetOnClickAction(() => leaderboards.ShowLeaderboardWindow(run, Showing));
        rankingRewardsButton.SetOnClickAction(() => leaderboards.ShowLeaderboardWindow(run, Showing, showRewardsPage: true));
        suppliesButton.SetOnClickAction(() => Windows.Show(new ShopSliderWindow.ShowData(Event.supplies_visual_group)));
        shopButton.SetOnClickAction(() => Windows.Show(new ShopWindow.ShowData(Event.shop_visual_group)));
        enterButton.SetOnClickAction(Enter);
    }

    protected override void PrepareForShow()
    {
        run = ui.RunOf(Data.ServerData);
        (bg.Address, icon.Address, duration.Text) = (Event.bg_name, Event.icon_name, run.DurationText);
        (head.Title, title1.Text, title2.Text, description.Text) = (TextKey("name"), TextKey("title1"), TextKey("title2"), TextKey("description"));
        servers.Show(run, run.ServersText());
        sound.PlayMusicWhile(Showing, ChanceEventWindow.PlayfulMusic);
        this.CountDown(ui, run, () => remaining.Text = run.RemainingText, playEnded: Refresh);
    }

    protected override void OnShowStart() => title1.PopIn();

    protected override void OnFocus() => Refresh();

    string TextKey(string part) => Events1ButtonUtils.TextKey(Event, part);

    void Refresh()
    {
        enterButton.InitCenteredText(run.EnterKey);
        enterButton.LooksReady = suppliesButton.Active = run.IsActive;
        finishedContainer.Active = !run.IsActive;
        enterButton.SetBadgeState(run.IsActive && supplies.HasAnySupplies(Event));
        suppliesButton.SetBadgeState(run.IsActive && supplies.HasFreeSuppliesToBuy(Event));
        Showing.Start(async token =>
        {
            var hasReward = await leaderboards.HasUnClaimedRankingReward(run);
            if (!token.IsCancellationRequested) rankingRewardsButton.SetBadgeState(hasReward);
        });
    }

    async Task Enter()
    {
        if (run.IsActive) await Windows.Show<Events1ButtonGameWindow, ShowData>(Data);
        else run.ShowFinished();
    }
}
