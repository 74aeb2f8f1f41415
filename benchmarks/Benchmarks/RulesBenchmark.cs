namespace Velmorin.Benchmarks;

/// <summary>The rules with a player who owns nearly everything.</summary>
public static class RulesBenchmark
{
    public static void Run()
    {
        var sheets = Path.Combine("content", "sheets");
        Measure.Microseconds("create the rules with all sheets", 150_000, 8, () => RulesHost.Create(ConfigLoader.Load(sheets)));

        var rules = RulesHost.Create(ConfigLoader.Load(sheets));
        var player = RichPlayer(rules);
        Measure.Microseconds("state hash", 50, 20_000, () => player.ComputeHash());
        var gold = player.GetResourceCount(ResourcesUtils.Gold, rules);
        var time = RulesClock.TimeOfDay;
        Measure.Microseconds("produce gold", 20, 20_000, () =>
        {
            time = time.AddSeconds(1);
            var command = new ProduceGoldCommand { ClientUtcDateTime = time.ToISOFormat() };
            rules.CommandProcessor.ExecuteCommand(player, command).GetAwaiter().GetResult();
        });
        if (player.GetResourceCount(ResourcesUtils.Gold, rules) == gold) throw new InvalidOperationException("No gold was produced.");
    }

    static VelmorinGameProfile RichPlayer(RulesHost rules)
    {
        var player = (VelmorinGameProfile)new VelmorinGameProfileCreator().CreateDefaultProfile(Guid.NewGuid(), "EUR-1", "1.1.0",
            rules.ConfigService.GetLastConfigsHash(null) ?? "", "", null, _ => Task.FromResult(false), isProductionServer: true, "").Result;
        foreach (var fellow in rules.Config<FellowDataProvider>(player).FellowDictionary.Values.Take(60))
        {
            player.AddFellow(new FellowOwnedData { Id = fellow.Id, Level = 100 });
        }

        foreach (var member in rules.Config<FamilyDataProvider>(player).FamilyDictionary.Values.Take(40))
        {
            player.AddFamily(new FamilyOwnedData { Id = member.Id });
        }

        foreach (var type in Enum.GetValues<VillageBuildingType>())
        {
            player.Village.Buildings.Add(new VillageBuildingServerData { VillageBuildingType = type, level = 10, employeeCount = 50 });
        }

        var command = new ProduceGoldCommand();
        foreach (var id in rules.Config<ResourcesConfigProvider>(player).resources.Keys) player.AddResource(id, 1_000_000, rules, command);
        rules.GoldCalculator.UpdateBuildingsCache(player);
        return player;
    }
}
