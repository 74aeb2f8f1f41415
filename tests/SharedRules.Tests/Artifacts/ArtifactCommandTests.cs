/*
 * Plays the artifact commands against a small collection: equipping, recycling, levelling,
 * awakening, drawing bonuses and raising materias. Player prepares the profile, the tests run
 * commands through the DualRun and then read the profile, and Refusals lists the commands that
 * must fail along with their reasons. The expected amounts come from the test content, so a
 * changed price or limit there changes the numbers here.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ArtifactCommandTests
{
    // A compass has room for two materias.
    const string Compass = "compass_1", Whistle = "whistle_1";

    /// <summary>
    /// The tests find the compass at index 0 and the whistle at index 1, so this order matters. The
    /// artifact "old" is in the profile while its id "gone" is not in the config. Only the compass
    /// can be altered through prepare, which runs before it is added. Rank 5 is enough for the
    /// first materia but not for the second.
    /// </summary>
    static DualRun Player(Action<OwnedArtifactData>? prepare = null, IConfigService? content = null) => new(player =>
    {
        player.Profile.PlayerRank = 5;
        player.AddFellow(new() { Id = "tamsin", Level = 10 });
        player.AddFellow(new() { Id = "kofi", Level = 10 });
        var compass = new OwnedArtifactData { UId = Compass, Id = "compass", Level = 1, Skills = [new() { CoreType = CoreType.Brave, Value = 3 }] };
        prepare?.Invoke(compass);
        player.Artifacts.OwnedArtifacts.AddRange([compass, new() { UId = Whistle, Id = "bosunwhistle", Level = 1 }, new() { UId = "old", Id = "gone" }]);
    }, content: content);

    static ulong Owned(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);

    [Fact]
    public void An_artifact_has_one_wearer_and_a_fellow_one_artifact()
    {
        // The second command gives tamsin the whistle and has to take the compass off her; an
        // artifact without a wearer has an empty owner, not null.
        var run = Player().Run(
            new EquipCommand { Uid = Compass, FellowId = "tamsin" },
            new EquipCommand { Uid = Whistle, FellowId = "tamsin" });
        // Both objects are read again after later commands, so the commands must change them in
        // place and not replace them.
        var (compass, whistle) = (run.Profile.Artifacts.OwnedArtifacts[0], run.Profile.Artifacts.OwnedArtifacts[1]);
        Assert.Equal(("", "tamsin"), (compass.OwnerFellowId, whistle.OwnerFellowId));
        var power = run.Profile.Statistic.FellowPower;

        // The whistle moves straight from tamsin to kofi without being taken off first. The last
        // command names neither artifact nor fellow and is still accepted.
        run.Run(new EquipCommand { Uid = Whistle, FellowId = "kofi" }, new UnequipCommand { Uid = Whistle }, new EquipCommand()).AssertEqual();
        Assert.Equal("", whistle.OwnerFellowId);
        // Current power drops once nobody wears an artifact, while the maximum keeps its peak.
        Assert.True(run.Profile.Statistic.FellowPower < power && run.Profile.Statistic.MaxFellowPower >= power);
    }

    [Fact]
    public void Recycling_gives_back_what_was_paid()
    {
        // A uid listed twice pays once, and an unknown one is only logged and does not stop the
        // rest.
        var run = Player(compass => (compass.Level, compass.AwakenLevel) = (5, 2))
            .Run(new RecycleCommand { uids = [Compass, "unknown", Compass] }).AssertEqual();
        // On top of a fixed 90, the four upgrades from level 1 to 5 return 14 each, 146 in all.
        // The two awakenings return 10 and 20, the same 30 that they cost in
        // Levels_and_awakenings.
        Assert.Equal((90 + 4 * 14UL, 10 + 20UL), (Owned(run, "artifact_upgrade_resource"), Owned(run, "artifact_awaken_resource")));
        Assert.Equal((2, 2UL), (run.Profile.Artifacts.OwnedArtifacts.Count, run.Profile.Statistic.ArtifactsRecycleTotal));
        Assert.Contains("Can not find artifact with id unknown in profile", run.Log);
        run.Run(new RecycleCommand { uids = [Whistle] });
        Assert.Equal(3UL, run.Profile.Statistic.ArtifactsRecycleTotal);
    }

    [Fact]
    public void Levels_and_awakenings()
    {
        // Here only the second awakening adds a slot.
        var sheet = new ArtifactsConfigProvider().Fill(Sheet.Load(TestContent.SheetFolder, "Artifacts"));
        sheet.artifacts["compass"].AwakenLevelsAddSkill = [2];
        var run = Player(content: TestContent.With(sheet)).Give("artifact_upgrade_resource", 20).Give("artifact_awaken_resource", 30)
            .Run(new ArtifactUpgradeCommand { Uid = Compass }, new ArtifactAwakenCommand { Uid = Compass });
        var compass = run.Profile.Artifacts.OwnedArtifacts[0];
        // The first awakening adds no slot, yet the random seed has moved on by one.
        Assert.Equal((2, 1, 1, 1), (compass.Level, compass.AwakenLevel, compass.Skills.Count, run.Profile.RandomSeed));

        run.Run(new ArtifactAwakenCommand { Uid = Compass }).AssertEqual();
        Assert.Equal((2, 2, 2), (compass.AwakenLevel, compass.Skills.Count, run.Profile.RandomSeed));
        // One upgrade took 14 of the 20, and the two awakenings used up all 30.
        Assert.Equal((6UL, 0UL), (Owned(run, "artifact_upgrade_resource"), Owned(run, "artifact_awaken_resource")));
    }

    [Fact]
    public void A_drawn_bonus_waits_until_it_is_accepted()
    {
        var run = Player().Give("gold", 1_000_000_000_000_000).Give("artifact_advanced_reforge_resource", 100);
        // A slot keeps the drawn result apart from the bonus in force, and this test follows both.
        var slot = run.Profile.Artifacts.OwnedArtifacts[0].Skills[0];
        for (var i = 0; i < 50; i++)
        {
            // Each tenth draw is advanced (i = 9, 19, 29, 39, 49), which gives the 45 and 5
            // counted below. Gold draws range from 1 to 5 and advanced ones from 5 to 10.
            run.Run(new ArtifactEnhanceCommand { Uid = Compass, IsAdvanced = i % 10 == 9 });
            Assert.InRange(slot.LastCoreTypeResult, CoreType.Diligent, CoreType.Unfettered);
            Assert.InRange(slot.LastValueResult, i % 10 == 9 ? 5 : 1, i % 10 == 9 ? 10 : 5);
        }

        // After 50 draws the slot still has its first value, 3, because none was accepted. Each
        // draw moves the seed by one.
        Assert.Equal((45, 5, 50UL, 50, 3), (slot.EnhanceCountGold, slot.EnhanceCountAdvanced,
            run.Profile.Statistic.ArtifactsEnhanceTotal["compass"], run.Profile.RandomSeed, slot.Value));
        // Copied before accepting, since acceptance uses the result up: a second attempt finds
        // nothing to accept.
        var (coreType, value) = (slot.LastCoreTypeResult, slot.LastValueResult);
        run.Run(new ArtifactAcceptEnhanceCommand { Uid = Compass })
            .AssertRefused(new ArtifactAcceptEnhanceCommand { Uid = Compass }, "no result to accept");
        Assert.Equal((coreType, value), (slot.CoreType, slot.Value));
    }

    [Fact]
    public void Materias_open_with_the_player_s_rank_and_break_their_limits()
    {
        // The limit break resource covers two breaks at 2 each, so the refusal of the second one
        // below comes from the level and not from a lack of means.
        var run = Player().Give("artifact_upgrade_resource", 1000).Give("artifact_materia_limit_break_resource", 4)
            .Run(new ArtifactMateriaActivateCommand { Uid = Compass, MateriaId = 1 });
        var compass = run.Profile.Artifacts.OwnedArtifacts[0];
        // The second one waits for rank 9, and nothing is said.
        run.Run(new ArtifactMateriaActivateCommand { Uid = Compass });
        var materia = Assert.Single(compass.Materias);
        Assert.StartsWith("artifact_materia_", Assert.Single(materia.Skills).Id);

        var upgrade = new ArtifactMateriaUpgradeCommand { Uid = Compass };
        var limitBreak = new ArtifactMateriaLimitBreakCommand { Uid = Compass };
        // Four upgrades lead from level 1 to 5, where a break is required. It works once for that
        // level, and then the next upgrade reaches 6. Asking for it too early, at level 1, is
        // refused as well.
        run.AssertRefused(limitBreak, "no limit break at level 1").Run(upgrade, upgrade, upgrade, upgrade)
            .AssertRefused(upgrade, "[ArtifactsCommandProcessor] Should be limit break for materia 0 in artifact compass_1")
            .Run(limitBreak).AssertRefused(limitBreak, "already has level 5").Run(upgrade).AssertEqual();
        // Activation and limit break each draw a skill and move the seed by one; the five
        // upgrades, at 28 each, leave the seed alone.
        Assert.Equal((6, 5, 2, 2), (materia.Level, materia.LastLimitBreakLevel, materia.Skills.Count, run.Profile.RandomSeed));
        Assert.Equal(1000UL - 5 * 28, Owned(run, "artifact_upgrade_resource"));
    }

    /// <summary>
    /// Each command meets the compass that Refused prepares. It is at its highest level and
    /// awakening, so the cases that need room to grow but lack resources use the whistle, which is
    /// still at level 1. Indexes are tried on both sides of the valid range, including -1 and
    /// int.MaxValue.
    /// </summary>
    public static TheoryData<ICommandData, string> Refusals => new()
    {
        { new UnequipCommand { Uid = "x" }, "[ArtifactsCommandProcessor] Can not find artifact with id x in profile" },
        { new RecycleCommand(), "[ArtifactsCommandProcessor] [ArtifactsCommandProcessor] Can not recycle empty artifacts list" },
        { new ArtifactUpgradeCommand { Uid = "x" }, "Can not find artifact with id x in profile" },
        { new ArtifactUpgradeCommand { Uid = "old" }, "Can not find artifact with id gone in configs" },
        { new ArtifactUpgradeCommand { Uid = Whistle }, "Not enough artifact_upgrade_resource to upgrade artifact bosunwhistle" },
        { new ArtifactUpgradeCommand { Uid = Compass }, "configData.max_level >= serverData.level for compass" },
        { new ArtifactEnhanceCommand { Uid = Compass }, "Not enough gold to enhance artifact compass" },
        { new ArtifactEnhanceCommand { Uid = Compass, IsAdvanced = true }, "Not enough artifact_advanced_reforge_resource to enhance artifact compass" },
        { new ArtifactEnhanceCommand { Uid = Compass, Index = -1 }, "out of range" },
        { new ArtifactEnhanceCommand { Uid = Compass, Index = int.MaxValue }, "out of range" },
        { new ArtifactAcceptEnhanceCommand { Uid = Compass }, "no result to accept" },
        { new ArtifactAcceptEnhanceCommand { Uid = Compass, Index = 1 }, "out of range" },
        { new ArtifactAwakenCommand { Uid = Compass }, "can not awaken above level 4" },
        { new ArtifactAwakenCommand { Uid = Whistle }, "Not enough artifact_awaken_resource to awaken artifact bosunwhistle" },
        { new ArtifactMateriaActivateCommand { Uid = "x" }, "Can not find artifact with id x in profile" },
        { new ArtifactMateriaUpgradeCommand { Uid = Compass, MateriaId = -1 }, "out of range" },
        { new ArtifactMateriaUpgradeCommand { Uid = Compass }, "Not enough artifact_upgrade_resource to upgrade materia 0 in artifact compass_1. Price: 28, resource count: 0." },
        { new ArtifactMateriaUpgradeCommand { Uid = Compass, MateriaId = 1 }, "highest level 25" },
        { new ArtifactMateriaLimitBreakCommand { Uid = Compass, MateriaId = 2 }, "Can not spend 2 artifact_materia_limit_break_resource for materia 2 in artifact compass_1" },
        { new ArtifactMateriaLimitBreakCommand { Uid = Compass, MateriaId = 3 }, "out of range" },
    };

    /// <summary>
    /// The three materias stand for three states: level 1 can be upgraded but not paid for, level
    /// 25 is the highest, and level 5 waits for a limit break. They go straight into the list, past
    /// the compass's own limit of two, so index 3 is the first that is out of range.
    /// </summary>
    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(ICommandData command, string reason) => Player(compass =>
    {
        (compass.Level, compass.AwakenLevel) = (40, 4);
        compass.Materias.AddRange([new() { Level = 1 }, new() { Level = 25 }, new() { Level = 5 }]);
    }).AssertRefused(command, reason);
}
