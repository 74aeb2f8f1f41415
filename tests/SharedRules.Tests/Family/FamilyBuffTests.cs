namespace Velmorin.SharedRules.Tests;

public sealed class FamilyBuffTests
{
    static readonly FellowOwnedData ownedTamsin = new() { Id = "tamsin" }, ownedKofi = new() { Id = "kofi" };

    [Fact]
    public void Blessings_reach_the_fellows_whom_the_member_blesses()
    {
        var run = FamilySample.Player("amara", "rafe");
        Assert.Equal((0.1m, 0m), (Power(run, ownedTamsin), Power(run, ownedKofi)));

        // A friend of amara's is blessed too; levels count up to the maximum.
        run.Member().Bond = FamilyBond.Friendly;
        run.Member().BlessingSkills["bless"] = new() { UpgradeLevel = 9 };
        Assert.Equal((0.6m, 0.6m), (Power(run, ownedTamsin), Power(run, ownedKofi)));

        static decimal Power(DualRun run, FellowOwnedData fellow) => run.Rules.FamilyModule.FellowPowerBaseMultBuff(run.Profile, fellow);
    }

    [Theory]
    [InlineData(FamilyBond.Acquainted, 0)]
    [InlineData(FamilyBond.AffectionatePlus, 0.05)]
    [InlineData(FamilyBond.ForeverPlusPlus, 0.1)] // above the skill's maximum of 1
    public void A_bond_raises_the_member_s_own_skill(FamilyBond bond, double value)
    {
        var run = FamilySample.Player(player => player.Family.Collection![0].Bond = bond, "amara");
        Assert.Equal(value.ToDecimal(), run.Rules.FamilyModule.FellowPowerFinalMultBuff(run.Profile, ownedKofi));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 14, 0)]
    [InlineData(3, 21, 0)]
    public void Stella_levels_give_their_skills_when_they_are_passed(int stellaLevel, int tamsin, int kofi)
    {
        var run = FamilySample.Player(player => player.Family.Collection![0].StellaLevel = stellaLevel, "amara");
        Assert.Equal((tamsin, kofi), (run.Rules.FamilyModule.FellowAptitudeAddBuff(run.Profile, ownedTamsin),
            run.Rules.FamilyModule.FellowAptitudeAddBuff(run.Profile, ownedKofi)));
    }

    [Fact]
    public void Skins_help_fellows_by_effects_and_skills_while_they_are_shown()
    {
        // rafe's skin is unlocked but hidden: it does nothing.
        var run = FamilySample.Player(player =>
        {
            player.Family.OwnedSkins = new() { ["amara"] = new() { ["festive"] = new() { Level = 4 } } };
            player.Family.Collection![0].Skills = [new() { Id = "k1", UpgradeLevel = 2 }];
        }, "amara", "rafe");

        Assert.Equal((10m, 3m), (run.Rules.FamilyModule.FellowPowerAddBuff(run.Profile, ownedKofi), run.Rules.FamilyModule.FellowAptitudeAddBuff(run.Profile, ownedKofi)));
    }

    [Theory]
    [InlineData("1.0.71", 45)]
    [InlineData("1.0.72", 52)]
    public void Intimacy_comes_from_gifts_skins_and_walks(string version, ulong intimacy)
    {
        var run = FamilySample.Player(player =>
        {
            player.Profile.Version = version;
            player.Family.Collection![0].FixedIntimacyBonus = new() { ["Gifts"] = 5, ["Roaming"] = 7 };
            player.Family.Collection[0].FixedBlessingPowerBonus = new() { ["Gifts"] = 4, ["Roaming"] = 7 };
            player.Family.OwnedSkins = new() { ["amara"] = new() { ["festive"] = new() { Level = 4 }, ["gone"] = new() { Level = 1 } } };
        }, "amara", "rafe");
        var module = run.Rules.FamilyModule;

        Assert.Equal((intimacy, 40UL), (module.GetIntimacy(run.Profile, run.Member()), module.GetBlessingPower(run.Profile, run.Member())));
        Assert.Equal((intimacy + 10m, 50m), (module.GetTotalIntimacy(run.Profile), module.GetTotalBlessingPower(run.Profile)));
    }

    [Fact]
    public void A_craft_counts_once_for_each_level_that_somebody_has()
    {
        var run = FamilySample.Player(player =>
        {
            foreach (var (member, levels) in player.Family.Collection!.Zip([2, 2, 0]))
            {
                member.BuildingSkills["weave"] = new() { LevelUpgradeCount = levels };
            }
        }, "amara", "rafe", "bram");

        Assert.Equal((0.04m, 0m), (Income(CoreType.Diligent), Income(CoreType.Brave)));

        decimal Income(CoreType type) => run.Rules.FamilyModule.BuildingIncomeBuildingSkillsBuff(run.Profile,
            new GoldCalculator.BuildingWrapper(new(), new() { buildingCoreType = type }));
    }

    [Fact]
    public void Members_help_ambassadors_and_artifacts_up_to_the_maximum_of_their_skill()
    {
        var run = FamilySample.Player(player => player.Family.Collection!.ForEach(member => member.Bond = FamilyBond.ForeverPlusPlus), "rafe", "bram");
        var module = run.Rules.FamilyModule;

        Assert.Equal((0.3m, 0m, 0m), (
            module.FamilyAmbassadorIncomeMultiplierBuff(run.Profile, new() { Portrait = "ambassador_female_portrait_3" }),
            module.FamilyAmbassadorIncomeMultiplierBuff(run.Profile, new() { Portrait = "ambassador_male_portrait_3" }),
            module.FamilyAmbassadorIncomeAdditionBuff(run.Profile, new() { Portrait = "ambassador_female_portrait_3" })));
        Assert.Equal((2m, 0m), (module.FamilyArtifactLevelLimitAdditionBuff(run.Profile, new() { Id = "compass" }),
            module.FamilyArtifactLevelLimitAdditionBuff(run.Profile, new() { Id = "lantern" })));
    }

    [Fact]
    public void A_member_may_bring_more_of_a_resource()
    {
        var run = new DualRun(player => player.Family.Collection = [new() { Id = "noemi", Bond = FamilyBond.Friendly }]);

        Assert.Equal((2m, 0m, 0m), (Gain("fame", typeof(RoamingCommand)), Gain("fame", typeof(ProduceGoldCommand)), Gain("gold", typeof(RoamingCommand))));

        decimal Gain(string resourceId, Type command) =>
            run.Rules.FamilyModule.FamilyResourcesIncomeAdditionBuff(run.Profile, new ResourcesBuffData(resourceId, command));
    }
}
