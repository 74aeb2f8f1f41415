/*
 * Checks how one row of the artifact sheet becomes config data, and how a malformed row is
 * reported. Read builds a table with a single row in memory and returns the artifact parsed from
 * it. The tests vary only the three unlock columns, whose comma-separated lists belong together by
 * position.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ArtifactSheetTests
{
    /// <summary>
    /// The cells follow the order of the header, so a new column has to be added to both at the
    /// same position.
    /// </summary>
    static ArtifactConfigData Read(string unlockTypes, string unlockValues, string unlockModulations) =>
        new ArtifactsConfigProvider().Fill(TestContent.Table("Artifacts",
            "id|aptitude|upgrade_price|image|recycle_resource_id|recycle_resource_value|rarity|max_level|awaken_count|base_skills_count|" +
            "materia_max_level|materia_upgrade_price|aptitude_for_materia_lvl|materias_count|awaken_levels_add_skill|materia_awaken_levels_add_skill|" +
            "materia_unlock_type|materia_unlock_value|materia_unlock_modulation|materia_icon",
            ["a", "x", "7", "", "artifact_upgrade_resource,artifact_awaken_resource", "1,2", "ssr", "", "", "", "", "", "", "", "2,4", "",
                unlockTypes, unlockValues, unlockModulations, ""])).artifacts["a"];

    [Fact]
    public void Empty_cells_count_as_nothing()
    {
        var artifact = Read("", "", "");

        // Blank number cells become 0 and are no fault, and the rarity is read regardless of case.
        Assert.Equal((FellowRarity.SSR, 0, 0, 0UL), (artifact.Rarity, artifact.MaxLevel, artifact.MateriasCount, artifact.MateriaUpgradePrice));
        // Ids and amounts pair up by position, the first id with 1 and the second with 2.
        Assert.Equal(["resource,artifact_upgrade_resource,1", "resource,artifact_awaken_resource,2"], artifact.ResourcesForRecycle.Select(reward => reward.ToString()));
        Assert.Equal([2, 4], artifact.AwakenLevelsAddSkill);
        Assert.Empty(artifact.MateriaAwakenLevelsAddSkill);
    }

    [Fact]
    public void Every_materia_has_a_condition_of_its_own()
    {
        // The comma before "tamsin" gives the first condition an empty third part, which still has
        // to be there.
        Assert.Equal(["reach_rank_total;5;", "has_fellow_total;1;tamsin"],
            Read("reach_rank_total,has_fellow_total", "5,1", ",tamsin").MateriasUnlocks.Select(unlock => unlock.ToString()));
        // Three types meet only two values, while ",," does supply three modulations. The fault
        // says row 2 because the header is row 1.
        var fault = Assert.Throws<SheetException>(() => Read("reach_rank_total,reach_rank_total,reach_rank_total", "5,9", ",,"));
        Assert.StartsWith("Error parsing row a in ArtifactsConfig. Artifacts.csv, row 2, column materia_unlock_type", fault.Message);
        Assert.Contains("!!! typesSplit.Length != valuesSplit.Length !!!", fault.Message);
        // Two types need two modulations, and a blank cell does not stand for a list of blanks.
        Assert.Throws<SheetException>(() => Read("reach_rank_total,reach_rank_total", "5,9", ""));
    }
}
