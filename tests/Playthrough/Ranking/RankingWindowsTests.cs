namespace Velmorin.Playthrough;

public sealed class RankingWindowsTests : PlayedGame
{
    const string City = "RankingCityMainWindow", Rush = "RankingRushWindow";

    [Fact]
    public void Respect_is_paid_once_to_each_ranking_in_turn()
    {
        Start(Sample.Veteran);
        Show<RankingCityMainWindow>();
        Keep("city", after: 1);

        foreach (var title in new[] { "#ranking_nametype_village_earning", "#ranking_nametype_family_intimacy", "#ranking_fellow_power_score_name_tab" })
        {
            Assert.Equal(Said(title), Text(City + "/heading"));
            var gems = Player.Count("gems");
            Tap(City + "/respectButton");
            Assert.Equal([$"resource,gems,{Player.Count("gems") - gems}"], this.CloseRewards());
        }

        Assert.Equal((false, true), (Sees(City + "/respectButton"), Sees(City + "/respectType")));
        Keep("respected");
    }

    [Fact]
    public void A_newcomer_has_no_place_and_a_ranking_that_fails_leaves_the_others()
    {
        Start();
        Network.Refuse(RankingTypes.MaxIncome);
        ExpectError(RankingTypes.MaxIncome);
        Show<RankingCityMainWindow>();
        Find(City + "/emptyText");
        Keep("failed");
        Assert.Empty(All<LeaderboardElement>());

        Tap(City + "/thirdRankingButton");

        Assert.NotEmpty(All<LeaderboardElement>());
        AssertReads(City + "/myPosition", Said("#rating_place_no"));
    }

    [Fact]
    public void A_rush_leads_to_its_rewards_its_quests_and_the_ways_to_climb()
    {
        Start(Sample.Veteran);
        Show<RankingRushAllButtonsWindow>();
        Keep("rushes", after: 1);
        Tap("RankingRushAllButtonsWindow/switchButton");
        Tap("EventTimedQuestsWindow/switchButton");
        Tap(All<RankingRushButton>("RankingRushAllButtonsWindow")[0]);
        Keep("rush", after: 1);
        Assert.NotEmpty(All<LeaderboardElement>());

        Tap(Rush + "/rewardsButton");
        Assert.IsType<LeaderboardWindow>(TopWindow);
        Press(Key.Escape);
        Tap(Rush + "/improvementButton");
        Keep("climb");
        Tap(All<SourceElement>()[0].Find("goToButton")!);

        Until(() => !IsShown<RankingRushWindow>(), 5);
    }

    [Fact]
    public void An_ended_rush_counts_down_until_its_rewards_are_claimed()
    {
        Start(Sample.FirstHour);
        Give("gold", 1_000_000_000_000);
        Execute(new HireVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore, Count = 1 });
        Show<RankingRushAllButtonsWindow>();
        Tap(All<RankingRushButton>()[0]);
        Find(Rush + "/bundlesButton");
        Sleep(Get<GameUi>().FindRun("ranking_rush_village_earning")!.EndOfPlay - Player.Now);
        Find(Rush + "/claimingText");
        Assert.False(Sees(Rush + "/bundlesButton"));
        Keep("ended", after: 1);

        Tap(Rush + "/rewardsButton");
        Tap("LeaderboardWindow/claimButton");
        this.CloseRewards();
        Press(Key.Escape);

        Assert.False(Sees(Rush + "/claimingText") || Sees(Rush + "/remainingText"));
        Press(Key.Escape);
        Assert.Null(All<RankingRushButton>()[0].Find("remainingText"));
    }

    [Fact]
    public void Every_way_to_climb_leads_to_a_control()
    {
        Start(Sample.Veteran);
        var goTo = Get<QuestGoToController>();

        foreach (var source in Player.Table<EventsRankingRushConfigProvider>().events.Values.SelectMany(row => row.improvement_id_quest))
        {
            Show(new ImprovementSourceWindow.ShowData([source]), hideOtherWindows: true);
            Tap(All<SourceElement>()[0].Find("goToButton")!);
            Until(() => goTo.PointsAt is { } control && IsInReach(control), 4, source.quest_type);
        }
    }

    [Fact]
    public void A_rush_outlives_a_failed_request_has_no_place_for_a_newcomer_and_closes_at_its_end()
    {
        Start();
        Network.Intercept = call => call.Address.Contains("top", StringComparison.OrdinalIgnoreCase) ? TestNetwork.Reply(400) : null;
        ExpectError("400", "Can not get");
        Show<RankingRushAllButtonsWindow>();
        Tap(All<RankingRushButton>()[0]);
        Find(Rush + "/emptyText");
        Press(Key.Escape);
        Network.Intercept = null;

        Tap(All<RankingRushButton>()[0]);
        AssertReads(Rush + "/myPosition", Said("#rating_place_no"));
        Assert.False(Sees(Rush + "/container") || Sees(Rush + "/serverButton"));
        Assert.True(Sees(Rush + "/improvementButton"));

        var run = Get<GameUi>().FindRun("ranking_rush_village_earning")!;
        Sleep(run.EndOfPlay - Player.Now);
        Assert.False(Sees(Rush + "/improvementButton"));

        Sleep(TimeSpan.FromDays(3));
        Until(() => !IsShown<RankingRushWindow>(), 5);
        Find("RankingRushAllButtonsWindow/emptyText");
    }

    [Fact]
    public void Each_view_of_a_rush_on_many_servers_asks_once_for_its_own_rating()
    {
        Sheets = With(Changed<ServerActivitiesConfigProvider>("86400,,,\n", "86400,,true,\n"));
        Start();
        var run = RulesJson.Copy(Get<GameUi>().FindRun("ranking_rush_village_earning")!.Data);
        run.Servers = [.. Enumerable.Range(1, 17).Select(number => $"EUR-{number}")];
        List<string> asked = [];
        Network.Intercept = call =>
        {
            if (!call.Address.Contains(run.Guid.ToString())) return null;
            asked.Add(call.Address);
            var leader = new PlayerRankingInfoDTO { PlayerName = "Ada", PlayerImage = "i_isaura_small", PlayerServer = "EUR-2", RankingValue = 9000 };
            return TestNetwork.Reply(200, RulesJson.Write(new RankingDTO { Top = [leader], MyData = new() { Position = asked.Count } }));
        };
        Show(new RankingRushWindow.ShowData(run));

        foreach (var (button, place) in new[] { ("crossServerButton", 2), ("serverButton", 1), ("crossServerButton", 2) })
        {
            Tap($"{Rush}/{button}");
            AssertReads(Rush + "/myPosition", Said("#ranking_my_rank", place));
        }
        Assert.Equal(2, asked.Distinct().Count());
        Assert.DoesNotContain("EUR-11", Text(Rush + "/container"));
        Tap(Rush + "/container/buttonDetails");
        Keep("many-servers");
        Assert.Contains("EUR-17", Text(Rush + "/container"));
    }
}
