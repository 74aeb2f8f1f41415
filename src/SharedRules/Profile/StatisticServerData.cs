namespace Velmorin.SharedRules;

/// <summary>Totals, records and what has been seen: quests, leaderboards and analytics read them.</summary>
public sealed class StatisticServerData
{
    /// <summary>Both record incomes together.</summary>
    public ulong MaxIncome;

    /// <summary>Gold a second of all buildings now.</summary>
    public ulong IncomeBuildings;
    public ulong MaxIncomeBuildings;
    public int EducateAmbassador;
    public int GraduateAmbassador;
    public int MakeUnionsAmbassador;

    /// <summary>Gold a second of all ambassadors now.</summary>
    public ulong IncomeAmbassadors;
    public ulong MaxIncomeAmbassadors;
    public ulong MaxEarningAmbassador;
    public SortedTextMap<ulong> ResourceReceive = new();
    public SortedTextMap<ulong> ResourceSpent = new();
    public ulong CollectResourceFromFarmTotal;

    /// <summary>Draws of each gacha.</summary>
    public SortedTextMap<int> GachaStatistic = new();
    public ulong CompletedQuestsCount;
    public SortedTextMap<ulong> ArtifactsEnhanceTotal = new();
    public SortedTextMap<ulong> ArtifactActivateSkillsTotal = new();

    /// <summary>Ids of all artifacts ever received.</summary>
    public List<string> ArtifactUniqueTotal = [];
    public ulong ArtifactMaximumTotal;
    public ulong ArtifactLevelUpTotal;
    public ulong ArtifactsRecycleTotal;
    public ulong FellowPower;
    public ulong MaxFellowPower;
    public ulong MaxIntimacyFamily;
    public ulong MaxBlessingFamily;

    /// <summary>Gifts to each family member.</summary>
    public SortedTextMap<ulong> FamilyGiftTotal = new();

    /// <summary>Dates with each family member, by their kind.</summary>
    public SortedTextMap<SortedTextMap<ulong>> FamilyDatesTotal = new();
    public ulong PvpDefeatedFellowTotal;
    public ulong PvpLossFellowTotal;
    public ulong PvpMaxDefeatedFellowsTotal;

    /// <summary>When each daily thing was last done; made on first use.</summary>
    public SortedTextMap<string>? LastDayDailyQuest;
    public string? TimePreviousDayQuest;

    /// <summary>Skins that were already offered as a reward.</summary>
    public List<string> SeenSkins = [];
}
