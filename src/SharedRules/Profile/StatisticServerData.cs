namespace Velmorin.SharedRules.Profile;

/// <summary>Totals, records and seen marks that quests, rankings and analytics read.</summary>
public sealed class StatisticServerData
{
    public ulong MaxIncome;

    /// <summary>Gold a second of all buildings now; with the ambassadors' the whole income.</summary>
    public ulong IncomeBuildings;
    public ulong MaxIncomeBuildings;
    public int EducateAmbassador;
    public int GraduateAmbassador;
    public int MakeUnionsAmbassador;
    public ulong IncomeAmbassadors;
    public ulong MaxIncomeAmbassadors;
    public ulong MaxEarningAmbassador;
    public SortedTextMap<ulong>? ResourceReceive;
    public SortedTextMap<ulong>? ResourceSpent;
    public ulong CollectResourceFromFarmTotal;

    /// <summary>Draws made, by gacha.</summary>
    public SortedTextMap<int>? GachaStatistic;
    public ulong CompletedQuestsCount;
    public SortedTextMap<ulong>? ArtifactsEnhanceTotal;
    public SortedTextMap<ulong>? ArtifactActivateSkillsTotal;

    /// <summary>Every kind of artifact ever received.</summary>
    public List<string>? ArtifactUniqueTotal;
    public ulong ArtifactMaximumTotal;
    public ulong ArtifactLevelUpTotal;
    public ulong ArtifactsRecycleTotal;
    public ulong FellowPower;
    public ulong MaxFellowPower;
    public ulong MaxIntimacyFamily;
    public ulong MaxBlessingFamily;
    public SortedTextMap<ulong>? FamilyGiftTotal;

    /// <summary>Dates made, by member and kind of date.</summary>
    public SortedTextMap<SortedTextMap<ulong>>? FamilyDatesTotal;
    public ulong PvpDefeatedFellowTotal;
    public ulong PvpLossFellowTotal;
    public ulong PvpMaxDefeatedFellowsTotal;

    /// <summary>When each daily quest was last paid and each badge last seen.</summary>
    public SortedTextMap<string>? LastDayDailyQuest;
    public string? TimePreviousDayQuest;

    /// <summary>Skins that were already offered as rewards.</summary>
    public List<string>? SeenSkins;
}
