namespace Velmorin.SharedRules.Tests;

public sealed class GachaTests
{
    const string Fountain = GachaUtils.FountainOfWishes;

    [Fact]
    public void A_ten_draw_gives_exactly_what_was_shown_before()
    {
        var run = new DualRun().Give("wish_coin", 20).Run(new GachaCommand { Id = Fountain, Count = 2 });
        var gacha = run.Rules.Config<GachaConfigProvider>(run.Profile).gachas[Fountain];
        var (before, seed) = (RulesJson.Copy(run.Profile.Resources).Resources, run.Profile.RandomSeed);

        var shown = GachaCommandProcessor.GetGachaRewards(run.Profile, gacha, 10);
        run.Run(new GachaCommand { Id = Fountain, Count = 10 }).AssertEqual();

        Assert.True(shown.IsEqual([gacha.first_rewards_json[2], .. GachaCommandProcessor.InnerGetGachaRewardsViaWeights(gacha, seed, 9)]));
        var gained = run.Profile.Resources.Resources.Where(now => now.Value > before.GetValueOrDefault(now.Key))
            .Select(now => $"resource,{now.Key},{now.Value - before.GetValueOrDefault(now.Key)}");
        Assert.Equal(RewardBase.CombineRewards(shown).Select(reward => $"{reward}").Append($"resource,{gacha.PriceGuaranteedResourceId},10").Order(), gained.Order());
        Assert.Equal((9UL, 12, seed + 1), (run.Profile.GetResourceCount("wish_coin", run.Rules), run.Profile.Statistic.GachaStatistic[Fountain], run.Profile.RandomSeed));
    }

    [Theory]
    [InlineData(0, "No price for 0 draws")]
    [InlineData(-1, "No price for -1 draws")]
    [InlineData(int.MaxValue, "No price")]
    [InlineData(10, "Not enough wish_coin to summon gacha:[fountain_of_wishes]!")]
    public void A_draw_that_is_not_paid_leaves_the_seed_alone(int count, string reason)
    {
        var run = new DualRun().Give("wish_coin", 8).AssertRefused(new GachaCommand { Id = Fountain, Count = count }, reason);

        Assert.False(GachaUtils.HasResourcesToGacha(count, run.Profile, Fountain, run.Rules));
        Assert.True(GachaUtils.HasResourcesToGacha(8, run.Profile, Fountain, run.Rules));
        Assert.False(GachaUtils.HasResourcesToGacha(1, run.Profile, "no_such_gacha", run.Rules));
    }

    [Fact]
    public void Each_number_wins_the_line_that_it_falls_on()
    {
        var gacha = Read("1:100,10:900", """
            {"items":[{"reward_id":"late","chance":60},{"reward_type":"a,a","reward_id":"one,two","reward_value":"1,1","chance":0.125},{"chance":30}]}
            """);
        var random = new DeterministicRandom(7);
        var expected = Enumerable.Range(0, 5000).SelectMany(IEnumerable<string> (_) => random.Next(0, 10_001) switch
        {
            <= 12 => ["one", "two"],
            <= 3012 => ["gems"],
            <= 9012 => ["late"],
            _ => [],
        });

        Assert.Equal(expected, GachaCommandProcessor.InnerGetGachaRewardsViaWeights(gacha, 7, 5000).Select(reward => reward.RewardId));
        Assert.Equal((900UL, 300UL), (gacha.GetPrice(10), gacha.GetPrice(3)));
        Assert.Null(Read("10:900", "{}").GetPrice(3));
    }

    [Theory]
    [InlineData("100", "{}", "\":\" is missing")]
    [InlineData("1:1", """{"items":[{"reward_id":"a,b"}]}""", "rewardTypes.Length != rewardIds.Length")]
    public void A_faulty_row_is_named(string prices, string rewards, string fault) =>
        Assert.Matches($@"^Error while parsing gacha config ROW id:\[box\], .*{fault}", Assert.Throws<SheetException>(() => Read(prices, rewards)).Message);

    [Fact]
    public void Draws_are_exchanged_for_the_guaranteed_reward()
    {
        var run = new DualRun().Give(Fountain + "_guaranteed_resource", 160)
            .AssertRefused(new GachaApplyGuaranteedRewardCommand { Id = Fountain, Count = 4 }, "")
            .AssertRefused(new GachaApplyGuaranteedRewardCommand { Id = Fountain, Count = 1UL << 63 }, "")
            .AssertRefused(new GachaApplyGuaranteedRewardCommand { Id = "wish_box" }, "gacha.guaranteed_reward is empty for gacha:[wish_box]!")
            .Run(new GachaApplyGuaranteedRewardCommand { Id = Fountain, Count = 3 }).AssertEqual();

        Assert.Equal(30UL, run.Profile.GetResourceCount("guild_ticket", run.Rules));
        Assert.Equal(10UL, run.Profile.GetResourceCount(Fountain + "_guaranteed_resource", run.Rules));
    }

    static GachaConfigData Read(string prices, string rewards)
    {
        var table = new GachaConfigProvider();
        table.FillFromSheetData(TestContent.Table("Gacha",
            "id|price_resource_type|price_resource_value|rewards_json|guaranteed_reward|guaranteed_reward_price|first_rewards_json",
            ["box", "gems", prices, rewards, "", "", ""]).Rows, "");
        return table.gachas["box"];
    }
}
