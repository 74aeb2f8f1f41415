namespace Velmorin.SharedRules.Tests;

public sealed class MonthlyCardTests
{
    static MonthlyCardBuyLotCommand Buy(string type = "Monthly") => new() { Type = type };

    static MonthlyCardClaimLotCommand Claim() => new() { Type = "Monthly" };

    [Fact]
    public void A_card_pays_each_day_once_the_missed_ones_too()
    {
        var run = new DualRun(profile => profile.Statistic.IncomeAmbassadors = 2).Give("real", 9).AssertRefused(Buy("Weekly"), "").AssertRefused(Buy("Annual"), "");
        var (gems, gold) = (Count("gems"), Count("gold"));

        run.Run(Buy(), Claim()).AssertRefused(Claim(), "Can not claim Monthly card, count: 0");
        Assert.Equal("2026-04-03 12:00:00", run.Profile.MonthlyCards.Find("Monthly")!.EndDateTime);
        run.Wait(TimeSpan.FromDays(3));
        Assert.True(MonthlyCardCommandProcessor.HasAnyCardToClaim(run.Profile, RulesClock.TimeOfDay));
        run.Run(Claim());
        Assert.Equal((4UL, gems + 500 + 4 * 60, gold + 4 * 3600 * 2), (Count("real"), Count("gems"), Count("gold")));

        // The first claim after the end is the last.
        run.Wait(TimeSpan.FromDays(29)).Run(Claim()).Wait(TimeSpan.FromDays(1)).AssertRefused(Claim(), "Can not claim");
        Assert.Equal(gems + 500 + 33 * 60, Count("gems"));

        ulong Count(string id) => run.Profile.GetResourceCount(id, run.Rules);
    }

    [Theory]
    [InlineData("Monthly", 50UL)]
    [InlineData("Annual", 400UL)]
    public void A_card_counts_as_a_purchase(string type, ulong points)
    {
        var run = new DualRun().Give("real", 40).Run(Buy(type)).AssertEqual();

        Assert.Equal(points, run.Profile.GetResourceCount(ResourcesUtils.Vip, run.Rules));
    }

    [Fact]
    public void A_clock_that_is_set_back_pays_nothing()
    {
        var run = new DualRun().Give("real", 5).Run(new MonthlyCardBuyLotCommand { Type = "Monthly", ClientUtcDateTime = "2016-01-01 00:00:00" });

        Assert.Equal(1UL, MonthlyCardCommandProcessor.GetClaimRewardsCount(run.Profile, "Monthly", RulesClock.TimeOfDay));
        Assert.Equal(0UL, MonthlyCardCommandProcessor.GetClaimRewardsCount(run.Profile, "Monthly", new DateTime(2026, 2, 28)));
        run.Run(Claim()).Wait(TimeSpan.FromDays(-4)).AssertRefused(Claim(), "Client time is invalid");
    }

    [Fact]
    public void A_card_raises_the_income_as_soon_as_it_is_bought()
    {
        var run = new DualRun(profile => profile.Profile.PlayerRank = 3).Give("real", 5).Give("gold", 1000)
            .Run(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore });
        var before = GoldCalculator.GetTotalGoldIncomeValue(run.Profile);

        run.Run(Buy());

        Assert.True(GoldCalculator.GetTotalGoldIncomeValue(run.Profile) > before);
    }

    [Theory]
    [InlineData(3, 29, 2)]
    [InlineData(3, 30, 1)]
    [InlineData(2, 0, 0)]
    public void Running_cards_raise_the_income_once_their_page_is_open(int rank, int days, int share)
    {
        var run = new DualRun(profile => profile.Profile.PlayerRank = rank).Give("real", 45).Run(Buy(), Buy("Annual")).Wait(TimeSpan.FromDays(days));

        Assert.Equal(share, run.Rules.VillageBuildingBuffCalculator.FinalMultipliers[nameof(MonthlyCardCommandProcessor)](run.Profile, null!));
    }
}
