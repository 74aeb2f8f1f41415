/*
 * Checks the questions that FellowModule answers about a profile without running a command: text
 * keys, rarity, sets, exchange, info pages, random draws, building buffs and skill levels. Most
 * tests start from the same two owned fellows, ann and cid, change the profile directly where a
 * case needs it, and ask the module again. Expected numbers come from the tables in FellowSample,
 * so a changed cell there shows up here.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FellowQueriesTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so changes to this profile never reach
    /// another test. ann is at her awaken_max_level of 2.
    /// </summary>
    readonly DualRun run = FellowSample.Player(new() { Id = "ann", Level = 1, StellaLevel = 2, AwakenLevel = 2 }, new() { Id = "cid", AwakenLevel = 1 });

    FellowModule Fellows => run.Rules.FellowModule;

    [Fact]
    public void Texts()
    {
        // The id is put into lower case for the key, and no profile or table is passed in.
        Assert.Equal("#fellow_id_fox_01_title", FellowModule.GetFellowLocalization("Fox_01", FellowLocalization.Title));
        Assert.Equal("#set_id_crew_name", FellowModule.GetSetLocalization("Crew"));
    }

    /// <summary>
    /// An unknown or empty id gives N, and dora, who isn't owned, has the rarity of her table row.
    /// ann at awaken level 2 counts as SRp instead of SR, and her id is found in any case.
    /// </summary>
    [Theory]
    [InlineData("", FellowRarity.N)]
    [InlineData("nobody", FellowRarity.N)]
    [InlineData("dora", FellowRarity.R)]
    [InlineData("ANN", FellowRarity.SRp)]
    public void Rarity_of_whoever(string id, FellowRarity rarity) => Assert.Equal(rarity, Fellows.GetCurrentRarity(id, run.Profile));

    [Fact]
    public void Sets_exchange_and_pages()
    {
        // The tables write this set as "crew" for ann and "Crew" for bob, so matching must ignore
        // case. bob is listed though the player doesn't own him.
        Assert.Equal(["ann", "bob"], Fellows.GetSetFellows(run.Profile, "CREW").Select(fellow => fellow.Id));

        Assert.True(Fellows.CanBeExchanged("bob", run.Profile));
        Assert.False(Fellows.CanBeExchanged("dora", run.Profile));
        // Owning a fellow ends the exchange: the same question about bob was true two lines
        // before.
        run.Profile.AddFellow(new() { Id = "bob" });
        Assert.False(Fellows.CanBeExchanged("bob", run.Profile));

        Assert.True(Fellows.IsInfoWindowPageUnlocked(FellowInfoPageType.Skins, run.Profile, null, out _));
        Assert.True(Fellows.IsInfoWindowPageUnlocked(FellowInfoPageType.Bio, run.Profile, null, out var none));
        Assert.False(Fellows.IsInfoWindowPageUnlocked(FellowInfoPageType.Stella, run.Profile, null, out var reason));
        // An open page leaves the reason empty, a locked one must give some text.
        Assert.Equal(("", false), (none, reason.Length == 0));

        // One of two conditions is enough, and nothing is left to say about the other.
        Assert.True(Fellows.IsInfoWindowPageUnlocked(FellowInfoPageType.Awaken, run.Profile, null, out var other));
        Assert.Equal("", other);
    }

    [Theory]
    [InlineData("randomfellow_brave", 4, 4)]
    [InlineData("random_nothing", 5, 0)] // "no" is the name of no temperament
    [InlineData("diligent", 5, 0)]
    public void Random_fellows_of_a_temperament(string exchangeId, ulong count, int drawn)
    {
        run.Profile.RandomSeed = 12;

        // Four draws from two Brave fellows must repeat somebody. Diligent gives none, as both
        // owned fellows are Brave.
        var ids = FellowModule.GetFellowsThisCoreType(run.Profile, ["x", exchangeId], count, Fellows);

        Assert.Equal(drawn, ids.Count);
        Assert.All(ids, id => Assert.Contains(id, new[] { "ann", "cid" }));
        // The same ids come back without "x", so other entries don't affect the draw, and the seed
        // stays at 12, so asking twice gives the same fellows.
        Assert.Equal(ids, FellowModule.GetFellowsThisCoreType(run.Profile, [exchangeId], count, Fellows));
        Assert.Equal(12, run.Profile.RandomSeed);
    }

    [Fact]
    public void Fellows_raise_the_building_they_work_in()
    {
        run.Profile.Statistic.FellowPower = 12_000;
        Assert.Equal((0m, 12m), Buffs(CoreType.Brave));
        // ann's skill "work" counts even at level 0: 0.1 + 0.1 * 0 = 0.1. cid has no operation
        // data and "nobody" isn't known, so neither adds anything. The 12 is FellowPower / 1000
        // and needs no workers.
        Assert.Equal((0.1m, 12m), Buffs(CoreType.Brave, "ann", "cid", "nobody"));
        Assert.Equal((0m, 12m), Buffs(CoreType.Diligent, "ann"));

        run.Fellow().Level = 30;
        run.Fellow().Skills.Add(new() { Id = "work", UpgradeLevel = 2 });
        // "work" at level 2 gives 0.1 + 0.1 * 2 = 0.3, and "work_more", open from ann's level 30,
        // adds 0.5.
        Assert.Equal((0.8m, 12m), Buffs(CoreType.Brave, "ann"));

        // Awakened fellows raise the limit of all buildings, wherever they work.
        Assert.Equal(4m, Fellows.FellowBuildingLevelLimitAdditionBuff(run.Profile, new VillageBuildingConfigData()));

        (decimal, decimal) Buffs(CoreType type, params string[] workers)
        {
            GoldCalculator.BuildingWrapper building = new(new() { fellows = [.. workers] }, new() { buildingCoreType = type });
            return (Fellows.FellowBuildingIncomeBaseMultiplierBuff(run.Profile, building), Fellows.FellowBuildingBaseValueIncomeAdditionBuff(run.Profile, building));
        }
    }

    [Fact]
    public void Skill_levels_and_locks()
    {
        Assert.Equal((1, 2, 1, 0), (
            Fellows.GetSkillLevel(run.Profile, "team", FellowSkillCategory.Aptitude, run.Fellow()),
            Fellows.GetSkillLevel(run.Profile, "wake", FellowSkillCategory.AwakenEffect, run.Fellow()),
            Fellows.GetSkillLevel(run.Profile, "star", FellowSkillCategory.Stella, run.Fellow()),
            Fellows.GetSkillLevel(run.Profile, "nothing", FellowSkillCategory.Aptitude, run.Fellow())));
        // "team" is an aptitude skill, so asking for it as an operation skill gives false. "pride"
        // is in the right category but waits for ann's level 30.
        Assert.Equal((true, true, true, false, false), (
            IsUnlocked("wake", FellowSkillCategory.AwakenEffect), IsUnlocked("star", FellowSkillCategory.Stella),
            IsUnlocked("work", FellowSkillCategory.Operation), IsUnlocked("team", FellowSkillCategory.Operation),
            IsUnlocked("pride", FellowSkillCategory.Aptitude)));

        bool IsUnlocked(string skillId, FellowSkillCategory category) =>
            Fellows.IsSkillUnlocked(skillId, run.Fellow(), category, run.Profile, out _);
    }
}
