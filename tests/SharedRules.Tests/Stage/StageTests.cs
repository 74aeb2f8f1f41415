namespace Velmorin.SharedRules.Tests;

public sealed class StageTests
{
    static DualRun Voyage(Action<VelmorinGameProfile>? prepare = null, params IConfigDataProvider[] tables) =>
        new DualRun(prepare, content: TestContent.With(tables)).Give("gold", 1_000_000);

    static ulong Held(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);

    static T Bosses<T>(params int[] numbers) where T : StageBossesTable, new() => new T().Fill(TestContent.Table("Bosses",
        "stage_number|name|skeleton_name|bg|action|stage_map|stage_skeleton|stage_bg",
        [.. numbers.Select(number => new[] { $"{number}", $"{typeof(T).Name.Contains("Loop")} {number}", "", "", "", "", "5:a,12:b,c", "" })]));

    [Theory]
    [InlineData(1)]
    [InlineData(12345)]
    [InlineData(-7)]
    public void Twenty_moves_do_what_was_foreseen(int seed)
    {
        var run = Voyage(player => player.RandomSeed = seed).StartActivity("ranking_rush_stage");
        var (stage, events) = (run.Profile.Stage, new List<int>());
        for (var ordinal = 1; ordinal <= 20; ordinal++)
        {
            var move = StageCommandProcessor.GetNextMove(run.Profile, run.Rules);
            var expected = (Held(run, "gold") - move.Price, Held(run, "fellow_xp") + move.Experience,
                run.Profile.RandomSeed + (move.HasBonus ? 1 : 0) + (ordinal is 3 or 18 ? 1 : 0));
            var plain = StageBalanceCalculator.GetFellowExpForStep(run.Profile, run.Rules.Config<Constants>(run.Profile));

            run.Run(new GoToNextStageCommand());

            Assert.Equal(expected, (Held(run, "gold"), Held(run, "fellow_xp"), run.Profile.RandomSeed));
            Assert.Equal(((move.HasBonus ? 2UL : 1) * plain, ordinal - 1), (move.Experience, run.Events.Reports[^1].Value));
            if (move.Event is not null && move.Event.Id == stage.unhandledRandomEvents[^1].id) events.Add(ordinal);
        }

        Assert.Equal([3, 5, 9, 14, 18], events);
        Assert.Equal(["evgift_bottle", "evteam_rope", "evquiz_gull"], stage.unhandledRandomEvents[1..4].Select(waiting => waiting.id));
        // What is drawn first doesn't come again as one of those.
        Assert.DoesNotContain(stage.unhandledRandomEvents[0].id, stage.unhandledRandomEvents[1..4].Select(waiting => waiting.id));
        Assert.Equal((6UL, 0UL, 3, 20UL), (stage.inner_id, stage.step, stage.stageMovementBonusCount, Held(run, "fame")));
        Assert.Empty(run.Log);
        run.AssertRefused(new GoToNextStageCommand(), "This is IsNegotiateStep right now");
    }

    [Fact]
    public void The_event_is_drawn_before_the_bonus()
    {
        var run = Voyage(player => player.Stage.step = 2);
        var unlocked = run.Rules.Config<StageRandomEventsConfigProvider>(run.Profile).stageEventsEvents.Values.Where(row => row.BinaryUnlock!.IsEmpty).ToList();
        for (var seed = 1; seed < 50; seed++)
        {
            var random = new DeterministicRandom(run.Profile.RandomSeed = seed);
            var move = StageCommandProcessor.GetNextMove(run.Profile, run.Rules);

            Assert.Equal((unlocked[random.Next(0, unlocked.Count)], random.Next(0, 17) <= 3), (move.Event, move.HasBonus));
        }
    }

    [Fact]
    public void Nothing_to_draw_is_no_event()
    {
        var run = Voyage(null, new StageRandomEventsConfigProvider(), ChangedConstants.Of("stage_movement_bonus_count=0"));
        var seed = run.Profile.RandomSeed;

        run.Run([.. Enumerable.Repeat(new GoToNextStageCommand(), 5)]).AssertEqual();

        Assert.Equal((5UL, 0, seed), (run.Profile.Stage.MovesMade, run.Profile.Stage.unhandledRandomEvents.Count, run.Profile.RandomSeed));
    }

    public static TheoryData<string, ICommandData, string> Answers => new()
    {
        { "evquiz_gull", new MakeRandomEventDecisionCommand { Id = "evquiz_gull", Choice = "1" }, "basic_hire_card 3" },
        { "evquiz_gull", new MakeRandomEventDecisionCommand { Id = "evquiz_gull", Choice = "2" }, "basic_hire_card 1" },
        { "evquiz_gull", new StageApplyRewardEventCommand { Id = "evquiz_gull" }, "basic_hire_card 3" },
        { "evteam_race", new MakeRandomEventDecisionCommand { Id = "evteam_race", Choice = "2_Brave" }, "basic_earning_card 4" },
        { "evteam_race", Send("evteam_race", "sunniva", "bastian"), "basic_earning_card 4" },
        { "evteam_race", Send("evteam_race", "osric", "bastian"), "basic_earning_card 2" },
        { "evteam_race", Send("evteam_race", "bastian"), "basic_earning_card 2" },
        { "evteam_supper", Send("evteam_supper", "bastian"), "intimacy_box 2" },
        { "evteam_supper", Send("evteam_supper", "sunniva"), "intimacy_box 1" },
        { "evteam_supper", Send("evteam_supper", "bastian", "kofi"), "intimacy_box 1" },
    };

    static StageEventSelectFellowsCommand Send(string id, params string[] fellows) => new() { Id = id, SelectedFellowIds = [.. fellows] };

    [Theory]
    [MemberData(nameof(Answers), DisableDiscoveryEnumeration = true)]
    public void An_answer_settles_the_older_event(string id, ICommandData answer, string reward)
    {
        var run = new DualRun(player => player.Stage.unhandledRandomEvents = [new() { id = id, dateTime = "older" }, new() { id = id }]);

        run.Run(answer).AssertEqual();

        Assert.Contains(reward, run.Profile.Resources.Resources.Select(held => $"{held.Key} {held.Value}"));
        Assert.Equal("", Assert.Single(run.Profile.Stage.unhandledRandomEvents).dateTime);
    }

    [Fact]
    public void Boosts_win_a_negotiation_and_are_gone_after_it()
    {
        var run = Voyage(player => (player.Stage.inner_id, player.Statistic.FellowPower) = (6, 1000),
            ChangedConstants.Of("stage_negotiate_power_constant_values=1400")).Give("stage_boost_resource", 1);
        var rewards = StageCommandProcessor.GetRewardsForBossStage(run.Profile, 1, run.Rules);
        var lastMove = StageBalanceCalculator.GetFellowExpForStep(run.Rules.Config<Constants>(run.Profile), 20, 20);

        run.Run(new StageGoldBoostCommand(), new StageResourceBoostCommand()).AssertRefused(new StageNegotiateCommand(), "Not enough power");
        run.Run(new StageGoldBoostCommand(), new StageNegotiateCommand()).AssertEqual();

        var stage = run.Profile.Stage;
        Assert.Equal((2UL, 1UL, 0UL, 0, 0), (stage.stage_num, stage.inner_id, stage.stage_num_loop, stage.goldBoostCount, stage.specialResourceBoostCount));
        Assert.Equal((1_000_000UL - 3000 - 4500, 20UL, 10 * lastMove), (Held(run, "gold"), Held(run, "gems"), Held(run, "fellow_xp")));
        Assert.Equal(("bosunwhistle", "bosunwhistle"), (rewards[^1].RewardId, run.Profile.Artifacts.OwnedArtifacts.Single().Id));
    }

    [Theory]
    [InlineData(new[] { 0, 1, 2, 3 }, new[] { 1, 2, 0, 1 })]
    [InlineData(new[] { 1, 2, 3, 4 }, new[] { 1, 2, 1, 2 })]
    [InlineData(new[] { 7 }, new[] { 7, 7, 7, 7 })]
    public void After_the_last_boss_they_repeat(int[] loop, int[] met)
    {
        var run = Voyage(player => player.Statistic.FellowPower = 1_000_000, Bosses<StageBossesConfigProvider>(1, 2), Bosses<StageBossesLoopConfigProvider>(loop));

        var bosses = Enumerable.Range(0, 5).Select(_ =>
        {
            run.Change((player, _) => player.Stage.inner_id = 6).Run(new StageNegotiateCommand());
            return StageUtils.GetStageConfigData(run.Profile, run.Rules).Name;
        });

        Assert.Equal(["False 2", .. met.Select(number => $"True {number}")], bosses.ToList());
    }

    [Theory]
    [InlineData(2, 1, "a")]
    [InlineData(2, 2, "b")]
    [InlineData(4, 0, "b")]
    [InlineData(6, 0, "c")]
    public void The_figure_on_deck_changes_along_the_way(ulong section, ulong step, string figure) =>
        Assert.Equal(figure, Bosses<StageBossesConfigProvider>(1).stageBosses[1].GetStageSkeletonName(new() { inner_id = section, step = step }));

    [Fact]
    public void The_scenes_of_a_place_end_at_the_first_gap()
    {
        var dialogues = new DialogueDataProvider();
        foreach (var id in new[] { "stage_3_2_1", "stage_3_2_2", "stage_3_2_4" }) dialogues.DialogueDatabase[id] = new(id);

        Assert.Equal(dialogues.DialogueDatabase.Values.Take(2), StageUtils.GetDialogsForStep(dialogues, StageUtils.MoveDialogs, 3, 2));
    }

    public static TheoryData<ICommandData, string> Refusals => new()
    {
        { new GoToNextStageCommand(), "Current gold count: 0, required: 22" },
        { new StageApplyRewardEventCommand { Id = "evgift_crate" }, "Can not find random event with id evgift_crate in profile" },
        { Send("evteam_rope", "nobody"), "no fellow nobody" },
        { new StageNegotiateCommand(), "Can not negotiate in first inner stage" },
        { new StageGoldBoostCommand(), "Can not boost gold" },
        { new StageResourceBoostCommand(), "Can not boost resource" },
        { new StageGoToStageCommand_TESTS(), "no stage 0" },
    };

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(ICommandData command, string reason) =>
        new DualRun(player => player.Stage.unhandledRandomEvents = [new() { id = "evteam_rope" }]).AssertRefused(command, reason);

    [Theory]
    [InlineData(true, 9)]
    [InlineData(false, 1)]
    public void Only_testers_jump(bool isQA, ulong stage) =>
        Assert.Equal(stage, new DualRun(isQA: isQA).Run(new StageGoToStageCommand_TESTS { Number_TEST = 9 }).Profile.Stage.stage_num);

    [Fact]
    public void A_tester_jumps_only_as_far_as_a_move_has_a_price() => new DualRun()
        .AssertRefused(new StageGoToStageCommand_TESTS { Number_TEST = int.MaxValue }, "There is no stage")
        .Run(new StageGoToStageCommand_TESTS { Number_TEST = 100_000 })
        .AssertRefused(new GoToNextStageCommand(), "Not enough gold");
}
