namespace Velmorin.Playthrough;

/// <summary>"Go" on one quest of every type.</summary>
public sealed class GoToTableTests : PlayedGame
{
    /// <summary>The window in which the way begins, and its types; a modulation stands behind a slash.</summary>
    public static TheoryData<string, string> Table => new()
    {
        {
            "VillageMainUIWindow", """
            collect_resource_from_farm collect_resource_from_farm_total build_building_total hire_employees_total hire_employees
            buildings_level_total buildings_level_sum_total buildings_level_no_farm_sum_total buildings_level upgrade_buildings_no_farm_total
            assign_fellow_to_building_total reach_income_total embassy_train_ambassadors graduate_ambassador graduate_ambassador_intelligence_d
            graduate_ambassador_intelligence_c graduate_ambassador_intelligence_bm graduate_ambassador_intelligence_b
            graduate_ambassador_intelligence_bp graduate_ambassador_intelligence_am graduate_ambassador_intelligence_a
            graduate_ambassador_intelligence_ap graduate_ambassador_intelligence_sm graduate_ambassador_intelligence_s
            graduate_ambassador_intelligence_sp
            """
        },
        {
            "EmbassyWindow", """
            embassy_train_ambassadors_total embassy_graduate_ambassadors_total embassy_income_ambassadors_total embassy_get_ambassadors_total
            educate_ambassador
            """
        },
        { "UnionWindow", "union_ambassadors_total union_ambassadors" },
        { "QuestListWindow", "receive_resource" },
        { "StageWindow", "complete_stage_total complete_stage" },
        {
            "FellowCollectionWindow", """
            has_fellow_total has_fellow_count_total fellow_level_total fellow_level_sum_total fellow_rarity_total fellow_stella_level_total
            fellow_awaken_level_total fellow_count_on_awaken_level_total fellows_with_artifact_total fellow_upgrade_operation_skill_total
            fellow_power_sum_total fellow_level_up fellow_level fellow_limit_break_total fellow_aptitude_reach_total
            spend_resource/skill_scroll
            """
        },
        {
            "FamilyCollectionWindow", """
            family_intimacy_max_total has_family_count_total has_family_total family_go_on_random_dates family_go_on_random_dates_total
            family_gift_total family_blessing_skill_level_total family_blessing_power_max_total family_stella_level_total family_bond_total
            family_rarity_total family_improve_operation_skill_total family_date family_receive_gift family_increase_intimacy
            family_increase_blessing
            """
        },
        {
            "CityMainWindow", """
            roaming_sum_total roaming_daily_go roaming_sum pvp_complete_fight_total pvp_defeated_fellow_total pvp_loss_fellow_total
            pvp_max_defeated_fellows_total pvp_defeated_fellow_count negotiation_designated_completed pvp_upgrade_counter_total
            respect_ranking_daily_reward
            """
        },
        {
            "StorageMainWindow", """
            earning_card_minutes spend_resources_for_power_only_go_to use_resource_in_storage_only_go_to spend_resource/gold
            spend_resource_total
            """
        },
        {
            "HomeMainWindow", """
            spend_resource_total/gems spend_resource/gems daily_rank_reward artifact_enhance artifacts_enhance artifacts_level_up
            artifact_max_level_total artifacts_enhance_total max_artifact_enhance_total artifacts_awaken_total artifact_activate_skills_total
            artifact_recycle_count_total has_artifact_total artifacts_unique_sum_total has_maximum_artifacts_total
            gacha_fountain_of_wishes_only_go_to main_window_shop_buy_item_only_go_to gems_shop_only_go_to bundles_only_go_to
            complete_daily_tasks_only_go_to complete_main_quest_only_go_to main_window_battle_pass_only_go_to receive_ambassador
            reach_rank_total gacha_count_total
            """
        },
    };

    [Theory]
    [MemberData(nameof(Table))]
    public void Go_opens_the_window_and_points_at_its_control(string windowName, string types)
    {
        Start(Sample.Veteran);
        var goTo = Get<QuestGoToController>();
        var quests = types.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries).Select(type => type.Split('/'))
            .Select(type => new QuestProgressConfigData(type[0], "1", type.ElementAtOrDefault(1) ?? ""));

        foreach (var quest in quests)
        {
            Show<VillageMainUIWindow>(hideOtherWindows: true);
            var window = Host.Run(() => goTo.RouteOf(quest)!.GetWindow(Windows));
            Assert.Equal(windowName, window.Name);

            Host.Run(() => goTo.GoTo(quest));
            Until(() => window.Active, 2, $"{quest.quest_type} opens {windowName}");
            if (window.GetGoToPath()[quest.quest_type].GetTutorialPingParent?.Invoke(quest) is null) continue;
            Until(() => goTo.PointsAt is { } control && IsInReach(control), 2.5, $"{quest.quest_type} points at something that a tap reaches");
        }
    }

    [Theory]
    [InlineData("reach_rank_total", "ProfileWindow")]
    [InlineData("daily_rank_reward", "ProfileWindow")]
    [InlineData("gacha_count_total", "SummonFountainOfWishesWindow")]
    [InlineData("artifacts_level_up", "ArtifactsWindow")]
    [InlineData("artifacts_awaken_total", "ArtifactsWindow")]
    [InlineData("artifact_recycle_count_total", "ArtifactsWindow")]
    [InlineData("roaming_sum", "RoamingWindow")]
    [InlineData("pvp_complete_fight_total", "PvPWindow")]
    [InlineData("pvp_upgrade_counter_total", "PvPWindow")]
    [InlineData("respect_ranking_daily_reward", "RankingCityMainWindow")]
    public void The_pointer_goes_on_in_the_window_behind_the_control(string type, string inner)
    {
        Start(Sample.Veteran);
        var goTo = Get<QuestGoToController>();
        Show<VillageMainUIWindow>(hideOtherWindows: true);

        Host.Run(() => goTo.GoTo(new(type, "1", "")));
        Until(() => goTo.PointsAt is { } control && IsInReach(control), 2.5);
        Tap(goTo.PointsAt!);

        Until(() => goTo.PointsAt?.FindAbove<UIWindowBase>()?.Name == inner, 2.5, $"{type} points into {inner}");
    }

    [Fact]
    public void The_way_ends_at_a_window_that_was_waiting_behind_the_control()
    {
        Start(Sample.FirstHour);
        while (Profile.Roaming.PreparedRoamingType.Count == 0) Execute(new RoamingCommand());
        var goTo = Get<QuestGoToController>();

        Host.Run(() => goTo.GoTo(new("roaming_sum", "1", "")));
        Until(() => goTo.PointsAt is not null, 2.5);
        Tap(goTo.PointsAt!);

        Assert.True(IsShown<RoamingWindow>() && TopWindow is not RoamingWindow);
    }

    [Fact]
    public void In_the_embassy_those_who_wait_for_a_lesson_come_before_the_empty_seat()
    {
        Start(Sample.Veteran, (profile, _) => profile.Village.FindSlot(0)!.Ids.Clear());
        var goTo = Get<QuestGoToController>();

        Host.Run(() => goTo.GoTo(new("embassy_train_ambassadors_total", "1", "")));
        Until(() => goTo.PointsAt is not null, 2.5);
        Tap(goTo.PointsAt!);

        Assert.True(Sees("EmbassyWindow/trainButton"));
    }

    [Fact]
    public void Every_place_where_a_resource_is_found_has_a_name_and_a_way()
    {
        Start();

        foreach (var place in Get<ResourcesGoToController>().GoToSources.Values.SelectMany(places => places))
        {
            Assert.False(Said(place.TitleKey).StartsWith('#'), place.TitleKey);
            Assert.NotNull(Get<QuestGoToController>().RouteOf(new(place.SourceName, place.Value, "")));
        }
    }

    [Fact]
    public void Every_quest_of_the_sheets_has_a_way()
    {
        // A chest has no button, and tomorrow comes by itself.
        string[] without = ["has_resource_now_total", QuestProgressTypes.ActiveDaysWithoutPass];
        Start();

        var goals = new[]
            {
                Player.Table<ActivitiesQuestsConfigProvider>().quests.Values,
                Player.Table<VillageQuestsRoadmapConfigProvider>().questsByType.Values,
                Player.Table<VillageQuestsRoadmapCircleConfig>().questsByType.Values,
            }
            .SelectMany(lists => lists.SelectMany(list => list.quests)).Select(quest => quest.questConfigData.QuestProgressConfigData)
            .Concat(Player.Table<AchievementsConfigProvider>().achievements.Values.Select(achievement => achievement.QuestProgressConfig));

        Assert.Empty(goals.Where(goal => Get<QuestGoToController>().RouteOf(goal) is null).Select(goal => goal.quest_type).Except(without));
    }
}
