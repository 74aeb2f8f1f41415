/*
 * Connects village commands to their handlers and carries out those that build, upgrade, hire and
 * place fellows. A building handler looks up the player's building and its config, makes its
 * checks, spends the price and only then changes the profile. Income is stored and not worked out
 * on reading, so RefreshIncome has to follow each change to buildings, and quest progress comes
 * after it. The handlers for gold and unions are registered here too and use the same lookups.
 */
namespace Velmorin.SharedRules;

/// <summary>What the player does in the village. This file: buildings; beside it: gold, and the embassy.</summary>
public sealed partial class VillageCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>Stands for the partner of an ambassador who found none.</summary>
    public const string AmbassadorNoPair = "NoPair";

    /// <summary>What an ambassador's earnings are made of.</summary>
    public enum EarningBonusType
    {
        BasicEarnings = 0,
        CaretakerBonus = 1,
        IntellectBonus = 2,
        JobBonus = 3,
        RankBonus = 4,
        WorkaholicBonus = 5,

        /// <summary>Only shown, never stored.</summary>
        FamilyBonus = 6,
    }

    /// <summary>
    /// Ties each command type to one handler. A handler may be synchronous or return a Task, as
    /// MakeAmbassadorsPair does. A new village command needs its line here to be handled.
    /// </summary>
    protected override void RegisterCommands()
    {
        Register<AddVillageBuildingCommand>(AddVillageBuilding);
        Register<LevelUpVillageBuildingCommand>(UpgradeVillageBuilding);
        Register<HireVillageBuildingCommand>(HireVillageBuilding);
        Register<SetFellowsVillageBuildingCommand>(SetFellowsVillageBuilding);
        Register<AddAmbassadorsCommand>(AddAmbassadors);
        Register<EducateAmbassadorsCommand>(EducateAmbassadors);
        Register<RestoreEnergyCommand>(RestoreEnergy);
        Register<RemoveAllAmbassadorsCommand>(RemoveAllAmbassadors);
        Register<ChangeAmbassadorNameCommand>(ChangeAmbassadorName);
        Register<ApplyOfflineRewardsCommand>(ApplyOfflineRewards);
        Register<ProduceGoldCommand>(ProduceGold);
        Register<MakeAmbassadorsPairCommand>(MakeAmbassadorsPair);
        Register<MakeAmbassadorsNoPairCommand>(MakeAmbassadorsNoPair);
        Register<CollectResourceFromFarmCommand>(CollectResourceFromFarm);
    }

    /// <summary>Fellows raise the limit of all buildings but the farm and the embassy.</summary>
    public static int GetBuildingMaxLevel(VelmorinGameProfile profile, VillageBuildingConfigData config,
        VillageBuildingLevelLimitBuffCalculator levelLimit) =>
        config.villageBuildingType.HasEmployeeIncome()
            ? config.max_level + (int)levelLimit.Evaluate(profile, config, 0)
            : config.max_level;

    /// <summary>The price of the next employees together.</summary>
    /// <param name="limit">The sum ends as soon as it is above this.</param>
    public static ulong GetPriceToHire(VillageBuildingConfigData config, VillageBuildingServerData building,
        MathFunctions mathFunctions, int count, ulong limit = ulong.MaxValue) =>
        StepPrices.Sum(building.employeeCount, count,
            employee => RulesMath.ToUInt64(config.EmployeeCost(mathFunctions).Evaluate(employee)), limit);

    /// <summary>
    /// The config is looked up and both refusals are made before the building is added. The check
    /// for an existing one keeps the list at one building of each type, which FindBuilding relies
    /// on, as it returns the first match.
    /// </summary>
    void AddVillageBuilding(VelmorinGameProfile profile, AddVillageBuildingCommand cmd)
    {
        var config = ConfigOf(profile, cmd.VillageBuildingType);
        if (profile.Village.FindBuilding(cmd.VillageBuildingType) is not null)
        {
            Refuse($"{cmd.VillageBuildingType} is already built");
            return;
        }
        if (!profile.TrySpendResource(ResourcesUtils.Gold, config.build_price, Rules, cmd))
        {
            Refuse($"Player doesn't have enough gold to build {cmd.VillageBuildingType}");
            return;
        }
        // A new building comes with its first employee, which is why hiring quests advance below
        // along with the building quests.
        profile.Village.Buildings.Add(new() { VillageBuildingType = cmd.VillageBuildingType, level = 1, employeeCount = 1 });
        RefreshIncome(profile, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.HireEmployees, 1);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.BuildBuilding, 1);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.BuildingsLevel, 1);
    }

    void UpgradeVillageBuilding(VelmorinGameProfile profile, LevelUpVillageBuildingCommand cmd)
    {
        var building = BuildingOf(profile, cmd.VillageBuildingType);
        var config = ConfigOf(profile, cmd.VillageBuildingType);
        // The limit itself can be reached but not passed: with a limit of 10, level 9 may rise and
        // level 10 is refused.
        if (building.level >= GetBuildingMaxLevel(profile, config, Rules.VillageBuildingLevelLimitBuffCalculator))
        {
            Refuse($"configData.max_level >= serverData.level for {cmd.VillageBuildingType}");
            return;
        }
        // Resource and price are both looked up by the level being left, so going from 3 to 4
        // costs the entry for 3. This has to come before the level rises. A failed payment ends
        // the command with the level unchanged.
        if (!profile.TrySpendResource(config.GetUpgradeIdCost(building.level), config.GetUpgradeCost(building.level), Rules, cmd)) return;
        building.level++;
        RefreshIncome(profile, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.BuildingsLevel, 1);
    }

    void HireVillageBuilding(VelmorinGameProfile profile, HireVillageBuildingCommand cmd)
    {
        var building = BuildingOf(profile, cmd.VillageBuildingType);
        var config = ConfigOf(profile, cmd.VillageBuildingType);

        // The room is the window's matter. Farm and embassy hire nobody, and have no price that would end a huge count.
        if (cmd.Count < 1 || cmd.Count > int.MaxValue - building.employeeCount || !cmd.VillageBuildingType.HasEmployeeIncome())
        {
            Refuse($"Can't hire {cmd.Count} employees for building {cmd.VillageBuildingType}");
            return;
        }
        var gold = profile.GetResourceCount(ResourcesUtils.Gold, Rules);
        // The player's gold is the limit, so a sum that can't be paid ends early. If the next
        // employees cost 10, 20 and 30 and the player has 25 gold, it ends at 30 after the second,
        // which is already too much. An affordable price is always the full one.
        var price = GetPriceToHire(config, building, Rules.Config<MathFunctions>(profile), cmd.Count, limit: gold);
        if (!profile.TrySpendResource(ResourcesUtils.Gold, price, Rules, cmd))
        {
            // The price named here may be only the part summed before the limit was passed.
            var message = $"[HireVillageBuilding] Player doesn't have enough gold to hire {cmd.Count} employees for building " +
                $"{cmd.VillageBuildingType}profile.GetResourceCount(ResourcesUtils.Gold) < price ({gold} < {price})";
            LogUtil.LogError(this, message);
            throw new InvalidOperationException(message);
        }
        building.employeeCount += cmd.Count;
        RefreshIncome(profile, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.HireEmployees, cmd.Count);
    }

    /// <summary>Whoever works here now works nowhere else.</summary>
    void SetFellowsVillageBuilding(VelmorinGameProfile profile, SetFellowsVillageBuildingCommand cmd)
    {
        // Finds the first id that is not the player's fellow, before any building is touched. An
        // empty list passes and clears the building.
        if (cmd.Fellows.Find(id => !profile.HasFellow(id)) is { } stranger)
        {
            Refuse($"Player doesn't have fellow {stranger}");
            return;
        }
        var hasChanged = false;
        foreach (var building in profile.Village.Buildings)
        {
            if (building.VillageBuildingType == cmd.VillageBuildingType)
            {
                // Counts as a change when either list has anyone in it, even if both name the same
                // fellows; only empty to empty needs no refresh.
                hasChanged |= cmd.Fellows.Count > 0 || building.fellows.Count > 0;
                // Distinct keeps a fellow who is named twice from working here twice.
                building.fellows = cmd.Fellows.Distinct().ToList();
            }
            else
            {
                hasChanged |= building.fellows.RemoveAll(cmd.Fellows.Contains) > 0;
            }
        }
        if (hasChanged) RefreshIncome(profile, cmd);
    }

    void RefreshIncome(VelmorinGameProfile profile, CommandDataBase cmd) => Rules.GoldCalculator.RefreshBuildingsIncome(profile, cmd);

    VillageBuildingConfigData ConfigOf(VelmorinGameProfile profile, VillageBuildingType type) =>
        Rules.Config<VillageConfigDataProvider>(profile).buildings[type];

    /// <summary>
    /// Throws instead of returning null. The handlers call it before they spend or change anything,
    /// so a command for a building that was never built leaves the village as it was.
    /// AddVillageBuilding asks FindBuilding itself, since there a missing building is the expected
    /// case.
    /// </summary>
    static VillageBuildingServerData BuildingOf(VelmorinGameProfile profile, VillageBuildingType type) =>
        profile.Village.FindBuilding(type) ?? throw new KeyNotFoundException($"The player has no building {type}.");
}
