using static Velmorin.SharedRules.FamilyDateCommand;

namespace Velmorin.SharedRules.Tests;

public sealed class FamilyDateTests
{
    [Theory]
    [InlineData(DateType.Random)]
    [InlineData(DateType.Single)]
    [InlineData(DateType.Double)]
    public void A_date_brings_what_its_preview_says(DateType type)
    {
        var run = Rich(player => player.Profile.PlayerRank = 18);
        for (var i = 0; i < 1000; i++)
        {
            var before = RulesJson.Copy(run.Profile);
            var preview = run.Rules.FamilyModule.GetDateResult(run.Profile, "amara", type)!;
            Assert.Equal(before.ComputeHash(), run.Profile.ComputeHash());

            run.Run(new FamilyDateCommand { Id = "amara", Type = type });

            AssertBrought(before, run.Profile, [preview]);
        }

        run.AssertEqual();
    }

    [Fact]
    public void Many_dates_at_once_bring_what_their_preview_says()
    {
        var run = Rich(player => player.Profile.PlayerRank = 18);
        for (var i = 0; i < 1000; i++)
        {
            var count = (ulong)(i % 7 + 1);
            var before = RulesJson.Copy(run.Profile);
            var preview = run.Rules.FamilyModule.GetMultiDateResults(run.Profile, count);

            run.Run(new FamilyMultiDateCommand { Count = count });

            Assert.Equal((int)count, preview.Count);
            AssertBrought(before, run.Profile, preview);
            Assert.Equal(count, before.Resources.Resources["date_energy"] - run.Profile.Resources.Resources["date_energy"]);
        }

        run.AssertEqual();
    }

    [Fact]
    public void The_partner_is_drawn_first_then_the_date_then_the_ambassadors()
    {
        for (var seed = 1; seed <= 100; seed++)
        {
            var run = Rich(player => (player.RandomSeed, player.Profile.PlayerRank, player.Profile.Version) = (seed, 18, "1.0.62"));
            var random = new DeterministicRandom(seed);
            var partner = random.Next(0, 2) == 0 ? "amara" : "rafe";
            string[] dates = partner == "amara" ? ["walk", "tea"] : ["sail"];
            var date = dates[random.Next(0, dates.Length)];
            var ambassadors = random.Next(0, 100) <= 10 ? 2 : 1;

            var drawn = run.Rules.FamilyModule.GetDateResult(run.Profile, "", DateType.Random)!;

            Assert.Equal((partner, date, ambassadors), (drawn.FamilyId, drawn.DateId, drawn.AmbassadorCount));
        }
    }

    [Fact]
    public void Partners_are_planned_first_then_those_met_in_town_then_anybody()
    {
        var run = Rich(player => player.Family.NextDateFamilyId = "rafe");

        // The game's first two dates are with amara; a date with anybody forgets who was met.
        Assert.Equal(["amara", "amara"], Partners(run, 2));
        var met = Rich(player =>
        {
            player.Family.NextDateFamilyId = "rafe";
            player.Statistic.FamilyDatesTotal["amara"] = new() { ["walk"] = 2 };
        });
        Assert.Equal("rafe", Partners(met, 1).Single());
        Assert.Equal("", met.Profile.Family.NextDateFamilyId);
        Assert.Equal(["amara", "rafe"], Partners(met, 30).Distinct().Order());
    }

    [Fact]
    public void Whoever_was_met_but_has_no_time_keeps_nobody_else_from_a_date()
    {
        foreach (var nobody in new[] { "bram", "stranger" })
        {
            var run = Rich(player => (player.Family.NextDateFamilyId, player.Profile.Version) = (nobody, "1.0.62"));

            run.Run(new FamilyDateCommand(), new FamilyMultiDateCommand { Count = 5 }).AssertEqual();

            Assert.Equal((6UL, "", 9994UL), (Dates(run.Profile), run.Profile.Family.NextDateFamilyId, run.Count("date_energy")));
        }
    }

    [Fact]
    public void Every_date_is_had_once_before_one_comes_again()
    {
        var run = Rich(player => player.Statistic.FamilyGiftTotal["amara"] = 1, "amara");

        run.Run(new FamilyMultiDateCommand { Count = 3 });
        Assert.Equal([1UL, 1, 1], run.Profile.Statistic.FamilyDatesTotal["amara"].Values.ToArray());
        run.Run(new FamilyDateCommand { Id = "amara", Type = DateType.Double }).AssertEqual();
        Assert.Equal(4UL, Dates(run.Profile));
    }

    [Fact]
    public void Ambassadors_need_a_free_slot()
    {
        // At rank 6 three slots are open, and one is taken.
        var run = Rich(player =>
        {
            player.Profile.PlayerRank = 6;
            player.Village.VillageEmbassySlots = [new() { SlotId = 0, Ids = [1] }, new() { SlotId = 1 }];
        });
        var module = run.Rules.FamilyModule;

        Assert.Equal([true, true, false], module.GetMultiDateResults(run.Profile, 3).Select(date => date.AmbassadorCount > 0));
        Assert.Equal((true, false), (module.HasAvailableAmbassadorSlot(run.Profile, 1), module.HasAvailableAmbassadorSlot(run.Profile, 2)));
        Assert.Equal(0, module.GetDateResult(Rich().Profile, "rafe", DateType.Double)!.AmbassadorCount);
        Assert.Equal(2, module.GetDateResult(run.Profile, "rafe", DateType.Double)!.AmbassadorCount);
    }

    [Fact]
    public void Some_dates_bring_people_with_names()
    {
        var run = Rich(player =>
        {
            player.Profile.PlayerRank = 18;
            player.Statistic.FamilyDatesTotal["amara"] = new() { ["walk"] = 1, ["tea"] = 1 };
        }, "amara");

        var dates = run.Rules.FamilyModule.GetMultiDateResults(run.Profile, 5);

        Assert.Equal(3, dates.First(date => date.DateId == "walk").AmbassadorCount);
        Assert.All(dates.Where(date => date.DateId == "walk").Skip(1), date => Assert.InRange(date.AmbassadorCount, 1, 2));
        Assert.All(dates, date => Assert.Equal(date.DateId == "tea" ? 31UL : 21, date.BlessingPoints));
    }

    [Fact]
    public void A_single_date_grows_dearer_until_monday()
    {
        // The player's clock starts on a Wednesday at noon.
        var run = Rich();
        ulong[] Prices(int dates) => [.. Enumerable.Range(0, dates).Select(_ =>
        {
            var before = run.Count("gems");
            run.Run(new FamilyDateCommand { Id = "amara", Type = DateType.Single });
            return before - run.Count("gems");
        })];

        Assert.Equal([67UL, 82, 120, 130], Prices(4));
        run.Wait(new TimeSpan(4, 11, 59, 0));
        Assert.Equal([140UL], Prices(1));
        run.Wait(TimeSpan.FromMinutes(1));
        Assert.Equal([67UL, 82], Prices(2));
        Assert.Equal(2, run.AssertEqual().Profile.Family.SingleDatesThisWeek);
    }

    [Theory]
    [InlineData("amara", DateType.Single, "Not enough resource gems to go on a single date (0/67).")]
    [InlineData("amara", DateType.Double, "Not enough resource family_trip_ticket_resource to go on a double date.")]
    [InlineData("", DateType.Random, "Not enough date energy to go on a random date.")]
    [InlineData("nobody", DateType.Single, "No owned data for \"nobody\" in profile!")]
    [InlineData("bram", DateType.Double, "No date for \"bram\".")]
    public void A_refused_date_costs_nothing_but_its_luck(string id, DateType type, string reason)
    {
        var run = FamilySample.Player("amara", "bram");
        var before = RulesJson.Copy(run.Profile);

        run.Run(new FamilyDateCommand { Id = id, Type = type }).AssertEqual();

        Assert.Contains(run.Log, line => line.Contains(reason));
        before.RandomSeed++;
        Assert.Equal(RulesJson.Write(before), RulesJson.Write(run.Profile));
    }

    [Fact]
    public void Dates_that_can_t_be()
    {
        Rich().AssertRefused(new FamilyDateCommand { Id = "amara", Type = (DateType)7 }, "Unknown type of date 7.");
        Rich().AssertRefused(new FamilyMultiDateCommand { Count = ulong.MaxValue },
            "Not enough date energy for requested date count 10000/18446744073709551615");
        Rich().AssertRefused(new FamilyMultiDateCommand { Count = 101 }, "Too many dates at once: 101");
        var alone = Rich(_ => { }, "bram").Run(new FamilyMultiDateCommand { Count = 9 }).AssertEqual();
        Assert.Equal(10000UL, alone.Count("date_energy"));
    }

    static DualRun Rich(params string[] members) => Rich(_ => { }, members);

    static DualRun Rich(Action<VelmorinGameProfile> prepare, params string[] members) =>
        FamilySample.Player(prepare, members.Length > 0 ? members : ["amara", "rafe", "bram"])
            .Give("date_energy", 10_000).Give("gems", 100_000_000).Give("family_trip_ticket_resource", 10_000);

    static string[] Partners(DualRun run, int dates) => [.. Enumerable.Range(0, dates).Select(_ =>
    {
        var date = new FamilyDateCommand();
        run.Run(date);
        return date.Id;
    })];

    static ulong Dates(VelmorinGameProfile player) =>
        (ulong)player.Statistic.FamilyDatesTotal.Values.SelectMany(dates => dates.Values).Sum(count => (decimal)count);

    /// <summary>The player's counts have grown by exactly these dates.</summary>
    static void AssertBrought(VelmorinGameProfile before, VelmorinGameProfile after, List<DateResult> dates)
    {
        foreach (var date in dates)
        {
            var totals = before.Statistic.FamilyDatesTotal.GetOrNew(date.FamilyId);
            totals[date.DateId] = totals.GetValueOrDefault(date.DateId) + 1;
            var points = "blessing_point_" + date.FamilyId;
            before.Resources.Resources[points] = before.Resources.Resources.GetValueOrDefault(points) + date.BlessingPoints;
        }

        Assert.Equal(RulesJson.Write(before.Statistic.FamilyDatesTotal), RulesJson.Write(after.Statistic.FamilyDatesTotal));
        Assert.All(dates, date => Assert.Equal(before.Resources.Resources["blessing_point_" + date.FamilyId],
            after.Resources.Resources["blessing_point_" + date.FamilyId]));
        Assert.Equal(before.RandomSeed + 1, after.RandomSeed);
    }
}
