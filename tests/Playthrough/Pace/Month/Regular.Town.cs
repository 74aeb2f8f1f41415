/*
 * Builds up the town and teaches in the embassy. GrowTown puts up what can be paid, fishes if the
 * quest wants it, and then upgrades, hires and staffs building by building. Teach spends gold and
 * energy on lessons and may end with a union. The town's current quest steers much of this: it
 * starts the fishing and the search for a partner, and it lifts the spending limits for the
 * building that it names.
 */
namespace Velmorin.Playthrough;

// Buildings, workers and the embassy.
partial class Regular
{
    /// <summary>Of her gold she spends no more than this on one level, or on the workers of one building: the sea wants the rest.</summary>
    const double ShareForLevel = 0.1, ShareForWorkers = 0.05;

    const string InsightBox = "insight_box";

    /// <summary>
    /// Has all configured types, built or not, so callers must filter.
    /// </summary>
    IEnumerable<VillageBuilding> Buildings =>
        Player.Table<VillageConfigDataProvider>().buildings.Keys.Select(type => new VillageBuilding(Player, type));

    QuestProgressState Quest => game.Get<VillageQuestsRoadmapService>().GetQuestState(VillageQuestsRoadmapService.VillageLine)!;

    void GrowTown()
    {
        // The gold is compared anew for each building, after those before it were paid. The shares
        // for levels and workers don't apply here: a new building may take all of it.
        foreach (var building in Buildings.Where(building => building.CanBuild && building.Config.build_price <= Gold))
        {
            Do(new AddVillageBuildingCommand { VillageBuildingType = building.Type });
        }

        Fish();
        // The lowest first, so that plans and insights go where they are cheapest.
        var built = Buildings.Where(building => building.IsBuilt && building.Type != VillageBuildingType.Embassy);
        // Sorted once: a building that rises in this loop keeps its turn.
        foreach (var building in built.OrderBy(building => building.Level))
        {
            while (IsWorthUpgrading(building)) Do(new LevelUpVillageBuildingCommand { VillageBuildingType = building.Type });
            if (!building.Type.HasEmployeeIncome()) continue;
            Hire(building);
            Staff(building);
        }
    }

    /// <summary>Only while the town's quest asks for it.</summary>
    void Fish()
    {
        // The quest is read again on each round, so collecting stops as soon as it is completed or
        // another takes its place.
        while (Quest is { IsCompleted: false, ProgressConfigData.quest_type: "collect_resource_from_farm_total" })
        {
            game.Wait(1);
            Do(new CollectResourceFromFarmCommand());
        }
    }

    /// <summary>
    /// More than a question: it may open insight boxes to make the upgrade payable, so call it only
    /// when the upgrade is meant to follow.
    /// </summary>
    bool IsWorthUpgrading(VillageBuilding building)
    {
        var (resource, price) = building.UpgradeCost;
        // Price 8 with 3 in store leaves 5 missing; with 10 in store it leaves 0, as the smaller
        // number is taken off and the result can't fall below zero.
        var missing = price - Math.Min(price, Player.Count(resource));
        if (building.Level < building.MaxLevel && resource.StartsWith("insight_", StringComparison.Ordinal) && missing <= Player.Count(InsightBox))
        {
            Choose(InsightBox, resource, missing);
        }
        // With 400 gold a level may cost 40, or all 400 if the quest names this building. Prices
        // in other resources have no such limit.
        return building.CanUpgrade && (resource != ResourcesUtils.Gold || price <= Gold * ShareOf(ShareForLevel, building));
    }

    void Hire(VillageBuilding building)
    {
        // Shrinks by a quarter, rounded down, until the price fits: 10, 7, 5, 3, 2, 1, 0. This may
        // end a little below what she could pay, and at 0 nobody is hired.
        var count = building.MaxEmployees - building.Record.employeeCount;
        while (count > 0 && building.PriceToHire(count) > Gold * ShareOf(ShareForWorkers, building)) count = count * 3 / 4;
        if (count > 0) Do(new HireVillageBuildingCommand { VillageBuildingType = building.Type, Count = count });
    }

    /// <summary>What the town's quest names may have all of it.</summary>
    double ShareOf(double usual, VillageBuilding building) => Quest.ProgressConfigData.modulation == building.Type.ToString() ? 1 : usual;

    /// <summary>Everybody works where their temperament fits.</summary>
    void Staff(VillageBuilding building)
    {
        while (building.CanAssignAnyFellow)
        {
            // First throws when nobody fits, so this relies on CanAssignAnyFellow being true only
            // while such a fellow is idle.
            var idle = Fellows.First(fellow => fellow.Config.Type == building.Config.buildingCoreType && building.WorkplaceOf(fellow.Id) is null);
            // The command takes the whole crew, so those already at work are sent along with the
            // new one.
            Do(new SetFellowsVillageBuildingCommand { VillageBuildingType = building.Type, Fellows = [.. building.Record.fellows, idle.Id] });
        }
    }

    /// <summary>Lessons for as long as the seats have energy; the first graduate finds a partner.</summary>
    void Teach()
    {
        // A copy of the list, because lessons can empty seats while the loop runs.
        foreach (var seat in Player.TakenSeats().ToList())
        {
            // HasEnergy stands last because it may use up restoring items, which would be wasted
            // if the gold didn't suffice.
            while (seat.Ids.Count > 0 && Player.NextLesson(seat) is var lesson && lesson.Price <= Gold && HasEnergy(seat, lesson))
            {
                Do(new EducateAmbassadorsCommand { SlotId = seat.SlotId });
            }
        }

        if (Quest is { IsCompleted: false, ProgressConfigData.quest_type: "union_ambassadors_total" }) FindPartner();
    }

    bool HasEnergy(VillageEmbassySlotServerData seat, EmbassyLesson lesson)
    {
        // Never more than is needed to graduate: at 4 energy, with 30 needed and 12 items in
        // store, it uses 12. Max comes before the cast, since a negative number would turn into a
        // huge one.
        var refill = Math.Min((ulong)Math.Max(0, lesson.EnergyToGraduate - seat.Energy), Player.Count(ResourcesUtils.RestoreEmbassyEnergy));
        if (seat.Energy < lesson.Energy && refill > 0)
        {
            Do(new UseResourceCommand { ResourceId = ResourcesUtils.RestoreEmbassyEnergy, CountUse = refill, Params1 = seat.SlotId });
        }
        // Read again after the refill, which may still have been too small for the lesson.
        return seat.Energy >= lesson.Energy;
    }

    void FindPartner()
    {
        var hall = game.Get<UnionHallRequests>();
        // A graduate is somebody who is neither settled nor in a seat. With none, the hall is not
        // asked; with one, the first of the others' offers is taken, so there has to be at least
        // one.
        var graduate = Profile.Village.Ambassadors.Find(ambassador => !ambassador.IsSettled && Profile.Village.FindSlotOf(ambassador.Id) is null);
        if (graduate is not null) hall.Pair(game.Host.Run(() => hall.LoadOthersOffers(0, default))![0], graduate);
    }
}
