namespace Velmorin.Client.Features;

/// <summary>A week of the embassy: tasks earn points, and points earn rewards and a place among the players.</summary>
public sealed partial class EventEmbassyTasksWindow(GameUi ui, ActivitiesQuestsModule quests, EventServerQuestsUtils eventQuests,
    ServerActivitiesRankingRepositoriesCollection rankings, LeaderboardWindowPresenter leaderboards) : UIWindowBase
{
    public const string ActivityName = "embassy_tasks";

    const string PointsResource = ResourcesUtils.EmbassyTasksPointsResource;

    EventRun? run;
    bool hasQuests;

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#event_embassy_tasks_window_info"));

    protected override void OnCreated()
    {
        leaderboardButton.SetOnClickAction(() => ShowLeaderboard(showRewards: false));
        rewardLButton.SetOnClickAction(() => ShowLeaderboard(showRewards: true));
        taskListButton.SetOnClickAction(() => Windows.Show<QuestListWindow>());
    }

    protected override void PrepareForShow()
    {
        run = ui.FindRun(ActivityName) ?? ui.FindRun(null, ActivityName);
        if (run is not { } running)
        {
            this.CloseSoon();
            return;
        }

        this.CountDown(ui, running, () => ShowPhase(running), playEnded: () => UpdateRewardBadge(running));
        myRankText.Text = myScoreText.Text = "0";
        serverName.ShowText(running.IsCrossServer ? ui.Player.Profile.ServerName : "");
    }

    protected override void OnFocus()
    {
        if (run is null) return;
        var rewards = eventQuests.CheckActivitiesQuestsProgress(ActivityName, QuestListWindow.ActivityGroup) ?? [];
        var shown = quests.GetQuests(ActivityName, null, ActivityName);
        hasQuests = shown.Count > 0;
        containerQuests.Show(shown);
        ShowPhase(run);
        UpdateRewardBadge(run);
        Showing.Start(token => MyRanking(run, token));
        ui.ShowGains(rewards.FindAll(reward => reward.RewardId != PointsResource));
    }

    void ShowPhase(EventRun running)
    {
        var timerDescription = Localization.GetTranslation(running.IsActive ? "#remaining_time" : "#claiming_rewards");
        timerText.Text = $"{timerDescription} {ui.TimeText(running.TimeLeft).Colored(Colors.Positive)}";
        taskListButton.Active = running.IsActive;
        eventFinishedText.Active = !running.IsActive && !hasQuests;
        containerQuests.Active = !eventFinishedText.Active;
    }

    async Task MyRanking(EventRun running, CancellationToken token)
    {
        if (running.MainRating is not { } rating || await rankings.GetTop(running.Guid, rating.Id, token) is not { } ranking) return;
        (myRankText.Text, myScoreText.Text) = (ui.PlaceText(ranking), ranking.MyData.RankingValue.Digits());
    }

    void UpdateRewardBadge(EventRun running) =>
        Showing.Start(async () => rewardLButton.SetBadgeState(await leaderboards.HasUnClaimedRankingReward(running)));

    Task ShowLeaderboard(bool showRewards) => run is null ? Task.CompletedTask : leaderboards.ShowLeaderboardWindow(run, Showing, showRewards);
}
