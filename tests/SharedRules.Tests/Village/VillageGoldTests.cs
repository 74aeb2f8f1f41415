namespace Velmorin.SharedRules.Tests;

public sealed class VillageGoldTests
{
    static readonly TimeSpan oneSecond = TimeSpan.FromSeconds(1);

    static DualRun Village(Action<VelmorinGameProfile>? prepare = null) => new DualRun(prepare).Give("gold", 60).Run(
        new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.FishFarm },
        new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore });

    static ulong Gold(DualRun run) => run.Profile.GetResourceCount("gold", run.Rules);

    [Fact]
    public void Every_second_pays_once()
    {
        var run = Village().Run(new ProduceGoldCommand());
        Assert.Equal(10UL, Gold(run));

        const string tooEarly = "[ProduceGold] Client time is too close to last gold production time: 2026-03-04 12:00:08 - 2026-03-04 12:00:00";
        run.Wait(8 * oneSecond).AssertRefused(new ProduceGoldCommand { Count = 10 }, tooEarly)
            .AssertRefused(new ProduceGoldCommand { Count = ulong.MaxValue }, tooEarly)
            .Wait(oneSecond).Run(new ProduceGoldCommand { Count = 10 })
            .AssertRefused(new ProduceGoldCommand { ClientUtcDateTime = "2026-03-04 12:00:01" }, "Client time is invalid");
        Assert.Equal(110UL, Gold(run));
    }

    [Fact]
    public void A_new_player_is_not_paid_for_a_thousand_years() =>
        Village().AssertRefused(new ProduceGoldCommand { Count = 30_000_000_000 }, "too close");

    [Theory]
    [InlineData("offerid", "09:00:05", 0)]
    [InlineData("offerid", "09:00:00", 3)] // more than three hours have to pass, and a report that fails is sent again
    [InlineData("campaign", "01:00:00", 0)]
    public async Task The_advertiser_hears_of_players_who_stay(string parameter, string joined, int reports)
    {
        var advertiser = new Advertiser();
        var rules = RulesHost.Create(TestContent.Sheets, analyticsService: advertiser);
        var player = DualRun.NewPlayer();
        (player.Profile.AccountCreatedTime, player.Profile.LastCommandTime) = ("2026-03-04 " + joined, "");
        player.Profile.QueryParams = new() { [parameter] = "7", ["source"] = "fair" };

        for (var second = 0; second < 6; second++)
        {
            await rules.CommandProcessor.ExecuteCommand(player, new ProduceGoldCommand { ClientUtcDateTime = $"2026-03-04 12:00:0{second}" });
        }

        Assert.Equal((reports, reports > 0), (advertiser.Reports, player.Profile.IsConvertedInfoSaved));
    }

    /// <summary>Hears the third report only.</summary>
    sealed class Advertiser : NoAnalytics
    {
        public int Reports { get; private set; }

        public override void SendOfferwallAsync(IReadOnlyDictionary<string, string> queryParams, Action<bool> onCompleted) =>
            onCompleted(++Reports == 3);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 90)]
    [InlineData(1_000_000, 28800)]
    public void An_absence_pays_up_to_its_limit(int away, ulong paid)
    {
        var run = Village().Run(new ProduceGoldCommand()).Wait(away * oneSecond).Run(new ApplyOfflineRewardsCommand(), new ApplyOfflineRewardsCommand())
            .AssertEqual();
        Assert.Equal(10 + paid * 10, Gold(run));
    }

    [Fact]
    public void A_month_without_the_game_pays_no_more_second_by_second()
    {
        var run = Village().Run(new ProduceGoldCommand()).Wait(TimeSpan.FromDays(30)).Run(new ProduceGoldCommand { Count = 2_592_000 }).AssertEqual();
        Assert.Equal(10 + 28800 * 10UL, Gold(run));
    }

    [Fact]
    public void Cards_make_the_limit_longer_until_they_end()
    {
        var now = new DateTime(2026, 3, 4, 12, 0, 0);
        var run = Village(player => player.MonthlyCards.MonthlyCards.AddRange(
        [
            new() { Type = "Monthly", EndDateTime = "2026-03-04 12:00:01" },
            new() { Type = "Annual", EndDateTime = "2026-03-04 12:00:00" },
        ]));
        var constants = run.Rules.Config<Constants>(run.Profile);
        Assert.Equal(constants.offline_reward_seconds + constants.monthly_card_offline_reward_bonus,
            GoldCalculator.GetOfflineRewardMaxTime(run.Profile, run.Rules, now));
    }

    [Fact]
    public void The_farm_can_be_tapped_once_a_second()
    {
        var run = Village();
        var tap = new CollectResourceFromFarmCommand();
        run.Run(tap).AssertRefused(tap, "enough time to collect").Wait(oneSecond).Run(new CollectResourceFromFarmCommand());
        Assert.Equal((10UL, 2UL), (Gold(run), run.Profile.Statistic.CollectResourceFromFarmTotal));
        new DualRun().AssertRefused(tap, "no building FishFarm");
    }

    [Fact]
    public void Ambassadors_earn_step_by_step_while_they_learn()
    {
        var run = new DualRun(player =>
        {
            player.Village.VillageEmbassySlots.Add(new() { Ids = [1], Progress = 2 });
            player.Village.Ambassadors.Add(new() { Id = 1, Rarity = Rarity.D, Earnings = 100 });
            player.Village.Ambassadors.Add(new() { Id = 2, Rarity = Rarity.D, Earnings = 1000 });
            player.Village.Buildings.Add(new() { VillageBuildingType = VillageBuildingType.RentalStore, level = 1, employeeCount = 1 });
            player.Resources.LastProducedGoldTime = "2026-03-04 11:59:58";
        }).Run(new ApplyOfflineRewardsCommand());
        // Grade D learns in five steps.
        Assert.Equal((1060UL, 1070UL), (run.Profile.Statistic.IncomeAmbassadors, run.Profile.Statistic.MaxIncome));
        Assert.Equal(2 * 1070UL, Gold(run));
    }

    [Fact]
    public void The_screens_explain_where_an_income_comes_from()
    {
        var run = Village();
        var (calculator, profile) = (run.Rules.GoldCalculator, run.Profile);
        var buffs = run.Rules.VillageBuildingBuffCalculator;
        buffs.RegisterBuff("cheer", (_, _) => 0.5m, StatBuffCalculationType.FinalMultiplier);

        Assert.Equal(15UL, calculator.GetIncomeValueByBuilding(VillageBuildingType.RentalStore, profile));
        Assert.Equal(0UL, calculator.GetIncomeValueByBuilding(VillageBuildingType.Market, profile));
        Assert.Equal(3UL, calculator.GetIncomeValueForFellow(2500, profile));
        var store = calculator.GetBuildingWrapper(profile, VillageBuildingType.RentalStore)!;
        Assert.Contains(("cheer", 0.5m), Listed());
        Assert.DoesNotContain(Listed(), buff => buff.BuffId == nameof(MonthlyCardCommandProcessor));
        profile.Profile.PlayerRank = 3;
        Assert.Contains(Listed(), buff => buff.BuffId == nameof(MonthlyCardCommandProcessor));

        List<(string BuffId, decimal Value)> Listed() =>
            calculator.GetBuildingIncomeBuffs(store, profile, StatBuffCalculationType.FinalMultiplier);
    }

    [Fact]
    public void Records_rise_and_their_changes_stay_within_32_bits()
    {
        var run = new DualRun(player => player.Village.Ambassadors.Add(new() { Earnings = 5_000_000_000 }));
        var calculator = run.Rules.GoldCalculator;
        var changes = calculator.UpdateAmbassadorsCache(run.Profile);
        Assert.Equal((true, int.MaxValue, int.MaxValue, 0, 5_000_000_000UL), (changes.ProfileDataHasChanged, changes.MaxIncomeChange,
            changes.MaxIncomeAmbassadorsChange, changes.MaxIncomeBuildingsChange, changes.NewMaxIncome));

        run.Profile.Village.Ambassadors[0].Earnings = 1;
        changes = calculator.UpdateAmbassadorsCache(run.Profile);
        Assert.Equal((true, 0, 5_000_000_000UL), (changes.ProfileDataHasChanged, changes.MaxIncomeChange, changes.NewMaxIncome));
        Assert.False(calculator.UpdateAmbassadorsCache(run.Profile).ProfileDataHasChanged);
    }

    [Theory]
    [InlineData("0", "0")]
    [InlineData("-5000", "-5000")]
    [InlineData("12.345", "12.35")]
    [InlineData("1000", "1000")]
    [InlineData("1001", "1K")]
    [InlineData("999999", "1000K")]
    [InlineData("1000000", "1000K")]
    [InlineData("2345678", "2.35M")]
    [InlineData("1234567890123", "1.23T")]
    [InlineData("5000000000000000", "5000T")]
    public void Short_numbers(string value, string text) =>
        Assert.Equal(text, GoldCalculator.GetResourceValueForUI(decimal.Parse(value, CultureInfo.InvariantCulture)));

    [Theory]
    [InlineData(3_000_000_000, 6_000_000_000, 0.5f)]
    [InlineData(9, 6, 1f)]
    [InlineData(1, 0, 1f)]
    [InlineData(0, 0, 0f)]
    public void Progress_bars(ulong first, ulong second, float ratio) => Assert.Equal(ratio, GoldCalculator.GetRatioForUI(first, second));
}
