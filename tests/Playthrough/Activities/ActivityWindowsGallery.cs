namespace Velmorin.Playthrough;

public sealed class ActivityWindowsGallery : PlayedGame
{
    GameUi Ui => Get<GameUi>();

    [Fact]
    public void Shops()
    {
        Start(Sample.Veteran);
        Execute(Get<ActivitiesShopsModule>().GetShops(visualGroup: "main_home_hard_shop")[7].Purchase(3));
        Show(new ShopWindow.ShowData("main_home_hard_shop"));
        Keep("stall", after: 1);
        Show(new ShopWindow.ShowData("1button_shop", ["1button_shop", "pvp_shop"], new("#label_go", () => { })));
        Keep("two-stalls", after: 1);
        Press(Key.Escape);
        Show(new ShopSliderWindow.ShowData("1button_supplies"));
        Keep("supplies");
    }

    [Fact]
    public void Ranking_rush()
    {
        Start(Sample.Veteran);
        Get<ActivitiesQuestsModule>().GetQuests(visualGroup: EventServerQuestsUtils.RankingRush);
        this.Complete(501, 503);
        Show<EventTimedQuestsWindow>();
        Keep("timed-quests");
        Press(Key.Escape);
        Host.Run(() => Get<LeaderboardWindowPresenter>().ShowLeaderboardWindow(Ui.FindRun("game_event_match3")!, default));
        Keep("leaderboard", after: 1.2);
        Tap("LeaderboardWindow/rewardsButton");
        Keep("leaderboard-rewards");
    }

    [Fact]
    public void First_week()
    {
        Start(Sample.FirstHour);
        var week = Player.Table<EventsSevenDaysConfigProvider>().events[1];
        Get<ClientActivities>().CheckActivities();
        Sleep(TimeSpan.FromHours(50));
        Give("coin_7d", 320);
        Show(new SevenDaysPushWindow.ShowData(week));
        Keep("push", after: 1.2);
        Tap("SevenDaysPushWindow/openButton");
        Keep("quests", after: 1.2);
        Tap("ActivitySevenDaysWindow/page/shopButton");
        Keep("offers");
    }

    [Fact]
    public void Login_calendar()
    {
        Start();
        for (var day = 0; day < 3; day++)
        {
            Execute(new ClaimLoginBonusRewardsCommand { Id = "newcomer" });
            Sleep(TimeSpan.FromDays(1));
        }
        Show<LoginBonus7DaysWindow>();
        Keep();
    }
}
