/*
 * Checks what happens to a player's resources when they are added or spent: the balance, the
 * received total, restore times and the analytics events. Every change is passed the command that
 * caused it, here mostly Trade, and Events collects what is sent. xUnit creates the class anew for
 * each test, so profile and rules are never shared between tests.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ResourceBalanceTests
{
    /// <summary>
    /// Its class name becomes the source of an analytics event, and its public field ends up in the
    /// properties as {"Number":3}.
    /// </summary>
    sealed class Trade : CommandDataBase
    {
        public int Number = 3;
    }

    sealed class Events : NoAnalytics
    {
        public readonly List<string> Sent = [];

        public override void SendResourceEvent(string userId, string clientPlatformId, string serverName, string buildVersion,
            string resourceId, string source, string diff, string total, string properties) =>
            Sent.Add($"{serverName} {buildVersion} {resourceId} {source} {diff} {total} {properties}");
    }

    readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    readonly VelmorinGameProfile profile = DualRun.NewPlayer();

    [Fact]
    public void A_gain_counts_everywhere_and_stops_at_the_largest_number()
    {
        profile.QuestsData.Quests.Add(new() { Type = "receive_resource", Modulation = "gold" });
        profile.AddResource("gold", 5, rules, new Trade());
        // Added to the 5 already there, this would wrap around to 2. The balance and the received
        // total have to stop at ulong.MaxValue instead.
        profile.AddResource("gold", ulong.MaxValue - 2, rules, new Trade());
        profile.AddResource("gems", 0, rules, new Trade());

        Assert.Equal(ulong.MaxValue, profile.GetResourceCount("gold", rules));
        Assert.Equal(ulong.MaxValue, profile.Statistic.ResourceReceive["gold"]);
        Assert.Equal(2UL, profile.QuestsData.Quests[0].Progress);
        // Adding zero gems still creates an entry, and the keys come out in name order rather than
        // in the order of the gains.
        Assert.Equal(["gems", "gold"], profile.Resources.Resources.Keys);
    }

    [Fact]
    public void Nothing_changes_when_the_balance_is_too_small()
    {
        profile.AddResource("gold", 5, rules, new Trade());
        // A snapshot of the whole profile, so that even a partly applied change would show in the
        // comparison at the end.
        var before = RulesJson.Write(profile);

        Assert.Throws<InvalidOperationException>(() => profile.SpendResource("gold", 6, rules, new Trade()));
        Assert.Throws<KeyNotFoundException>(() => profile.SpendResource("gems", 0, rules, new Trade()));
        // Each 3 fits into the balance of 5 but together they need 6, so the list is refused as a
        // whole and the first 3 must not be taken.
        Assert.False(profile.TrySpendResources([new("gold", 3), new("gold", 3)], rules, new Trade(), out _));
        using var log = RecordingLog.Start();
        profile.AddResource("", 1, rules, new Trade());
        Assert.Equal("[VelmorinGameProfile] AddResource: Resource id is empty!", Assert.Single(log.Errors));
        Assert.Equal(before, RulesJson.Write(profile));
    }

    /// <summary>
    /// Spending "tryitout" is charged to roaming_energy. Going from 13 to 12 stamps the restore
    /// time with the command's client time; going from 12 to 11 leaves it null.
    /// </summary>
    [Theory]
    [InlineData(13, "2024-01-01 00:00:00")]
    [InlineData(12, null)]
    public void A_full_store_starts_to_grow_when_something_is_taken_out(ulong owned, string? restoredTime)
    {
        profile.AddResource("roaming_energy", owned, rules, new Trade());
        profile.SpendResource("tryitout", 1, rules, new Trade { ClientUtcDateTime = "2024-01-01 00:00:00" });

        Assert.Equal(owned - 1, profile.Resources.Resources["roaming_energy"]);
        Assert.Equal(restoredTime, profile.GetResourceRestoredTime("roaming_energy"));
    }

    [Fact]
    public void Analytics_hear_of_every_change_after_the_command_but_not_of_testers()
    {
        var events = new Events();
        var told = RulesHost.Create(TestContent.Sheets, analyticsService: events);
        foreach (var player in new[] { DualRun.NewPlayer(isProductionServer: true), DualRun.NewPlayer() })
        {
            player.AddResource("gold", 5, told, new Trade());
            player.SpendResource("gold", 2, told, new SelectNextVillageQuestCommand { Type = "village" });
            // Nothing may go out before the flush. The skip allows for the two events of the first
            // player, which are already in the list on the second pass.
            Assert.Empty(events.Sent.Skip(2));
            player.FlushResourceAnalytics();
            // The second flush must send nothing again, or the list would hold more than two
            // events.
            player.FlushResourceAnalytics();
        }

        Assert.Equal(
        [
            """EUR-1 1.1.0 gold Trade 5 5 {"Number":3}""",
            """EUR-1 1.1.0 gold SelectNextVillageQuestCommand -2 3 {"Type":"village","next_quest_id":"1","is_circle_quest":"False"}""",
        ], events.Sent);
    }

    [Fact]
    public async Task A_failed_command_leaves_no_events_behind()
    {
        var events = new Events();
        var told = RulesHost.Create(TestContent.Sheets, analyticsService: events);
        var player = DualRun.NewPlayer(isProductionServer: true);
        player.AddResource("gold", 5, told, new Trade());
        await Assert.ThrowsAsync<InvalidOperationException>(() => told.CommandProcessor.ExecuteCommand(player, new Trade()));
        // The event queued by AddResource goes out even though the command throws, and the queue
        // is empty afterwards, so the later flush adds nothing.
        Assert.Single(events.Sent);
        player.FlushResourceAnalytics();
        Assert.Single(events.Sent);
    }
}
