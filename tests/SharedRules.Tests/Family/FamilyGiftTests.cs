namespace Velmorin.SharedRules.Tests;

public sealed class FamilyGiftTests
{
    [Fact]
    public void Gifts_raise_intimacy_or_blessing_power()
    {
        var run = FamilySample.Player(player => player.QuestsData.Quests =
            [
                new() { Type = "family_increase_intimacy", Modulation = "" },
                new() { Type = "family_increase_blessing", Modulation = "" },
                new() { Type = "family_receive_gift", Modulation = "" },
            ], "amara")
            .Give("gift_orchid", 3).Give("gift_fan", 2).Give("gold", 5);

        run.Run(Gift("gift_orchid", 3), Gift("gift_fan", 2), Gift("gold", 4), Gift("gift_teapot", 0)).AssertEqual();

        Assert.Equal((45, 10), (run.Member().FixedIntimacyBonus["Gifts"], run.Member().FixedBlessingPowerBonus["Gifts"]));
        Assert.Equal([45UL, 10, 9], run.Profile.QuestsData.Quests.Select(quest => quest.Progress));
        Assert.Equal((55UL, 31UL, 9UL, 1UL), (run.Profile.Statistic.MaxIntimacyFamily, run.Profile.Statistic.MaxBlessingFamily,
            run.Profile.Statistic.FamilyGiftTotal["amara"], run.Count("gold")));
    }

    [Fact]
    public void So_many_gifts_that_the_points_can_t_be_counted_stop_at_the_most()
    {
        var run = FamilySample.Player("amara").Give("gift_orchid", ulong.MaxValue);

        run.Run(Gift("gift_orchid", 1), Gift("gift_orchid", 1UL << 40)).AssertEqual();

        Assert.Equal(int.MaxValue, run.Member().FixedIntimacyBonus["Gifts"]);
    }

    [Theory]
    [InlineData("amara", "gift_orchid", 2, "Not enough gifts gift_orchid: 1/2")]
    [InlineData("rafe", "gift_orchid", 1, "No owned data for \"rafe\" in profile!")]
    [InlineData("stranger", "gift_orchid", 1, "Couldn't find config entry for \"stranger\"!")]
    public void Refused(string id, string gift, ulong count, string reason) =>
        FamilySample.Player("amara", "stranger").Give("gift_orchid", 1)
            .AssertRefused(new FamilyGiftCommand { Id = id, GiftId = gift, Count = count }, reason);

    static FamilyGiftCommand Gift(string id, ulong count) => new() { Id = "amara", GiftId = id, Count = count };
}
