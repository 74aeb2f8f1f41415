/*
 * Checks the store of a player's running quests: how reports add progress, how quests are found
 * and removed by id, type and activity, and how a real command reaches them. AddQuest makes the
 * stored quest from its config, AddQuestProgressByType spreads a report over the matching ones,
 * and GetQuestState sets the stored progress against the target from the config.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class QuestsServerDataTests
{
    /// <summary>
    /// The target is 10 throughout, and a repeat limit of -1 is passed. Id, type and activity are
    /// what the tests vary.
    /// </summary>
    static QuestConfigData Quest(int id, string type, string modulation = "", string activity = "daily") =>
        new(activity, "", id, "", -1, new QuestProgressConfigData(type, "10", modulation));

    [Fact]
    public void A_report_counts_for_the_quests_that_ask_for_it()
    {
        var quests = new QuestsServerData();
        var any = quests.AddQuest(Quest(1, "receive_resource"), "daily");
        var gold = quests.AddQuest(Quest(2, "receive_resource", "gold"), "daily");
        var gems = quests.AddQuest(Quest(3, "receive_resource", "gems"), "daily");
        // This type begins at 1 as soon as the quest is added; none of the reports below names it.
        var days = quests.AddQuest(Quest(4, "active_days_without_pass"), "daily");

        // A quest without a modulation hears every report of its type: 50 + 1 - 3 = 48. The gold
        // quest takes just the 50, as the second report names no resource. Progress is unsigned,
        // so -3 on the gems quest at 0 wraps round.
        quests.AddQuestProgressByType("receive_resource", 50UL, "gold");
        quests.AddQuestProgressByType("receive_resource", 1);
        quests.AddQuestProgressByType("receive_resource", -3, "gems");
        quests.AddQuestProgressByType("nothing_counts_this", 1);

        Assert.Equal((48UL, 50UL, unchecked(0UL - 3), 1UL), (any.Progress, gold.Progress, gems.Progress, days.Progress));
    }

    [Fact]
    public void Quests_are_found_and_removed_also_after_loading()
    {
        var quests = new QuestsServerData();
        // Id 1 occurs under both activities, so an id alone doesn't identify a quest.
        foreach (var quest in new[] { Quest(1, "a"), Quest(2, "a"), Quest(1, "b", activity: "fair"), Quest(7, "b", activity: "fair") })
        {
            quests.AddQuest(quest, quest.activity_name);
        }

        // Goes through JSON and back, so the lookups below must work on a store that was loaded
        // and not filled by AddQuest.
        quests = RulesJson.Copy(quests);

        Assert.Equal("b", quests.GetQuest(Quest(1, "b", activity: "fair"))?.Type);
        // With an empty activity the quest is still found by id and type, and the result tells
        // which activity it belongs to.
        Assert.Equal("fair", quests.GetQuest(Quest(7, "b", activity: ""))?.ActivityName);
        Assert.Null(quests.GetQuest(Quest(7, "a")));
        // Takes away the daily quest with id 1; the one with the same id under "fair" stays.
        quests.RemoveQuest(Quest(1, "a"));
        Assert.Equal([2], quests.GetQuestsByActivityName("daily")!.Select(quest => quest.Id));
        Assert.Equal([1, 7], quests.GetQuestsByActivityName("fair")!.Select(quest => quest.Id));
        quests.RemoveQuestByActivityName("fair");
        Assert.Null(quests.GetQuestsByActivityName("fair"));
        // Reporting after the removals shows that the remaining quest is still reached by its
        // type.
        quests.AddQuestProgressByType("a", 4);
        Assert.Equal("Id:2,Activity:daily,type:a", Assert.Single(quests.Quests).ToString());
        Assert.Equal(4UL, quests.Quests[0].Progress);
    }

    [Fact]
    public void What_a_command_does_completes_quests()
    {
        // The third quest is left out of the profile on purpose; its state then reads as 0 of 10
        // instead of failing.
        var (claim, receive, other) = (Quest(1, "daily_rank_reward"), Quest(2, "receive_resource", "gold"), Quest(3, "spend_resource"));
        var run = new DualRun(player =>
        {
            player.QuestsData.AddQuest(claim, "daily");
            player.QuestsData.AddQuest(receive, "daily");
        }).Give("gold", 9);
        Assert.Equal((9UL, 10UL, false), State(receive));

        // The tenth gold completes one quest, the claimed reward moves the other from 0 to 1.
        run.Give("gold", 1).Run(new ProfileClaimDailyRewardCommand()).AssertEqual();

        Assert.True(State(receive).IsCompleted);
        Assert.Equal((1UL, 10UL, false), State(claim));
        Assert.Equal((0UL, 10UL, false), State(other));

        (ulong, ulong, bool IsCompleted) State(QuestConfigData quest)
        {
            var state = run.Rules.QuestProgressController.GetQuestState(run.Profile, quest);
            return (state.Progress, state.TargetProgress, state.IsCompleted);
        }
    }

    /// <summary>
    /// No modulation is given, so the id looked for is that of the quest config: 104 is completed
    /// and 105 is not.
    /// </summary>
    [Fact]
    public void A_quest_of_the_last_day_is_asked_for_by_its_own_id()
    {
        var sample = ConditionSample.Create();

        Assert.Equal([true, false], new[] { 104, 105 }.Select(id =>
            sample.Rules.QuestProgressController.GetQuestState(sample.Profile, new QuestConfigData("daily", "", id, "", -1,
                new QuestProgressConfigData("last_day_quest_total", "1", "")))).Select(state => state.IsCompleted));
    }
}
