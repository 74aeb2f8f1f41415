/*
 * Pins down the numbers that artifacts and their materias add to fellows, and the figures derived
 * from them for display. Player builds a new profile for each call, with two fellows and a compass
 * worn by tamsin, and the tests pass in whatever else is owned. The rules, the processor and the
 * two fellow objects are static and shared by all tests, which therefore rely on nobody changing
 * them.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ArtifactBuffsTests
{
    static readonly DualRun run = new();
    static readonly ArtifactsCommandProcessor processor = new(RulesHost.Create(TestContent.Sheets));
    static readonly FellowOwnedData ownedTamsin = new() { Id = "tamsin", Level = 10 }, ownedKofi = new() { Id = "kofi", Level = 10 };

    /// <summary>Tamsin is Diligent and wears a compass; what else is owned follows.</summary>
    static VelmorinGameProfile Player(List<ArtifactEnhanceServerData> slots, params OwnedArtifactData[] others)
    {
        var player = DualRun.NewPlayer();
        player.AddFellow(ownedTamsin);
        player.AddFellow(ownedKofi);
        player.Artifacts.OwnedArtifacts.AddRange(
            [new() { UId = "1", Id = "compass", Level = 4, OwnerFellowId = "tamsin", Skills = slots, Materias = [new() { Level = 5 }] }, .. others]);
        return player;
    }

    /// <summary>
    /// A blank wearer means owned but not worn. The materia stays at level 1, so the
    /// AdditionalValue of 10 is what scales the skill's buff in the sums below.
    /// </summary>
    static OwnedArtifactData WithSkill(string skillId, string wearer = "", string id = "logbook") => new()
    {
        Id = id,
        OwnerFellowId = wearer,
        Materias = [new() { Level = 1, Skills = [new() { Id = skillId, AdditionalValue = 10 }] }],
    };

    [Fact]
    public void A_worn_artifact_raises_aptitude_and_power_of_its_wearer()
    {
        // The Brave slot must not count for tamsin, who is Diligent, and the second artifact that
        // names her as wearer must not add to the compass's 34.
        var player = Player([new() { CoreType = CoreType.Diligent, Value = 15 }, new() { CoreType = CoreType.Brave, Value = 90 }],
            new OwnedArtifactData { Id = "trident", Level = 50, OwnerFellowId = "tamsin" });
        // 11 + 2 * 4 of the level, 3 * 5 of the materia.
        Assert.Equal((34m, 0m), (processor.ArtifactAptitudeBuff(player, ownedTamsin), processor.ArtifactAptitudeBuff(player, ownedKofi)));
        // Wearing an artifact gives 1 even without slots, and the matching slot of 15 adds 15 /
        // 100, which makes 1.15. Kofi wears nothing and gets 0.
        Assert.Equal((1.15m, 0m), (processor.ArtifactPowerBonusBuff(player, ownedTamsin), processor.ArtifactPowerBonusBuff(player, ownedKofi)));
        Assert.Equal(1m, processor.ArtifactPowerBonusBuff(Player([]), ownedTamsin));
        // The fellow's whole power buff is that 1.15 on top of 1.
        Assert.Equal(2.15m, run.Rules.FellowPowerBuffCalculator.Evaluate(player, ownedTamsin, 1));
    }

    [Fact]
    public void A_materia_helps_whomever_its_skill_reaches()
    {
        // Aqua reaches everyone, amber the diligent and nightstone its wearer, so tamsin gets 65 +
        // 140 = 205 and kofi 65 + 350 = 415. The nightstone nobody wears, the unknown skill and
        // the aqua in an artifact with the id "gone" add nothing.
        var player = Player([], WithSkill("artifact_materia_aqua"), WithSkill("artifact_materia_nightstone"),
            WithSkill("artifact_materia_nightstone", "kofi"), WithSkill("artifact_materia_amber"), WithSkill("unknown"),
            WithSkill("artifact_materia_aqua", id: "gone"));
        // 25 + 4 * 10 for all, 60 + 8 * 10 for the diligent, 150 + 20 * 10 for the wearer alone.
        Assert.Equal((65m + 140, 65m + 350), (processor.MateriaPowerBuff(player, ownedTamsin), processor.MateriaPowerBuff(player, ownedKofi)));
    }

    [Fact]
    public void What_is_remembered_for_a_refresh_changes_nothing()
    {
        var player = Player([new() { CoreType = CoreType.Diligent, Value = 7 }], WithSkill("artifact_materia_aqua"), WithSkill("artifact_materia_amber", "kofi"));
        var fellows = run.Rules.FellowModule;
        // The total goes over all fellows in one call, while GetPower works out one at a time. A
        // value carried over wrongly from one fellow to the other would make the two sides differ,
        // since the slot and the worn materia do not treat both alike.
        Assert.Equal(fellows.GetPower(player, ownedTamsin) + fellows.GetPower(player, ownedKofi), fellows.GetTotalFellowPower(player));
    }

    [Fact]
    public void What_the_windows_show()
    {
        var config = new ArtifactConfigData { AwakenCount = 3, BaseSkillsCount = 2 };
        // Two base skills and three awakenings make five slots, so 50 comes to 10 for each.
        Assert.Equal(50, ArtifactBuffsCalculator.CalculateMaxPowerBonus(config, run.Rules.Config<Constants>(run.Profile)));

        var player = Player([new() { CoreType = CoreType.Brave }]);
        var artifact = player.Artifacts.OwnedArtifacts[0];
        var tamsin = run.Rules.FellowModule.GetConfigData(player, "tamsin");
        // The only slot is Brave and tamsin is Diligent, yet the badge shows; without a fellow it
        // does not.
        Assert.Equal((true, false), (ArtifactsUtils.ShowBadge(artifact, tamsin), ArtifactsUtils.ShowBadge(artifact, null)));

        config = run.Rules.Config<ArtifactsConfigProvider>(player).artifacts["compass"];
        var mathFunctions = run.Rules.Config<MathFunctions>(player);
        // Only the wearer varies between calls. Tamsin already wears this compass and kofi does
        // not, and the check is on which difference is larger, not on exact values that depend on
        // the config.
        double Difference(FellowOwnedData? wearer) =>
            ArtifactBuffsCalculator.CalculatePowerDiff(player, artifact, mathFunctions, config, wearer, run.Rules.FellowModule);
        Assert.True(Difference(ownedTamsin) > Difference(ownedKofi));
        Assert.Equal(0, Difference(null));
    }
}
