/*
 * Checks how the fellow tables are read and how they answer at their edges: levels between limit
 * breaks, rounding, conditions inside skill lists, empty sheets and missing levels. The player
 * owns nobody, since the tests need only the tables or fellows made on the spot. Where data is
 * missing, the result must stay usable and the gap must be logged, so those tests start a
 * RecordingLog before they ask.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FellowTablesTests
{
    readonly DualRun run = FellowSample.Player();

    FellowCommonDataProvider Common => run.Rules.Config<FellowCommonDataProvider>(run.Profile);

    /// <summary>
    /// A limit break counts as behind from its own level on, and the next one must be strictly
    /// higher: level 20 gives 20 and 40. Past either end the answer is null.
    /// </summary>
    [Theory]
    [InlineData(19, null, 20)]
    [InlineData(20, 20, 40)]
    [InlineData(59, 40, 60)]
    [InlineData(60, 60, null)]
    public void Limit_breaks_behind_and_ahead(int level, int? last, int? next) =>
        Assert.Equal((last, next), (Common.GetLimitBreak(level)?.Level, Common.GetNextLimitBreak(level)?.Level));

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 becomes 2 and then 2 * 10 = 20. Multiplying first
    /// would give 25. A negative result ends as 0.
    /// </summary>
    [Theory]
    [InlineData("2.5", 20)]
    [InlineData("3.5", 40)]
    [InlineData("2.51", 30)]
    [InlineData("0-7", 0)]
    public void The_power_of_one_point_of_aptitude_is_rounded_first(string formula, ulong power) =>
        Assert.Equal(power, new FellowCommonDataProvider { LevelAptitudePowerFunction = formula }.GetFellowPower(1, 10, new MathFunctions()));

    [Fact]
    public void Skills_have_conditions_of_their_own()
    {
        // The first entry is the skill itself, the others are additional effects. A condition
        // follows the colon and needs three parts, so "a;b" below is a format error.
        var operation = FellowOperationData.Read("op|eff1|eff2:a;1;b");
        Assert.Equal(("op", "eff1", "eff2:a;1;b"), (operation.SkillId, operation.AdditionalEffects[0].ToString(), operation.AdditionalEffects[1].ToString()));
        Assert.Null(operation.AdditionalEffects[0].BinaryUnlock);
        Assert.Empty(FellowOperationData.Read("op").AdditionalEffects);

        var fault = Assert.Throws<FormatException>(() => FellowUnlockableSkillData.ReadList("s0|s1:a;b"));
        Assert.Equal("Can't parse BinaryQuest, Invalid data format: a;b", fault.Message);
    }

    [Fact]
    public void A_fellow_without_stella_levels_has_the_one_that_brings_nothing() =>
        Assert.Equal([0], run.Rules.FellowModule.GetConfigData(run.Profile, "bob")!.StellaLevels.Keys);

    [Fact]
    public void An_empty_sheet_changes_nothing()
    {
        var bob = run.Rules.FellowModule.GetConfigData(run.Profile, "bob")!;
        // The first table holds a fellow beforehand, to show that an empty sheet doesn't clear it.
        IConfigDataProvider[] tables = [new FellowDataProvider { FellowDictionary = { ["a"] = bob } }, new FellowCommonDataProvider(), new FellowSkinsDataProvider()];
        using var log = RecordingLog.Start();

        Assert.All(tables, table => table.FillFromSheetData([], "x"));

        Assert.Single(((FellowDataProvider)tables[0]).FellowDictionary);
        Assert.Equal(tables.Select(table => $"[{table.GetType().Name}] FillFromSheetData: data == null || data.Count == 0"), log.Errors);
    }

    [Fact]
    public void What_the_sheets_forgot_is_logged()
    {
        using var log = RecordingLog.Start();
        Assert.Equal((0, 0UL), (Common.GetAwakenLevelPowerBaseMult(7), Common.GetAwakenLevelPowerAdd(7)));

        var dora = new FellowOwnedData { Id = "dora", StellaLevel = 3 };
        // dora's levels are 0, 1 and 3. The missing level 2 is logged and passed over, and the sum
        // goes on: 0.5 + 8 = 8.5.
        Assert.Equal(new BuffSum(0, 8.5m, 0), run.Rules.FellowModule.GetStellaPowerBuff(run.Profile, dora));
        Assert.Empty(run.Rules.FellowModule.GetStellaSkillUpgrades(run.Profile, dora));

        Assert.Equal(0UL, run.Rules.FellowModule.GetPower(run.Profile, new() { Id = "ghost" }));
        // Messages are compared in the order of the calls. The first appears twice because each of
        // the two awaken queries logs it.
        Assert.Equal(
        [
            "[FellowCommonDataProvider] GetAwakenLevel: Awaken level 7 not found",
            "[FellowCommonDataProvider] GetAwakenLevel: Awaken level 7 not found",
            "[FellowModule] GetStellaPowerBuff: No stella level data found for fellow dora at level 2.",
            "[FellowModule] GetStellaSkillUpgrades: Stella level data not found for level 2",
            "[FellowModule] GetPower: Couldn't find config entry for \"ghost\"!",
        ], log.Errors);
    }
}
