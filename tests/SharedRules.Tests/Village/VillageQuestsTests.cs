namespace Velmorin.SharedRules.Tests;

public sealed class VillageQuestsTests
{
    static SelectNextVillageQuestCommand Claim(string line = "village") => new() { Type = line };

    [Fact]
    public void The_game_s_own_line_can_be_played_to_its_end_and_around_the_circle()
    {
        var run = new DualRun(DoEverything);
        var roadmap = run.Rules.Config<VillageQuestsRoadmapConfigProvider>(run.Profile).GetQuests("village");
        var circle = run.Rules.Config<VillageQuestsRoadmapCircleConfig>(run.Profile).GetQuests("village");

        foreach (var quest in roadmap.Skip(1))
        {
            var gold = run.Profile.GetResourceCount("gold", run.Rules);
            run.Run(Claim());
            Assert.Equal((quest.id, false), (run.Profile.Village.VillageQuestId["village"], run.Profile.Village.VillageQuestCircleIsActive["village"]));
            Assert.True(run.Profile.GetResourceCount("gold", run.Rules) > gold);
        }

        Assert.Empty(VillageQuestsCommandProcessor.SelectNextQuest(run.Profile, run.Rules, "village")!.Rewards);
        foreach (var quest in circle.Append(circle[0]))
        {
            run.Run(Claim());
            Assert.Equal((quest.id, true), (run.Profile.Village.VillageQuestIdInCircle["village"], run.Profile.Village.VillageQuestCircleIsActive["village"]));
        }

        Assert.Equal(1UL, run.Profile.Village.VillageQuestCirclesCompletedCount);
        Assert.Equal((ulong)(roadmap.Count + circle.Count), run.Profile.Statistic.CompletedQuestsCount);
        run.Run(Claim("epic")).AssertEqual();
        Assert.Equal(1, run.Profile.Village.VillageQuestId["epic"]);
    }

    /// <summary>Fellows stop at their last level, and the ship at a neighbour who is stronger than they can get.</summary>
    [Theory]
    [InlineData("complete_stage_total")]
    [InlineData("fellow_level_sum_total")]
    public void The_circle_goes_on_when_the_fellows_cannot_grow_any_more(string goal)
    {
        var circle = TestContent.Sheets.GetConfigDataProvider<VillageQuestsRoadmapCircleConfig>().GetQuests("village");
        var quest = circle.FindIndex(quest => quest.questConfigData.quest_type == goal);
        var run = new DualRun(player =>
        {
            DoEverything(player);
            (player.Stage.stage_num, player.Stage.inner_id) = (241, StageCommandProcessor.InnerIdsPreStage);
            player.Village.VillageQuestId["village"] = 60;
            player.Village.VillageQuestIdInCircle["village"] = circle[quest].id;
            player.Village.VillageQuestCirclesCompletedCount = 1000;
        });

        run.Run(Claim()).AssertEqual();

        Assert.Equal(circle[quest + 1].id, run.Profile.Village.VillageQuestIdInCircle["village"]);
    }

    [Fact]
    public void What_is_not_done_cannot_be_claimed()
    {
        var run = new DualRun(player =>
        {
            player.Village.VillageQuestId["village"] = 60;
            player.Village.VillageQuestIdInCircle["village"] = 0;
            player.Family.Collection = [new() { Id = "elian" }];
            player.Roaming.RoamingProgress["elian"] = new() { InteractionTimes = 249 };
        });

        run.AssertRefused(Claim(), "!_questsService.IsQuestCompleted(quest) id 0");
        run.AssertRefused(Claim("nobody"), "There is no village quest line \"nobody\".");
        new DualRun().AssertRefused(Claim(), "!_questsService.IsQuestCompleted(quest) id:[1], Progress:[0], TargetProgress:[1]");
    }

    [Fact]
    public void A_line_returns_to_its_roadmap_when_the_next_quest_opens()
    {
        const string header = "activity_name,id,quest_type,quest_value,modulation,binary_unlock_type,binary_unlock_value,binary_unlock_modulation,reward_id,reward_value\n";
        var content = TestContent.With(
            new VillageQuestsRoadmapConfigProvider().Fill(Sheet.Parse("VillageQuestsRoadmap.csv",
                header + "harbour,1,reach_rank_total,1,,,,,gems,5\nharbour,2,reach_rank_total,1,,has_resource_now_total,8,gems,,\n")),
            new VillageQuestsRoadmapCircleConfig().Fill(Sheet.Parse("VillageQuestsRoadmapCircle.csv",
                header + "harbour,0,reach_rank_total,1,,,,,gems,1\nharbour,1,reach_rank_total,1,,,,,gems,1\n")));
        var run = new DualRun(content: content);

        // Start, into the circle unpaid, twice around for 1 each.
        run.Run(Claim("harbour"), Claim("harbour"), Claim("harbour"), Claim("harbour"));
        Assert.Equal((2UL, 1UL, true), (run.Profile.GetResourceCount("gems", run.Rules),
            run.Profile.Village.VillageQuestCirclesCompletedCount, run.Profile.Village.VillageQuestCircleIsActive["harbour"]));

        run.Give("gems", 6).Run(Claim("harbour")).AssertEqual();
        Assert.Equal((13UL, 2, false), (run.Profile.GetResourceCount("gems", run.Rules),
            run.Profile.Village.VillageQuestId["harbour"], run.Profile.Village.VillageQuestCircleIsActive["harbour"]));
    }

    /// <summary>A player for whom every goal of the sheets is reached.</summary>
    static void DoEverything(VelmorinGameProfile player)
    {
        const int much = 5000;
        var content = TestContent.Sheets;
        player.Profile.PlayerRank = 10;
        player.Fellows.Collection = content.GetConfigDataProvider<FellowDataProvider>().FellowDictionary.Values.Select(fellow =>
            new FellowOwnedData
            {
                Id = fellow.Id,
                Level = 200,
                LastLimitBreakLevel = 190,
                AwakenLevel = 3,
                Skills = [new() { Id = fellow.OperationData.SkillId!, UpgradeLevel = 5 }],
            }).ToList();
        player.Family.Collection = content.GetConfigDataProvider<FamilyDataProvider>().FamilyDictionary.Keys.Select(id =>
            new FamilyOwnedData
            {
                Id = id,
                BlessingSkills = { ["family_blessing_1"] = new() { Id = "family_blessing_1", UpgradeLevel = 5 } },
                BuildingSkills = { ["craft_diligent"] = new() { UpgradeAttempts = 5 } },
            }).ToList();
        player.Village.Buildings = Enum.GetValues<VillageBuildingType>().Select(type =>
            new VillageBuildingServerData { VillageBuildingType = type, level = 20, employeeCount = much, fellows = ["tamsin"] }).ToList();
        player.Village.Ambassadors = [new() { Id = 1, PairInfo = "Pair" }];
        player.Artifacts.OwnedArtifacts = [new() { UId = "1", Id = "compass", Level = 10, OwnerFellowId = "tamsin" }];
        player.Stage.stage_num = 100;
        player.Roaming.RoamingProgress["tamsin"] = new() { InteractionTimes = much };
        player.PvPData.TotalFightsCount = much;
        player.Statistic.PvpDefeatedFellowTotal = much;
        player.Statistic.CollectResourceFromFarmTotal = much;
        (player.Statistic.EducateAmbassador, player.Statistic.GraduateAmbassador) = (much, much);
        player.Statistic.FamilyDatesTotal["amara"] = new() { ["date_1"] = much };
        player.Statistic.FamilyGiftTotal["amara"] = much;
    }
}
