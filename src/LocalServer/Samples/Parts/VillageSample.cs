/*
 * Builds up the town: buildings, their levels and workers, fellows at the workplaces, and the
 * roadmap tasks. Build, Staff and ClaimTasks depend on each other's results, so Grow repeats them
 * until a pass brings neither a claim nor a new building. Today claims what was completed since.
 */
namespace Velmorin.LocalServer;

/// <summary>Builds what is unlocked, the older buildings higher, and claims the town's tasks as far as they are done.</summary>
sealed class VillageSample(SampleLife life) : SamplePart(life)
{
    public override int Order => -10;

    /// <summary>
    /// The cheapest come first, and Build takes the index in this order as age, so a changed price
    /// moves the goals for level and staff too.
    /// </summary>
    IEnumerable<KeyValuePair<VillageBuildingType, VillageBuildingConfigData>> Buildings =>
        Config<VillageConfigDataProvider>().buildings.OrderBy(building => building.Value.BuildPrice).Take(Goal(10, int.MaxValue));

    /// <summary>
    /// The loop joins its two calls with | because || would skip Build after a successful claim.
    /// </summary>
    public override void Grow()
    {
        Build();
        Life.Until(() => Profile.Statistic.CollectResourceFromFarmTotal >= 5, () => Life.Wait(TimeSpan.FromSeconds(1)).Try(new CollectResourceFromFarmCommand()));
        // Each building opens tasks, and each task buildings.
        do Staff();
        while (ClaimTasks() | Build());
    }

    public override void Today() => ClaimTasks();

    /// <summary>
    /// True only for a new building; levels and hired workers don't count, or Grow would go round
    /// again for them.
    /// </summary>
    bool Build()
    {
        var before = Profile.Village.Buildings.Count;
        foreach (var (index, (type, config)) in Buildings.Index())
        {
            if (Profile.Village.FindBuilding(type) is null && config.binaryQuestUnlock.IsUnlocked(Profile, Rules.QuestProgressController))
            {
                Life.Try(new AddVillageBuildingCommand { VillageBuildingType = type });
            }
            // Skips what is still locked or was refused. An embassy is built but neither raised
            // nor staffed here.
            if (Profile.Village.FindBuilding(type) is not { } building || type == VillageBuildingType.Embassy) continue;

            Life.Until(() => building.level >= Goal(8 - index / 2, 32 - index), new LevelUpVillageBuildingCommand { VillageBuildingType = type });
            // With room for 50, a goal of 60 and 20 at work, 30 are missing. Far down the list the
            // goal can fall below 0, and then nobody is hired.
            var missing = Math.Min(config.GetMaxEmployeesCount(building.level), Goal(60 - 5 * index, 260 - 11 * index)) - building.employeeCount;
            if (type.HasEmployeeIncome() && missing > 0) Life.Try(new HireVillageBuildingCommand { VillageBuildingType = type, Count = missing });
        }
        return Profile.Village.Buildings.Count > before;
    }

    /// <summary>One fellow for each workplace, as far as there are fellows; the last of many stays free.</summary>
    void Staff()
    {
        // Buildings not yet built come as null and are dropped by OfType, so no fellow is paired
        // with them.
        var workplaces = Buildings.Where(config => config.Key.HasEmployeeIncome()).Select(config => Profile.Village.FindBuilding(config.Key));
        foreach (var (building, fellow) in workplaces.OfType<VillageBuildingServerData>().Zip(Profile.Fellows.Collection!.Take(10)))
        {
            if (building.fellows.Contains(fellow.Id)) continue;
            Life.Try(new SetFellowsVillageBuildingCommand { VillageBuildingType = building.VillageBuildingType, Fellows = [fellow.Id] });
        }
    }

    bool ClaimTasks()
    {
        var hasClaimed = false;
        foreach (var (line, last) in new[] { ("village", Goal(46, 57)), ("epic", Goal(1, 8)) })
        {
            foreach (var task in Config<VillageQuestsRoadmapConfigProvider>().GetQuests(line))
            {
                // Reads the current id anew for each task, starting at 1 for a line without an
                // entry. After a claim that moves it from 5 to 6, task 6 can follow in the same
                // pass; the first unfinished one ends the line.
                if (task.id > last || task.id != Profile.Village.VillageQuestId.GetValueOrDefault(line, 1)) continue;
                if (!Rules.QuestProgressController.GetQuestState(Profile, task.questConfigData).IsCompleted) break;
                hasClaimed |= Life.Try(new SelectNextVillageQuestCommand { Type = line });
            }
        }
        return hasClaimed;
    }
}
