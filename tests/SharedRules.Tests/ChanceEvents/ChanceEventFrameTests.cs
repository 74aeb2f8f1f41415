namespace Velmorin.SharedRules.Tests;

public sealed class ChanceEventFrameTests
{
    const string Slots = "mt_slots_1";
    const string Event = "id=1 activity_name=mt_slots_1 activity_group=mt_slots type=slots shop_visual_group= bundle_group_page= big_reward=a,b,1 " +
        "secondary_rewards= icon_name= spine_name= bg_name= video_bg_name= bundle_spine_name= main_resource= big_quest_ids= count_days= event_data=1";

    [Fact]
    public void The_hub_introduces_a_run_and_its_skins()
    {
        var run = new DualRun().StartActivity(Slots).StartActivity("sa_always");
        var start = new MicrotransactionEventsStartCommand { ActivityGuid = run.GuidOf(Slots) };

        run.AssertRefused(new MicrotransactionEventsStartCommand { ActivityGuid = run.GuidOf("sa_always") }, "mtConfig not found").Run(start, start).AssertEqual();

        Assert.Equal(start.ActivityGuid, run.Profile.MicrotransactionEventData.MtEvents!.ActivityGuid);
        Assert.Equal(["fellowskin_isaura_festive"], run.Profile.Statistic.SeenSkins!);
    }

    [Fact]
    public void A_record_is_played_only_in_its_own_run_the_claim_phase_included()
    {
        var run = new DualRun().StartActivity(Slots).Give("mt_event_resource_slots", 5);
        var first = run.GuidOf(Slots);
        run.AssertRefused(Spin(first), "MicrotransactionEventSlotsRoll: no slots event ServerData found!")
            .Run(Start(first)).WaitForClaimPhase(Slots).Run(Spin(first)).AssertRefused(Start(first), "");
        Assert.Equal(1, run.Profile.MicrotransactionEventData.Slots!.RollCount);

        var second = run.StartActivity(Slots).GuidOf(Slots);
        run.AssertRefused(Spin(first), $"No active activity with guid \"{first}\"!")
            .AssertRefused(Spin(second), "slots event ServerData activity guid mismatch!").Run(Start(second));
        Assert.Equal(0, run.Profile.MicrotransactionEventData.Slots.RollCount);

        static MicrotransactionEventSlotsRollCommand Spin(Guid guid) => new() { ActivityGuid = guid, RollCount = 1 };
    }

    [Theory]
    [InlineData("type=Slots", "no microtransaction config found with activity_name 'mt_slots_1' and activity_group 'mt_slots'")]
    [InlineData("event_data=1,2", "Failed to parse reward set id from 1,2")]
    [InlineData("event_data=9", "Couldn't find a reward set with id 9")]
    public void An_event_that_the_sheets_do_not_describe_is_not_started(string row, string reason)
    {
        var run = new DualRun(content: TestContent.With(ActivitySheets.Table<MicrotransactionEventsConfigProvider>(Event, row, "id=2 activity_name=other")));

        run.StartActivity(Slots).AssertRefused(Start(run.GuidOf(Slots)), reason);
    }

    [Fact]
    public void Gold_rolls_come_once_in_each_24_hours_of_the_run()
    {
        const string Pachinko = "mt_pachinko_1";
        var run = new DualRun().StartActivity(Slots).StartActivity(Pachinko).Wait(TimeSpan.FromMinutes(5));
        run.Run(Start(run.GuidOf(Slots)), new MicrotransactionEventPachinkoStartCommand { ActivityGuid = run.GuidOf(Pachinko) });

        // The runs began a second before they were started.
        foreach (var (seconds, isDue) in new[] { (-3600, false), (86_400 + 3600 - 302, false), (1, true), (1800, false) })
        {
            run.Wait(TimeSpan.FromSeconds(seconds));
            CommandDataBase[] claims =
            [
                new MicrotransactionEventSlotsClaimFreeGoldSpinsCommand { ActivityGuid = run.GuidOf(Slots) },
                new MicrotransactionEventPachinkoClaimFreeGoldRollsCommand { ActivityGuid = run.GuidOf(Pachinko) },
            ];
            foreach (var claim in claims) _ = isDue ? run.Run(claim) : run.AssertRefused(claim, "can't claim free gold");
        }

        Assert.Equal((10, 10), (run.Profile.MicrotransactionEventData.Slots!.GoldSpinsLeft, run.Profile.MicrotransactionEventData.Pachinko!.GoldRollsLeft));
    }

    [Theory]
    [InlineData(false, 1_000_000, "invalid roll count")]
    [InlineData(false, 2, "invalid roll count")]
    [InlineData(false, 0, "invalid roll count")]
    [InlineData(true, -1, "invalid roll count")]
    [InlineData(true, 11, "invalid roll count")]
    [InlineData(true, 6, " left, 5/6!")]
    [InlineData(true, 5, "No available gold: ")]
    [InlineData(false, 11, ": 9/10")]
    public void Rolls_that_are_not_on_offer_or_not_paid_are_refused(bool gold, int count, string reason)
    {
        var run = new DualRun().StartActivity(Slots).StartActivity("mt_pachinko_1").Give("mt_event_resource_slots", 9).Give("mt_event_resource_pachinko", 9);
        var (slots, pachinko) = (run.GuidOf(Slots), run.GuidOf("mt_pachinko_1"));

        run.Run(Start(slots), new MicrotransactionEventPachinkoStartCommand { ActivityGuid = pachinko })
            .AssertRefused(new MicrotransactionEventSlotsRollCommand { ActivityGuid = slots, GoldRoll = gold, RollCount = count }, reason)
            .AssertRefused(new MicrotransactionEventPachinkoRollCommand { ActivityGuid = pachinko, GoldRoll = gold, RollCount = count }, reason);
    }

    [Fact]
    public void A_faulty_row_or_entry_of_a_reward_set_is_logged_and_left_out()
    {
        using var log = RecordingLog.Start();

        var sets = ActivitySheets.Table<MicrotransactionEventPachinkoConfigProvider>(
            "reward_set_id=1 final_rewards_common=resource,gold,100:7:x field_tiles=empty:5 roll_price_gold=1 daily_gold_rolls=1",
            "reward_set_id=", "roll_price_gold=-5", "field_tiles=empty:5;", "", "reward_set_id=2 final_rewards_common=a,b,1:2").RewardSets;

        Assert.Equal(
            [
                "Row 0 missing 'reward_set_id'", "Row 1 invalid 'roll_price_gold' \"-5\"", "invalid field tile format \"\"!",
                "Row 3 duplicate 'reward_set_id' \"1\"", "invalid final reward format!",
            ],
            log.Errors.Select(line => line.Split("FillFromSheetData: ")[1]));
        Assert.Equal([1, 2], sets.Select(set => set.Id));
        Assert.Equal((7, 0), (sets[0].FinalRewards[0].WeightItem, sets[0].FinalRewards[0].WeightGold));
        Assert.Throws<SheetException>(() => ActivitySheets.Table<MicrotransactionEventBarrelConfigProvider>("reward_set_id=1 common_rewards=", ""));
    }

    [Fact]
    public void A_thousand_recruit_draws_agree_with_the_chances_shown()
    {
        var run = new DualRun().Give("mt_event_resource_recruit", 1000);
        var row = run.EventOf("mt_recruit_2");
        var gacha = run.Rules.Config<GachaConfigProvider>(run.Profile).gachas[MicrotransactionEventRecruitConfigProvider.GetGachaId(row)];
        var won = new List<RewardBase>();

        for (var i = 0; i < 100; i++)
        {
            won.AddRange(GachaCommandProcessor.GetGachaRewards(run.Profile, gacha, 11));
            run.Run(new GachaCommand { Id = gacha.id, Count = 11 });
        }

        run.AssertEqual();
        Assert.All(run.Rules.Config<MicrotransactionEventRecruitConfigProvider>(run.Profile).FindFor(row)!.GetChances(),
            line => EventSample.AssertShare(line.Chance, won.Count(reward => $"{reward}" == $"{line.Reward}"), 1100));
    }

    [Fact]
    public void The_statistics_spend_tickets_ten_at_a_time()
    {
        var run = new DualRun();
        var statistics = new EventTestUtils(run.Rules, run.Profile);
        using var log = RecordingLog.Start();

        statistics.TestPachinkoRolls(25, rewardSet: 1, refreshCount: 0, gold: false);
        statistics.TestSlotsRolls(10, rewardSet: 1, gold: true);
        statistics.TestSlotsRolls(1, rewardSet: 9, gold: false);

        Assert.Collection(log.Lines,
            line => Assert.Contains("Tickets</color> spent: <color=#5CFF5CFF>25</color>; Total rolls: <color=#5CFF5CFF>27</color>; \n\nFinal Rewards: \n<color", line),
            line => Assert.Matches(@"Gold tries.*Total rolls: <color=#5CFF5CFF>10<.*Jackpot: <color=#ff5555>0</color>; Percents: .*>0%</color>\nRewards:\n<color", line),
            line => Assert.EndsWith("TestSlotsRolls: Couldn't find a reward set with id 9", line));
    }

    static MicrotransactionEventSlotsStartCommand Start(Guid guid) => new() { ActivityGuid = guid };
}
