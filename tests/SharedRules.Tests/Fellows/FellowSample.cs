/*
 * Supplies the fellow tests with one set of small tables and a short way to a player who uses
 * them. The tables are built once, on first use, and the same value goes into each DualRun made
 * here, so tests should change the profile and leave the tables alone. A test names its fellows,
 * runs commands or asks the rules, and then reads records, aptitude, power or resource counts back
 * through the extension methods.
 */
using static Velmorin.SharedRules.Tests.TestContent;

namespace Velmorin.SharedRules.Tests;

/// <summary>
/// A small crew with simple numbers: ann has everything, bob has no skills, dora helps herself, cid joins at level 40.
/// Power before its buffs is aptitude times level.
/// </summary>
static class FellowSample
{
    /// <summary>
    /// Cells belong to columns by position. Limit breaks stand in the order 40, 20, 60, so lookups
    /// by level can't lean on the order of the sheet. A cost of x+0.5 is rounded to the even
    /// neighbour: levels 1 to 4 cost 2, 2, 4 and 4. The slot "a" of the skin gala may reach level 5
    /// although level_max of "polish" is 0, because the skin brings its own limit. ann's skin
    /// "work" and her skill "work" share an id but are separate things. Many expected values and
    /// messages in the tests follow from these cells.
    /// </summary>
    static readonly Lazy<ConfigService> tables = new(() => With(
        new FellowDataProvider().Fill(Table("Fellows",
            "id|rarity|rarity_max|is_upgradeable|type|gender|assets|aptitude_base|level_initial|level_max|set|aptitude_skills|awaken_skills|awaken_max_level|stella_levels|operation_data|is_exchangeable",
            [
                "ann", "SR", "SRp", "true", "Brave", "Female", """{"PreviewSmall":"ann_small"}""", "100", "1", "50", "crew",
                "team|pride:fellow_level_total;30;ann", "wake|heights", "2",
                """
                {"0":{"AptitudeBuff":{"Add":1}},"1":{"AptitudeBuff":{"Add":10},"Cost":[{"ResourceType":"fellowfragment_ann","Price":5}],
                "SkillUpgrades":["star"]},"2":{"Cost":[{"ResourceType":"fellowfragment_ann","Price":7}],"SkillUpgrades":["star"]},"3":{}}
                """,
                "work|work_more:fellow_level_total;30;ann", "",
            ],
            ["bob", "N", "N", "false", "Diligent", "Male", "", "50", "1", "100", "Crew", "", "", "never", "", "", "true"],
            ["cid", "R", "R", "true", "Brave", "Male", "", "50", "40", "100", "", "team|talk", "", "5", "", "", ""],
            [
                "dora", "R", "SR", "true", "Diligent", "Female", "", "100", "1", "100", "", "flair|idle", "", "",
                """{"0":{},"1":{"PowerBuff":{"Add":0.5}},"3":{"PowerBuff":{"Add":8}}}""", "", "",
            ])),
        new FellowCommonDataProvider().Fill(Table("FellowCommonData", "key|value",
            ["level_aptitude_power_function", "x"],
            ["level_experience_function", "10*x+0.5"],
            [
                "limit_breaks",
                """
                [{"Level":40,"Aptitude":50},{"Level":20,"Aptitude":20,"Cost":[{"ResourceType":"limit_break_stone","Price":2},
                {"ResourceType":"gold","Price":5}]},{"Level":60,"Aptitude":90}]
                """,
            ],
            [
                "awaken_levels",
                """
                [{"Level":0},{"Level":1,"PowerBaseMult":0.25,"PowerAdd":250,"Cost":[{"ResourceType":"awaken_pearl","Price":3}],
                "Unlock":{"Type":"fellow_level_total","Value":"20","Modulation":"%fellow_id%"}},
                {"Level":2,"PowerBaseMult":0.5,"PowerAdd":500,"Cost":[{"ResourceType":"awaken_pearl","Price":4}]}]
                """,
            ],
            ["stella_levels_on_rarity", "R:1,SR:1,SRp:1"],
            [
                "fellow_info_page_unlocks",
                """
                [{"PageType":4,"Unlock":{"Type":"reach_rank_total","Value":"3","Modulation":""}},{"PageType":5,"Unlock":{"Type":""}},
                {"PageType":3,"Unlock":{"Type":"reach_rank_total|reach_rank_total","Value":"99,1","Modulation":","}}]
                """,
            ])),
        new FellowSkinsDataProvider().Fill(Table("FellowSkins",
            "character_id|skin_id|grade|max_level|effects|skills|upgrades|binary_unlock|show_binary_unlock|assets",
            [
                "ann", "gala", "star4", "3", "e1;cheer;;", "a;polish;;,b;polish;;",
                """
                {"1":{"EffectUpgrades":[{"Id":"e1","Level":1}],"SkillUpgrades":[{"Id":"a","InitialLevel":1,"MaxLevel":5}]},
                "3":{"EffectUpgrades":[{"Id":"e1","Level":9}],"SkillUpgrades":[{"Id":"b","InitialLevel":2,"MaxLevel":2}]}}
                """,
                "", "", """{"PreviewSmall":"ann_gala_small"}""",
            ],
            ["ann", "work", "star3", "2", "e1;cheer;;", "", """{"1":{"EffectUpgrades":[{"Id":"e1","Level":1}]}}""", "fellow_level_total;10;ann", "", ""],
            ["ann", "secret", "star3", "2", "e1;cheer;;", "", """{"1":{"EffectUpgrades":[{"Id":"e1","Level":1}]}}""", "fellow_level_total;1;ann", "reach_rank_total;99;", ""])),
        new SkillsDataProvider().Fill(Table("Skills",
            "id|level_value_function|buff_calculation|buff_target|buff_type|level_cost_function|cost_resource|level_initial|level_max",
            ["team", "2*x", "Addition", "Fellow:All", "aptitude", "x+0.5", "skill_scroll", "1", "10"],
            ["pride", "0.1*x", "FinalMultiplier", "Fellow:Self", "Power", "1", "skill_scroll", "1", "10"],
            ["flair", "0.155*x", "BaseMultiplier", "Fellow:Self", "Aptitude", "1", "skill_scroll", "1", "10"],
            ["idle", "1000", "Addition", "Fellow:Self", "Aptitude", "1", "skill_scroll", "0", "10"],
            ["wake", "100*x", "Addition", "Fellow:Type:Brave", "Power", "", "", "0", "10"],
            ["star", "3*x", "Addition", "Fellow:Id:bob", "Aptitude", "", "", "0", "10"],
            ["talk", "0.5*x", "BaseMultiplier", "Fellow:All", "Negotiation", "", "", "1", "10"],
            ["work", "0.1+0.1*x", "BaseMultiplier", "Building:Type:Brave", "Earning", "2*x", "skill_scroll", "0", "2"],
            ["work_more", "0.5", "BaseMultiplier", "Building:All", "Earning", "", "", "1", "1"],
            ["heights", "2*x", "Addition", "Building:All", "LevelLimit", "", "", "0", "10"],
            ["cheer", "x", "Addition", "Fellow:Set:crew", "Aptitude", "", "", "0", "2"],
            ["polish", "10*x", "Addition", "Fellow:Self", "Aptitude", "x+0.5", "skill_scroll", "0", "0"]))));

    /// <summary>
    /// Without arguments the player has an empty collection, not a null one, which suits tests that
    /// only read tables or give skins before fellows.
    /// </summary>
    public static DualRun Player(params FellowOwnedData[] fellows) => Prepare(_ => { }, fellows);

    /// <summary>
    /// The fellows are put in before prepare runs, so prepare can find and change them. The list is
    /// new, but it holds the very objects that the caller passed. A fellow needs no more than an
    /// Id, the rest keeps its defaults.
    /// </summary>
    public static DualRun Prepare(Action<VelmorinGameProfile> prepare, params FellowOwnedData[] fellows) => new(player =>
    {
        player.Fellows.Collection = [.. fellows];
        prepare(player);
    }, content: tables.Value);

    /// <summary>
    /// Returns the record in the profile itself, so writing to it, as in run.Fellow().Level = 30,
    /// changes what the rules see next. The id must match exactly and be owned: otherwise the
    /// result is null despite the "!", and the caller fails on first use.
    /// </summary>
    public static FellowOwnedData Fellow(this DualRun run, string id = "ann") => run.Profile.Fellows.Collection!.Find(fellow => fellow.Id == id)!;

    /// <summary>
    /// Passes the fellow's record as it is at the time of the call, so a test can ask before and
    /// after a command. The fellow must be in the collection.
    /// </summary>
    public static int Aptitude(this DualRun run, string id) => run.Rules.FellowModule.GetAptitude(run.Profile, run.Fellow(id));

    /// <summary>
    /// Power is a ulong, so expected values are whole numbers and need the UL suffix where the type
    /// isn't inferred.
    /// </summary>
    public static ulong Power(this DualRun run, string id) => run.Rules.FellowModule.GetPower(run.Profile, run.Fellow(id));

    /// <summary>
    /// Goes through the rules instead of reading a stored number, so a test sees the same count as
    /// code that asks GetResourceCount.
    /// </summary>
    public static ulong Count(this DualRun run, string resourceId) => run.Profile.GetResourceCount(resourceId, run.Rules);
}
