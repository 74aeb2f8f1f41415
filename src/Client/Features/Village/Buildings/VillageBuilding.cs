namespace Velmorin.Client.Features;

/// <summary>One building as its windows read it: the row of the sheet, and what the player has made of it.</summary>
public sealed class VillageBuilding(Player player, VillageBuildingType type)
{
    public VillageBuildingType Type => type;

    public VillageBuildingConfigData Config { get; } = player.Table<VillageConfigDataProvider>().buildings[type];

    public bool IsBuilt => player.Profile.Village.FindBuilding(type) is not null;

    /// <summary>Its part of the profile; only a built one has it.</summary>
    public VillageBuildingServerData Record => player.Profile.Village.FindBuilding(type)!;

    public string NameKey { get; } = type.NameKey();

    public string DescriptionKey => "#building_desription_" + type;

    public string Picture => PictureOf(type);

    public static string PictureOf(VillageBuildingType type) => VillageBuildingConfigData.GetBigImageName(type.ToString().ToLowerInvariant());

    public bool CanBuild => !IsBuilt && player.IsUnlocked(Config.binaryQuestUnlock);

    public int Level => Record.level;

    public int MaxLevel => VillageCommandProcessor.GetBuildingMaxLevel(player.Profile, Config, player.Rules.VillageBuildingLevelLimitBuffCalculator);

    public bool HasNextLevel => Level < MaxLevel;

    public (string Resource, ulong Amount) UpgradeCost => (Config.GetUpgradeIdCost(Level), Config.GetUpgradeCost(Level));

    public bool CanUpgrade => HasNextLevel && player.Count(UpgradeCost.Resource) >= UpgradeCost.Amount;

    /// <summary>Null when no level within reach raises the multiplier of its income.</summary>
    public int? LevelOfNextMultiplier => Enumerable.Range(Level + 1, Math.Max(0, MaxLevel - Level)).Cast<int?>()
        .FirstOrDefault(level => Config.GetIncomeMultiplier(level!.Value) > Config.GetIncomeMultiplier(Level));

    public int MaxEmployees => Config.GetMaxEmployeesCount(Level);

    /// <summary>Nobody more can be hired at this level.</summary>
    public bool IsFull => Record.employeeCount >= MaxEmployees;

    /// <summary>Gold a second.</summary>
    public ulong Income => player.Rules.GoldCalculator.GetIncomeValueByBuilding(type, player.Profile);

    /// <summary>The places for fellows that its workers have opened.</summary>
    public int OpenFellowSlots => Config.fellows_requirements.TakeWhile(needed => needed <= Record.employeeCount).Count();

    public bool HasFreeSlotForFellow => type.HasEmployeeIncome() && Record.fellows.Count < OpenFellowSlots;

    public bool CanAssignAnyFellow => HasFreeSlotForFellow && SuitsIdleFellow;

    /// <summary>There is somebody of its temperament who works nowhere.</summary>
    public bool SuitsIdleFellow => player.Profile.Fellows.Collection!.Exists(fellow =>
        player.Rules.FellowModule.GetConfigData(player.Profile, fellow.Id)?.Type == Config.buildingCoreType && WorkplaceOf(fellow.Id) is null);

    public ulong PriceToHire(int count) => VillageCommandProcessor.GetPriceToHire(Config, Record, player.Table<MathFunctions>(), count);

    /// <summary>Where a fellow works, here or elsewhere.</summary>
    public VillageBuildingType? WorkplaceOf(string fellowId) =>
        player.Profile.Village.Buildings.Find(building => building.fellows.Contains(fellowId))?.VillageBuildingType;

    /// <summary>What a fellow adds to its income: "24%".</summary>
    public string BonusOf(FellowOwnedData fellow)
    {
        var share = Buff(StatBuffCalculationType.FinalMultiplier) + Buff(StatBuffCalculationType.BaseMultiplier);
        return ((long)Math.Floor(share * 100)).Digits() + "%";

        decimal Buff(StatBuffCalculationType kind) => player.Rules.FellowModule.GetFellowBuildingBuffValue(player.Profile, fellow, Config, kind);
    }
}
