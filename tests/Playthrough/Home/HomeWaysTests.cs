using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

/// <summary>Every button at home and in the city opens its own feature, and the back key returns.</summary>
public class HomeWaysTests : PlayedGame
{
    /// <summary>By how the names of their rows begin.</summary>
    static readonly Dictionary<string, Type> circleButtons = new()
    {
        ["home_main_seven_days"] = typeof(ActivitySevenDaysWindow),
        ["main_home_7_days_fountain"] = typeof(LoginBonus7DaysWindow),
        ["home_main_fountain_of_wishes_button"] = typeof(SummonFountainOfWishesWindow),
        ["ida_income_quests"] = typeof(EventVillageEarningsWindow),
        ["embassy_tasks"] = typeof(EventEmbassyTasksWindow),
        ["event_timed_quest"] = typeof(EventTimedQuestsWindow),
        ["ranking_rush"] = typeof(RankingRushAllButtonsWindow),
        ["home_main_game_event_"] = typeof(GameEventWindow),
        ["home_main_microtrans_event_"] = typeof(MicrotransactionEventsWindow),
        ["home_main_event_1button_"] = typeof(Events1ButtonWindow),
        ["home_main_monthly_battle_pass"] = typeof(BankWindow),
        ["home_main_bundles"] = typeof(BankWindow),
        ["home_main_monthly_card_button"] = typeof(BankWindow),
        ["home_main_recharge_bundles"] = typeof(BankWindow),
        ["home_main_three_days_bundle"] = typeof(ThreeDaysBundleWindow),
        ["home_main_one_time_recharge"] = typeof(OneTimeRechargeWindow),
        ["home_main_value_bundle"] = typeof(BundleValueWindow),
        ["home_main_one_time_skin"] = typeof(BundleSkinWindow),
        ["home_main_resource_bundle"] = typeof(BundleHasNoResourceWindow),
    };

    public HomeWaysTests() => Services = services => services.RemoveAll<HomePopupStep>();

    [Fact]
    public void Every_circle_button_of_the_sheet()
    {
        Start(Sample.Veteran);
        // A neighbour's help comes only after a shortage.
        Execute(new AddSpecialTriggerCommand { SpecialTrigger = "no_gems" });
        Show<CityMainWindow>(hideOtherWindows: true);
        Show<HomeMainWindow>(hideOtherWindows: true);
        Keep("veteran", after: 1.5);
        foreach (var row in Player.Table<HomeMainButtonsConfigProvider>().homeMainButtons.Keys)
        {
            var known = circleButtons.Keys.Where(start => row.StartsWith(start, StringComparison.Ordinal)).ToList();
            Assert.True(known.Count == 1, $"{nameof(circleButtons)} doesn't say which window the button {row} opens");
            Opens("HomeMainWindow/circleButtons/" + row, circleButtons[known[0]]);
        }
    }

    [Fact]
    public void Every_tile_and_every_house()
    {
        Start(Sample.Veteran);
        Assert.Equal(Enum.GetValues<Entrance>(), Get<HubServices>().Ways.Select(way => way.Entrance).Order());
        Show<HomeMainWindow>(hideOtherWindows: true);
        Opens("HomeMainWindow/dailyQuestsBtn", typeof(HomeMainDailyQuestsWindow));
        Opens("HomeMainWindow/inboxBtn", typeof(InboxRewardsWindow));
        Opens("HomeMainWindow/familyBtn", typeof(FamilyCollectionWindow));
        Opens("HomeMainWindow/storyBtn", typeof(GalleryWindow));
        Opens("HomeMainWindow/artifactsBtn", typeof(ArtifactsWindow));
        Opens("HomeMainWindow/hardShopBtn", typeof(ShopWindow));
        Show<CityMainWindow>(hideOtherWindows: true);
        Opens("CityMainWindow/pvpBtn", typeof(PvPWindow));
        Opens("CityMainWindow/summonBtn", typeof(SummonWindow));
        Opens("CityMainWindow/roamingBtn", typeof(RoamingWindow));
        Opens("CityMainWindow/rankingBtn", typeof(RankingCityMainWindow));
    }

    void Opens(string button, Type window)
    {
        var hub = TopWindow;
        Tap(button);
        Assert.Equal((button, window), (button, TopWindow!.GetType()));
        Press(Key.Escape);
        Assert.Equal((button, hub), (button, TopWindow));
    }
}
