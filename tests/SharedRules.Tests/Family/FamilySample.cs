using static Velmorin.SharedRules.Tests.TestContent;

namespace Velmorin.SharedRules.Tests;

/// <summary>A small family with simple numbers: amara has everything, rafe little, bram no time.</summary>
static class FamilySample
{
    static readonly Lazy<ConfigService> tables = new(() => With(
        new FamilyDataProvider().Fill(Table("Family",
            "id|rarity|rarity_max|is_upgradeable|gender|assets|intimacy_base|blessing_power_base|blessing_slots|skill_id|skill_upgrades|stella_levels|dates|is_exchangeable|show_binary_unlock_type|show_binary_unlock_value|show_binary_unlock_modulation",
            [
                "amara", "R", "SR", "true", "Female", """{"PreviewSmall":"amara_small"}""", "10", "21", "tamsin|kofi:family_bond_total;1;amara/Friendly",
                "bond_power", "Friendly,Loving",
                """
                {"0":{"SkillUpgrades":["stella","stella"]},"1":{"Cost":[{"ResourceType":"gems","Price":5},{"ResourceType":"gold","Price":10}],
                "SkillUpgrades":["stella"]},"2":{"Cost":[{"ResourceType":"gems","Price":5},{"ResourceType":"awaken_pearl"}]},"3":{}}
                """,
                """
                [{"Id":"walk","SpecialAmbassadors":{"2":{"Data":[{"Name":"a"},{"Name":"b"},{"Name":"c"}]}}},{"Id":"tea","GalleryId":"picture"},
                {"Id":"dance","Unlock":{"Type":"family_gift_total","Value":"1","Modulation":"%family_id%"}}]
                """,
                "true",
            ],
            ["rafe", "N", "N", "false", "Male", "", "10", "10", "", "bond_embassy", "Friendly,Affectionate,Loving,Forever", "", """[{"Id":"sail"}]""", ""],
            ["bram", "N", "R", "true", "Male", "", "8", "10", "", "bond_artifact", "", "", "", "", "reach_rank_total", "2"])),
        new FamilyCommonDataProvider().Fill(Table("FamilyCommonData", "key|value",
            ["blessing_skills", "bless_born|bless|bless_friend:family_bond_total;1;%family_id%/Friendly"],
            [
                "building_skills",
                """
                [{"Id":"weave","SkillId":"craft","RequiredIntimacy":12,"LevelSuccessRateFunction":"0,0.9,0.5,0.1","AttemptCostFunction":"10*x",
                "ResourceType":"handcraft_kit","LevelSuccessRateFunctionEasy":"1","AttemptCostFunctionEasy":"x+11.5","ResourceTypeEasy":"gems"},
                {"Id":"dream","SkillId":"nothing","RequiredIntimacy":0,"LevelSuccessRateFunction":"0","AttemptCostFunction":"1","ResourceType":"gems"}]
                """,
            ],
            ["stella_levels_on_rarity", "R:1,SR:1"],
            ["bond_requirements", "Friendly:10;21;1,Affectionate:100;0;1,AffectionatePlus:0;500;1,AffectionatePlusPlus:0;0;9,LovingPlus:0;0;0"],
            ["bond_ambassador_rarity", "Friendly:C"],
            ["intimacy_gifts", "gift_orchid:15"],
            ["blessing_power_gifts", "gift_fan:5,gift_orchid:9"],
            ["single_date_price_function", "100+10*x"],
            ["single_date_price_sale_percent_function", "33.9,25,0"],
            ["single_date_price_resource", "gems"],
            ["double_date_price", "2"],
            ["date_cg_multiplier", "1.5"],
            ["random_date_double_ambassador_chance", "0.1"],
            ["after_date_ambassador_unlock", """{"Type":"reach_rank_total","Value":"2","Modulation":""}"""],
            ["family_info_page_unlocks", """[{"PageType":"Date","Unlock":{"Type":"reach_rank_total","Value":"3","Modulation":""}}]"""])),
        new FamilySkinsDataProvider().Fill(Table("FamilySkins",
            "character_id|skin_id|grade|max_level|effects|skills|upgrades|binary_unlock|show_binary_unlock|assets",
            [
                "amara", "festive", "star4", "4", "e1;skin_effect;;", "k1;skin_skill;;",
                """
                {"1":{"Intimacy":10,"Blessing":5,"EffectUpgrades":[{"Id":"e1","Level":1}]},
                "3":{"Intimacy":30,"Blessing":15,"SkillUpgrades":[{"Id":"k1","InitialLevel":1,"MaxLevel":5}]}}
                """,
                "", "", """{"PreviewSmall":"amara_festive_small"}""",
            ],
            ["amara", "work", "star3", "2", "", "", "", "reach_rank_total;1;", "", ""],
            ["rafe", "hidden", "star3", "", "e1;skin_always;;", "", "", "reach_rank_total;1;", "reach_rank_total;99;", ""])),
        new FellowDataProvider().Fill(Table("Fellows",
            "id|rarity|rarity_max|is_upgradeable|type|gender|assets|aptitude_base|level_initial|level_max",
            ["tamsin", "R", "R", "false", "Diligent", "Female", "", "100", "1", "10"],
            ["kofi", "R", "R", "false", "Brave", "Male", "", "100", "1", "10"])),
        new SkillsDataProvider().Fill(Table("Skills",
            "id|level_value_function|buff_calculation|buff_target|buff_type|level_cost_function|cost_resource|level_initial|level_max",
            ["bless", "0.1*x", "BaseMultiplier", "Fellow:Blessed:%family_id%", "Power", "x+0.5", "blessing_point_%family_id%", "1", "6"],
            ["bless_friend", "x", "Addition", "Fellow:All", "power", "1", "gems", "0", "5"],
            ["bless_born", "x", "Addition", "Embassy:All", "Experience", "", "", "1", "1"],
            ["bond_power", "0.05*x", "FinalMultiplier", "Fellow:All", "Power", "", "", "0", "1"],
            ["bond_embassy", "0.1*x", "FinalMultiplier", "Embassy:Gender:female", "GraduationEarning", "", "", "1", "3"],
            ["bond_artifact", "2*x", "Addition", "Artifact:Id:compass", "LevelLimit", "", "", "1", "3"],
            ["stella", "7*x", "Addition", "Fellow:Id:tamsin", "Aptitude", "", "", "0", "1"],
            ["craft", "0.01*x", "FinalMultiplier", "Building:Type:Diligent", "Earning", "", "", "1", "4"],
            ["skin_skill", "x", "Addition", "Fellow:All", "Aptitude", "x", "skill_scroll", "0", "0"],
            ["skin_effect", "10*x", "Addition", "Fellow:All", "Power", "", "", "0", "2"],
            ["skin_always", "1000", "Addition", "Fellow:All", "Power", "", "", "1", "1"]))));

    /// <summary>A player of rank 1 with these members.</summary>
    public static DualRun Player(params string[] members) => Player(_ => { }, members);

    public static DualRun Player(Action<VelmorinGameProfile> prepare, params string[] members) => new(player =>
    {
        player.Family.Collection = [.. members.Select(id => new FamilyOwnedData { Id = id })];
        prepare(player);
    }, content: tables.Value);

    public static FamilyOwnedData Member(this DualRun run, string id = "amara") => run.Profile.Family.Collection!.Find(member => member.Id == id)!;
}
