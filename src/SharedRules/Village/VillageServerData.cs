namespace Velmorin.SharedRules;

public sealed class VillageServerData
{
    /// <summary>The current quest of each quest line.</summary>
    public SortedTextMap<int> VillageQuestId = new();

    /// <summary>The current quest of each quest line that runs its repeating circle.</summary>
    public SortedTextMap<int> VillageQuestIdInCircle = new();
    public SortedTextMap<bool> VillageQuestCircleIsActive = new();
    public ulong VillageQuestCirclesCompletedCount;

    /// <summary>In the order they were built, one of each type at most.</summary>
    public List<VillageBuildingServerData> Buildings = [];

    /// <summary>In the order they were last filled.</summary>
    public List<VillageEmbassySlotServerData> VillageEmbassySlots = [];

    /// <summary>In the order they were created; their ids ascend.</summary>
    public List<AmbassadorServerData> Ambassadors = [];
    public string? LastCollectFromFarmDateTime;

    /// <summary>When an absence was paid last.</summary>
    public string? LastOfflineRewardsDateTime;

    public VillageBuildingServerData? FindBuilding(VillageBuildingType type) =>
        Buildings.Find(building => building.VillageBuildingType == type);

    public AmbassadorServerData? FindAmbassador(int id) => Ambassadors.Find(ambassador => ambassador.Id == id);

    /// <summary>Null for a slot that was never filled.</summary>
    public VillageEmbassySlotServerData? FindSlot(int slotId) => VillageEmbassySlots.Find(slot => slot.SlotId == slotId);

    /// <summary>Where an ambassador learns; null for a graduate.</summary>
    public VillageEmbassySlotServerData? FindSlotOf(int ambassadorId) => VillageEmbassySlots.Find(slot => slot.Ids.Contains(ambassadorId));
}

public sealed class VillageBuildingServerData
{
    public VillageBuildingType VillageBuildingType;
    public int level;
    public int employeeCount;

    /// <summary>The fellows who work here.</summary>
    public List<string> fellows = [];

    /// <summary>Gold a second, kept by the gold calculator.</summary>
    public ulong income;

    public ulong GetEmployeesIncome(Func<ulong> incomeOfOneEmployee) => (ulong)employeeCount * incomeOfOneEmployee();
}

/// <summary>A group of ambassadors that were received together and learn together.</summary>
public sealed class VillageEmbassySlotServerData
{
    public int SlotId;
    public int Progress;

    /// <summary>The player's rank when the slot was filled.</summary>
    public int Rank;
    public int Energy;

    /// <summary>The last education step reached; never falls while the group learns.</summary>
    public int EducationGrade;
    public Rarity Rarity;
    public string LastEnergyRestoredTime = "";
    public bool NameHasBeenChanged;

    /// <summary>Ambassadors who learn here; empty after their graduation.</summary>
    public List<int> Ids = [];
}

public sealed partial class AmbassadorServerData
{
    public int Id;
    public Rarity Rarity;
    public string Name = "";
    public string Occupation = "";

    /// <summary>Gold a second after graduation.</summary>
    public ulong Earnings;

    /// <summary>Empty before pairing; "NoPair", "Pair" or the partner player's name after it.</summary>
    public string PairInfo = "";
    public string Portrait = "";
    public string FamilyId = "";
    public CoreType CoreType;
    public Rarity RarityUnion = Rarity.A;
    public string NameUnion = "";
    public string PortraitUnion = "";

    /// <summary>The raise in percent of a graduate without a partner.</summary>
    public string? IncreasedWorkaholic;

    /// <summary>What the first earnings were made of, for display.</summary>
    public SortedTextMap<decimal> IncreasingEarningData = new();

    /// <summary>Has a partner, or will stay without one.</summary>
    public bool IsSettled => !string.IsNullOrEmpty(PairInfo);

    public bool IsFemale => Portrait.Contains("female", StringComparison.Ordinal);

    public string GetPortraitForAddressables() => Portrait;

    public string GetPortraitUnionForAddressables() => PortraitUnion;

    public string GetRarityIconForAddressables() => Rarity.ToIconAddress();

    public string GetRarityBackgroundForAddressables() => Rarity.ToBackgroundAddress();

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Id},{Rarity},{Name},{Occupation},{Earnings},{PairInfo}");
}
