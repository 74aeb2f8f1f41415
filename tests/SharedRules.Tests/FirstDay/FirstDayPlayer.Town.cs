namespace Velmorin.SharedRules.Tests;

/// <summary>The village, the fellows and the people at home.</summary>
sealed partial class FirstDayPlayer
{
    int outings;

    IEnumerable<VillageBuildingServerData> Workplaces =>
        Profile.Village.Buildings.Where(building => building.VillageBuildingType.HasEmployeeIncome());

    VillageBuildingConfigData Config(VillageBuildingType type) => run.Rules.Config<VillageConfigDataProvider>(Profile).buildings[type];

    bool CanBuild(VillageBuildingType type) => Profile.Village.FindBuilding(type) is null &&
        Config(type).binaryQuestUnlock.IsUnlocked(Profile, run.Rules.QuestProgressController);

    bool Build(VillageBuildingType type)
    {
        var isBuilt = CanBuild(type) && Try(new AddVillageBuildingCommand { VillageBuildingType = type }, () => Profile.Village.Buildings.Count, 6);
        if (isBuilt) AssignFellows();
        return isBuilt;
    }

    bool Hire(VillageBuildingType type)
    {
        var building = Profile.Village.FindBuilding(type)!;
        return building.employeeCount < Config(type).GetMaxEmployeesCount(building.level) &&
            Try(new HireVillageBuildingCommand { VillageBuildingType = type, Count = 1 }, () => building.employeeCount, building.employeeCount > 20 ? 0.15 : 1);
    }

    bool Upgrade(VillageBuildingType type) => Profile.Village.FindBuilding(type) is { } building &&
        Try(new LevelUpVillageBuildingCommand { VillageBuildingType = type }, () => building.level, 3);

    /// <summary>Levels that cost plans and insights are always worth it.</summary>
    bool UpgradeWithPlans() => Workplaces.OrderBy(building => building.level).ToList()
        .Exists(building => !CostsGold(building) && Upgrade(building.VillageBuildingType));

    bool CostsGold(VillageBuildingServerData building) =>
        Config(building.VillageBuildingType).GetUpgradeIdCost(building.level) == ResourcesUtils.Gold;

    /// <summary>Everybody works where the own temperament fits, else where there is room.</summary>
    void AssignFellows()
    {
        var places = Workplaces.OrderByDescending(building => building.income).ToDictionary(building => building.VillageBuildingType, _ => new List<string>());
        var idle = Profile.Fellows.Collection!.Select(fellow => fellow.Id).ToList();
        foreach (var mustFit in new[] { true, false })
        {
            foreach (var (type, fellows) in places)
            {
                var room = Config(type).FellowsRequirements.Count(workers => workers <= Profile.Village.FindBuilding(type)!.employeeCount);
                var fitting = idle.FindAll(id => !mustFit || run.Rules.FellowModule.GetConfigData(Profile, id)!.Type == Config(type).BuildingCoreType);
                fellows.AddRange(fitting.Take(room - fellows.Count));
                idle.RemoveAll(fellows.Contains);
            }
        }

        foreach (var (type, fellows) in places)
        {
            run.Run(new SetFellowsVillageBuildingCommand { VillageBuildingType = type, Fellows = fellows });
        }
    }

    /// <param name="share">Of the gold that the player has.</param>
    bool SpendGold(double share)
    {
        var gold = Owned(ResourcesUtils.Gold);
        var questPrice = GetQuestPrice();
        var patience = questPrice > 0 && questPrice < gold + Income * 60 ? 60 : 3600 + now / 8;
        var purchases = GetPurchases().OrderBy(purchase => purchase.PaysBackIn).ToList();
        if (purchases.Exists(purchase => purchase.PaysBackIn < patience && purchase.Price <= gold * share && purchase.Buy())) return true;
        var reserve = purchases.Where(purchase => purchase.PaysBackIn < 300).Select(purchase => purchase.Price).DefaultIfEmpty().Min();
        var savesForBuilding = questPrice > 0 && Goal.quest_type == "build_building_total";
        return Quest > 7 && !savesForBuilding && MilePrice + reserve / 2 < gold * share && Sail();
    }

    double GetQuestPrice() => Goal.quest_type switch
    {
        "build_building_total" when Named is { } type && CanBuild(type) => Config(type).BuildPrice,
        "hire_employees_total" when Named is { } type => GetHirePrice(Profile.Village.FindBuilding(type)!),
        "complete_stage_total" => MilePrice,
        _ => 0,
    };

    double GetHirePrice(VillageBuildingServerData building) => VillageCommandProcessor.GetPriceToHire(
        Config(building.VillageBuildingType), building, run.Rules.Config<MathFunctions>(Profile), 1);

    /// <summary>All that gold buys for the village.</summary>
    IEnumerable<Purchase> GetPurchases()
    {
        foreach (var building in Workplaces)
        {
            var type = building.VillageBuildingType;
            if (building.employeeCount < Config(type).GetMaxEmployeesCount(building.level))
            {
                yield return Purchase.Of(GetHirePrice(building), GetIncome(building, 0, 1) - building.income, () => Hire(type));
            }

            if (CostsGold(building))
            {
                yield return Purchase.Of(Config(type).GetUpgradeCost(building.level), GetIncome(building, 1, 5) - building.income, () => Upgrade(type));
            }
        }

        if (Profile.Village.FindBuilding(VillageBuildingType.FishFarm) is { } farm)
        {
            // It taps by itself later, and raises all others a little.
            var gain = GetTaps(farm.level + 1) - GetTaps(farm.level) + 0.03 * Income / (1.5 + 0.03 * farm.level);
            yield return Purchase.Of(Config(farm.VillageBuildingType).GetUpgradeCost(farm.level), gain, () => Upgrade(VillageBuildingType.FishFarm));
        }

        foreach (var type in Enum.GetValues<VillageBuildingType>().Where(type => type.HasEmployeeIncome() && Exists(type) && CanBuild(type)))
        {
            // A new building is a new pleasure: worth more than its income.
            var gain = GetIncome(new() { VillageBuildingType = type, level = 1 }, 0, 10);
            yield return Purchase.Of(Config(type).BuildPrice, gain * 5, () => Build(type));
        }

        double GetTaps(int level) => Config(VillageBuildingType.FishFarm).GetEmployeeIncome(level) * (Config(VillageBuildingType.FishFarm).GetAutoTap(level) + 0.05);

        bool Exists(VillageBuildingType type) => run.Rules.Config<VillageConfigDataProvider>(Profile).buildings.ContainsKey(type);
    }

    /// <summary>What a building would earn with more levels and employees.</summary>
    double GetIncome(VillageBuildingServerData building, int levels, int employees) => run.Rules.GoldCalculator.GetIncomeValueByBuilding(
        new GoldCalculator.BuildingWrapper(new()
        {
            VillageBuildingType = building.VillageBuildingType,
            level = building.level + levels,
            employeeCount = building.employeeCount + employees,
            fellows = building.fellows,
        }, Config(building.VillageBuildingType)), Profile);

    /// <summary>The lowest fellow first; in the beginning that is always tamsin.</summary>
    bool Train() => Profile.Fellows.Collection!.OrderBy(fellow => fellow.Id == "tamsin" && Quest < 16 ? 0 : fellow.Level).ToList().Exists(fellow =>
        Try(new FellowLimitBreakCommand { Id = fellow.Id }, () => fellow.LastLimitBreakLevel, 5) ||
        Try(new FellowLevelUpCommand { Id = fellow.Id, Levels = 1 }, () => fellow.Level, fellow.Level < 14 ? 0.7 : 0.1));

    bool ImproveFellows()
    {
        var module = run.Rules.FellowModule;
        return Profile.Fellows.Collection!.OrderBy(fellow => fellow.Skills?.Sum(skill => skill.UpgradeLevel) ?? 0).ToList().Exists(fellow =>
        {
            var config = module.GetConfigData(Profile, fellow.Id)!;
            return Learn(config.OperationData.SkillId!, FellowSkillCategory.Operation) ||
                Learn(config.AptitudeSkills[0].SkillId, FellowSkillCategory.Aptitude) ||
                Try(new FellowUpgradeAwakenLevelCommand { Id = fellow.Id }, () => fellow.AwakenLevel, 4) || Equip(fellow);

            bool Learn(string skillId, FellowSkillCategory category) =>
                Try(new FellowUpgradeSkillCommand { Id = fellow.Id, SkillId = skillId, SkillCategory = category, Levels = 1 },
                    () => module.GetSkillLevel(Profile, skillId, category, fellow), 1);
        });
    }

    bool Equip(FellowOwnedData fellow)
    {
        var artifacts = Profile.Artifacts.OwnedArtifacts;
        if (artifacts.Find(artifact => artifact.OwnerFellowId == fellow.Id) is { } worn)
        {
            return Try(new ArtifactUpgradeCommand { Uid = worn.UId }, () => worn.Level, 0.1);
        }

        return artifacts.Find(artifact => artifact.OwnerFellowId.Length == 0) is { } free &&
            Try(new EquipCommand { Uid = free.UId, FellowId = fellow.Id }, () => free.OwnerFellowId.Length, 6);
    }

    bool UseItems()
    {
        if (Quest < 9) return false;
        var fellow = Profile.Fellows.Collection![0].Id;
        var member = Profile.Family.Collection!.MinBy(member => run.Rules.FamilyModule.GetIntimacy(Profile, member))?.Id ?? "";
        string[] insights = ["insight_diligent", "insight_informed", "insight_brave", "insight_inspiring", "insight_unfettered"];
        return Use("grand_earning_card") || Use("earning_card") || Use("basic_earning_card") || Use("basic_hire_card") || Use("advanced_hire_card") ||
            Use("basic_elixir", fellow) || Use("advanced_elixir", fellow) ||
            (member.Length > 0 && Quest > 31 && (Use("intimacy_box", member) || Use("blessing_box", member))) ||
            Choose("insight_box", insights.MinBy(Owned)!) || Choose("gift_box", "gift_orchid");

        bool Use(string id, string whom = "") => Owned(id) > 0 &&
            Try(new UseResourceCommand { ResourceId = id, CountUse = Owned(id), StringParams1 = whom }, () => -(double)Owned(id), 2);

        bool Choose(string id, string what) => Owned(id) > 0 &&
            Try(new UseSelectCommand { ResourceId = id, ExchangeResources = new() { [what] = (int)Owned(id) } }, () => -(double)Owned(id), 2);
    }

    /// <summary>Outings with those who live in the house, while there is room for the people whom they bring.</summary>
    bool GoOut(int most = int.MaxValue)
    {
        if (Quest < 18) return false;
        run.Run(new RestoreResourceCommand());
        var hasGone = false;
        for (; most > 0 && Owned(ResourcesUtils.DateEnergy) > 0 && (Goal.quest_type.Contains("dates") || HasRoom()); most--)
        {
            var outing = run.Rules.FamilyModule.GetDateResult(Profile, "", FamilyDateCommand.DateType.Random)!;
            run.Run(new FamilyDateCommand());
            Take(++outings <= 2 ? 90 : 8);
            TakeIn(outing);
            hasGone = true;
        }

        return hasGone;

        bool HasRoom() => run.Rules.FamilyModule.HasAvailableAmbassadorSlot(Profile);
    }

    bool StayHome() => Profile.Family.Collection!.Exists(member =>
    {
        var module = run.Rules.FamilyModule;
        return (Quest > 31 && module.GetIntimacyGifts(Profile).Keys.Concat(module.GetBlessingPowerGifts(Profile).Keys).Any(Give)) ||
            Try(new FamilyUpgradeBondCommand { Id = member.Id }, () => (double)member.Bond, 5) ||
            module.BlessingSkills(Profile).Any(skill => Try(new FamilyUpgradeBlessingSkillCommand { Id = member.Id, SkillId = skill.SkillId, Levels = 1 },
                () => member.BlessingSkills.GetValueOrDefault(skill.SkillId)?.UpgradeLevel ?? 0, 2)) ||
            (Quest > 50 && Try(new FamilyUpgradeBuildingSkillCommand { Id = member.Id, SkillId = "craft_diligent" },
                () => member.BuildingSkills.GetValueOrDefault("craft_diligent")?.UpgradeAttempts ?? 0, 2));

        bool Give(string gift) => Owned(gift) > 0 &&
            Try(new FamilyGiftCommand { Id = member.Id, GiftId = gift, Count = Owned(gift) }, () => -(double)Owned(gift), 2);
    }) || Fight() || Marry();

    /// <param name="PaysBackIn">Seconds.</param>
    sealed record Purchase(double PaysBackIn, double Price, Func<bool> Buy)
    {
        public static Purchase Of(double price, double gain, Func<bool> buy) => new(price / Math.Max(gain, 0.01), price, buy);
    }
}
