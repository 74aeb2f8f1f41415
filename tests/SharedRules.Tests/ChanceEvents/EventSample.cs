namespace Velmorin.SharedRules.Tests;

/// <summary>What the tests of all chance events do.</summary>
static class EventSample
{
    public static MicrotransactionEventConfigData EventOf(this DualRun run, string activityName) =>
        run.Rules.Config<MicrotransactionEventsConfigProvider>(run.Profile).transEvents.Values.First(row => row.activity_name == activityName);

    /// <summary>Runs the command: the profile must pay this price and gain what was shown, on both sides.</summary>
    public static void AssertGains(this DualRun run, CommandDataBase command, PriceConfig price, IEnumerable<RewardBase> shown)
    {
        var expected = new VelmorinGameProfile { ConfigsHash = run.Profile.ConfigsHash };
        (expected.Resources, expected.Fellows, expected.Family) =
            (RulesJson.Copy(run.Profile.Resources), RulesJson.Copy(run.Profile.Fellows), RulesJson.Copy(run.Profile.Family));
        expected.SpendResource(price.ResourceType, price.Price, run.Rules, command);
        run.Rules.RewardsApplier.ApplyRewards(expected, shown, command);

        run.Run(command);

        Assert.Empty(run.Log);
        Assert.Equal(expected.Resources.Resources, run.Profile.Resources.Resources);
    }

    /// <summary>Within four standard deviations.</summary>
    public static void AssertShare(float chance, int hits, int draws) =>
        Assert.InRange(hits, draws * chance - Spread(chance, draws), draws * chance + Spread(chance, draws));

    static double Spread(float chance, int draws) => 4 * Math.Sqrt(draws * chance * (1 - chance)) + 0.5;
}
