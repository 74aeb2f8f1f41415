/*
 * Pins down how a fellow's aptitude and power are reckoned, in numbers that can be followed by
 * hand. Aptitude gathers what limit breaks, skills, stella levels and skins add; multiplied by the
 * level it gives the base power, to which the power bonuses are applied. Several tests watch bob
 * beside ann, because some of her skills help everybody and others only herself. The later tests
 * follow the power into the profile's statistics and the leaderboards, where the current value may
 * fall but the record stays.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FellowPowerTests
{
    /// <summary>
    /// The rows rule out other ways of rounding: cutting down would give 135 for 135.5, and
    /// rounding halves up would give 135 for 134.5.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 135)]
    [InlineData(1, 0, 136)] // 135.5
    [InlineData(1, -1, 134)] // 134.5
    [InlineData(3, 0, 144)] // 143.5
    public void Halves_go_to_the_even_number(int stellaLevel, int fixedPower, ulong power)
    {
        var run = FellowSample.Player(new FellowOwnedData
        {
            Id = "dora",
            Level = 1,
            LastLimitBreakLevel = 39,
            StellaLevel = stellaLevel,
            FixedPowerBonus = { ["Resources"] = fixedPower },
        });

        // Aptitude stays at 135 in these rows, so the stella level and the fixed bonus act on
        // power alone.
        Assert.Equal((135, 100, power), (run.Aptitude("dora"), run.Rules.FellowModule.GetBaseAptitude(run.Profile, run.Fellow("dora")), run.Power("dora")));
    }

    [Fact]
    public void Skills_help_their_owner_or_everybody()
    {
        var run = FellowSample.Player(
            new() { Id = "ann", Skills = [new() { Id = "team", UpgradeLevel = 3 }] }, new() { Id = "cid" }, new() { Id = "dora" }, new() { Id = "bob" });

        // The 60 of bob is his own 50 and the 10 that ann's team skill gives to everybody.
        Assert.Equal((110, 60, 125, 60), (run.Aptitude("ann"), run.Aptitude("cid"), run.Aptitude("dora"), run.Aptitude("bob")));
        // The order of the sources is part of the check, and a source that adds nothing is listed
        // with 0.
        Assert.Equal([("LimitBreak", 0m), ("Skills", 10), ("Stella", 0), ("Family", 0)],
            run.Rules.FellowModule.GetAptitudeBuffValues(run.Profile, run.Fellow("bob"), StatBuffCalculationType.Addition).Take(4));
    }

    [Theory]
    [InlineData(0, 102, 52)]
    [InlineData(1, 113, 52)]
    [InlineData(2, 113, 55)]
    [InlineData(3, 113, 58)]
    public void A_stella_level_s_skills_come_one_level_later(int stellaLevel, int ann, int bob)
    {
        // Stella level 1 helps ann alone, from 102 to 113. Levels 2 and 3 leave her there and
        // bring bob from 52 to 55 and 58.
        var run = FellowSample.Player(new() { Id = "ann", StellaLevel = stellaLevel }, new() { Id = "bob" });

        Assert.Equal((ann, bob), (run.Aptitude("ann"), run.Aptitude("bob")));
    }

    [Fact]
    public void Awakening_and_skills_with_conditions()
    {
        // At level 30 the skin that opens by itself adds 1 to ann's usual 102, and 103 * 30 is the
        // base power of 3090.
        var run = FellowSample.Player(new FellowOwnedData { Id = "ann", Level = 30, AwakenLevel = 1 });

        // Aptitude 103; (3090 * 1.25 + 250 + 100) * 1.1 = 4633.75
        Assert.Equal((3090UL, 4634UL), (run.Rules.FellowModule.GetBasePower(run.Profile, run.Fellow()), run.Power("ann")));
    }

    /// <summary>
    /// Without skins ann has 102 and bob 52. The 10 and 20 go to ann alone, and the last summand
    /// reaches both. Skin level 2 changes nothing; level 3 brings 20 for ann and 1 more for both.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 102 + 10 + 1, 53)]
    [InlineData(1, 2, 102 + 10 + 1, 53)]
    [InlineData(1, 3, 102 + 10 + 20 + 2, 54)]
    [InlineData(10, 3, 102 + 10 + 20 + 3, 55)] // another skin opens by itself
    [InlineData(10, 0, 102 + 1, 53)]
    public void Skins_bring_skills_and_effects_whether_worn_or_not(int level, int skinLevel, int ann, int bob)
    {
        var run = FellowSample.Player(new() { Id = "ann", Level = level }, new() { Id = "bob" });
        // No skin is put on here, so the record alone brings the gains. With skinLevel 0 there is
        // no record.
        if (skinLevel > 0) run.Profile.Fellows.OwnedSkins = new() { ["ann"] = new() { ["gala"] = new() { Level = skinLevel } } };
        Assert.Equal((ann, bob), (run.Aptitude("ann"), run.Aptitude("bob")));
    }

    [Fact]
    public void In_a_deck_only_its_fellows_help_each_other()
    {
        var run = FellowSample.Player(new() { Id = "ann" }, new() { Id = "bob" }, new() { Id = "cid" });

        // In a deck with cid, ann gains half of the 100 passed in; with bob she gains nothing. In
        // the last case bob is not in the deck himself and keeps his 100.
        Assert.Equal((150, 100, 100), (InDeck("ann", "ann", "cid"), InDeck("ann", "ann", "bob"), InDeck("bob", "ann", "cid")));

        decimal InDeck(string fellow, params string[] deck) => run.Rules.PvPPowerBuffCalculator.Evaluate(run.Profile,
            new(run.Fellow(fellow), new() { Fellows = [.. deck] }), 100);
    }

    [Fact]
    public void Granted_power_adds_up_and_the_record_stays()
    {
        var run = FellowSample.Player(new FellowOwnedData { Id = "bob", Level = 1 });
        Give("bob", "Roaming", 5);
        Give("bob", "Roaming", 7);
        Give("bob", "Resources", 3);
        Give("bob", "Weather", 1000);
        // His own 50 with 5 + 7 from Roaming and 3 from Resources make 65. Weather is not among
        // the features that count, so its 1000 changes nothing.
        Assert.Equal((65UL, 65UL), (run.Profile.Statistic.FellowPower, run.Profile.Statistic.MaxFellowPower));

        // Resources falls to 3 - 10 = -7, and 50 + 12 - 7 = 55. A bonus may go below zero, while
        // the maximum keeps its 65.
        Give("bob", "Resources", -10);
        Assert.Equal((55UL, 65UL), (run.Profile.Statistic.FellowPower, run.Profile.Statistic.MaxFellowPower));

        using var log = RecordingLog.Start();
        Give("Bob", "Roaming", 1);
        Assert.Equal("[FellowModule] GiveFixedPowerToFellow: No owned data for \"Bob\" in profile!", Assert.Single(log.Errors));

        // A missing collection counts as no fellows: the total becomes 0 and nothing is thrown.
        run.Profile.Fellows.Collection = null;
        run.Rules.FellowModule.CheckFellowPower(run.Profile, new FellowLevelUpCommand());
        Assert.Equal(0UL, run.Profile.Statistic.FellowPower);

        void Give(string id, string feature, int power) =>
            run.Rules.FellowModule.GiveFixedPowerToFellow(run.Profile, id, feature, power, new FellowLevelUpCommand());
    }

    /// <summary>
    /// The same check of fellow power also reports income, but only from version 1.0.77 on.
    /// </summary>
    [Theory]
    [InlineData("1.0.76", 0)]
    [InlineData("1.0.77", 1)]
    public void Leaderboards_count_records(string version, int incomeReports)
    {
        var boards = new RatingBoards("custom:fellow_power", "custom:MaxIncome");
        var run = new DualRun(player =>
        {
            player.Profile.Version = version;
            player.Fellows.Collection = [new() { Id = "tamsin", Level = 1 }];
            player.Statistic.MaxFellowPower = 100;
            player.Village.Buildings = [new() { VillageBuildingType = VillageBuildingType.RentalStore, level = 1, employeeCount = 5 }];
            boards.Open(player);
        }, boards.Stores, boards.Content);

        run.Rules.FellowModule.CheckFellowPower(run.Profile, new FellowLevelUpCommand());

        var power = (int)run.Profile.Statistic.FellowPower;
        // The old record is 100 and the board receives the gain over it, not the new total, so the
        // power has to be above 100 for a report.
        Assert.True(power > 100);
        Assert.Equal(("custom:fellow_power", power - 100), boards.Reports[0]);
        Assert.Equal(incomeReports, boards.Reports.Count(report => report.Rating == "custom:MaxIncome"));
    }

    [Fact]
    public void Nothing_is_remembered_after_a_change()
    {
        var run = FellowSample.Player(new() { Id = "ann", Level = 1 }, new() { Id = "bob", Level = 1 });
        var before = run.Rules.FellowModule.GetTotalFellowPower(run.Profile);

        run.Fellow("ann").Skills.Add(new() { Id = "team", UpgradeLevel = 1 });

        // At level 1 power equals aptitude, so the total is 102 + 52 = 154. The bought level of
        // the team skill gives 2 to both, which makes 158. The record was changed without a
        // command, so a remembered total would still be 154.
        Assert.Equal((154m, 158m), (before, run.Rules.FellowModule.GetTotalFellowPower(run.Profile)));
    }
}
