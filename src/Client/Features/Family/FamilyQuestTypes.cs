/*
 * Sorts quest type ids by what the player does to move them on: moving in, dating, or acting in a
 * housemate's window, where gifts form a group of their own. The smaller lists are spread into the
 * larger ones, so an id added to one of them also reaches All.
 */
namespace Velmorin.Client.Features;

/// <summary>The quests that are done with housemates.</summary>
public static class FamilyQuestTypes
{
    public const string Craft = "family_improve_operation_skill_total";
    public const string BlessingSkill = "family_blessing_skill_level_total";
    public const string BlessingPower = "family_blessing_power_max_total";
    public const string Bond = "family_bond_total";
    public const string StellaLevel = "family_stella_level_total";

    public static readonly IReadOnlyList<string> ByMovingIn = ["has_family_total", "has_family_count_total"];

    public static readonly IReadOnlyList<string> ByDates =
        [QuestProgressTypes.FamilyDate, QuestProgressTypes.FamilyGoOnRandomDates, "family_go_on_random_dates_total"];

    public static readonly IReadOnlyList<string> ByGifts =
    [
        QuestProgressTypes.FamilyReceiveGift, QuestProgressTypes.FamilyIncreaseIntimacy, QuestProgressTypes.FamilyIncreaseBlessing,
        "family_gift_total", "family_intimacy_max_total", BlessingPower,
    ];

    /// <summary>Their way goes on from the collection into a housemate's window.</summary>
    public static readonly IReadOnlyList<string> InInfoWindow = [.. ByGifts, Craft, BlessingSkill, Bond, StellaLevel, "family_rarity_total"];

    /// <summary>
    /// Static fields are filled from top to bottom, so this has to stay below the lists that it
    /// spreads. The gift ids come in through InInfoWindow.
    /// </summary>
    public static readonly IReadOnlyList<string> All = [.. ByMovingIn, .. ByDates, .. InInfoWindow];
}
