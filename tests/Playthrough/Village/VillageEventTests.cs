namespace Velmorin.Playthrough;

public sealed class VillageEventTests : EmbassyTest
{
    const string Points = "embassy_tasks_points_resource";

    VillageEventsHome Home => Get<VillageEventsHome>();

    [Fact]
    public void One_tap_claims_every_mark_that_the_income_has_reached()
    {
        Start(profile => (profile.Profile.PlayerRank, profile.Statistic.MaxIncome) = (3, 38_400));
        Assert.True(Home.EarningsButton()!.HasDot);
        Show<EventVillageEarningsWindow>();
        Assert.Contains(Get<LocalizationManager>().GetTranslation("#fellow_id_bastian_name"), Text("EventVillageEarningsWindow/characterInfoContainer"));
        Keep("earnings");

        Tap(All<UIButton>().First(button => button.Name == "readyToClaim"));
        Assert.Equal(2, Assert.IsType<RewardsWindow>(TopWindow).Data.Count);
        Assert.False(Home.EarningsButton()!.HasDot);
    }

    [Fact]
    public void Tasks_turn_into_points_unseen_and_points_into_rewards()
    {
        StartEmpty();
        Assert.NotNull(Home.EmbassyTasksButton());
        var before = Player.Count(Points);
        var slot = Receive(Rarity.D);
        while (slot.Ids.Count > 0) Execute(new EducateAmbassadorsCommand { SlotId = slot.SlotId });
        Show<EventEmbassyTasksWindow>();
        Assert.IsType<EventEmbassyTasksWindow>(TopWindow);
        Assert.Equal(before + 20, Player.Count(Points));
        Until(() => Text("EventEmbassyTasksWindow/myScoreText") == "20", 2);
        Keep("embassy-tasks");

        Tap("EventEmbassyTasksWindow/taskListButton");
        Assert.StartsWith("20 ", All<Label>().Where(label => label.Name == "pointObtainText").ElementAt(1).Text);
        Keep("task-list");
        Give(Points, 200);
        Press(Key.Escape);
        Assert.Equal("insight_box", Assert.Single(Assert.IsType<RewardsWindow>(TopWindow).Data).RewardId);
    }

    [Fact]
    public void The_embassy_tasks_end_with_a_time_to_claim_and_then_close()
    {
        StartEmpty();
        var run = Get<GameUi>().FindRun(EventEmbassyTasksWindow.ActivityName)!;
        Show<EventEmbassyTasksWindow>();
        Sleep(run.TimeLeft + TimeSpan.FromMinutes(1));
        Wait(1);
        Assert.StartsWith(Get<LocalizationManager>().GetTranslation("#claiming_rewards"), Text("EventEmbassyTasksWindow/timerText"));
        Assert.False(Sees("EventEmbassyTasksWindow/taskListButton"));
        Tap("EventEmbassyTasksWindow/rewardLButton");
        Assert.IsType<LeaderboardWindow>(TopWindow);

        Sleep(run.TimeLeft);
        Until(() => !IsShown<EventEmbassyTasksWindow>(), 2);
    }
}
