using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

/// <summary>What the tests of the town do again and again.</summary>
public abstract class TownTest : PlayedGame
{
    protected VillageMainUIWindow Town => Host.Run(Windows.GetWindow<VillageMainUIWindow>);

    protected VillageBuilding Shop => new(Player, RentalStore);

    /// <summary>A player with the farm and the rental store, who is at that village quest.</summary>
    protected void StartWithStore(int workers = 1, int level = 1, int quest = 10, params string[] fellows) => Start((profile, rules) =>
    {
        profile.Village.Buildings.Add(new() { VillageBuildingType = FishFarm, level = 1, employeeCount = 1 });
        profile.Village.Buildings.Add(new() { VillageBuildingType = RentalStore, level = level, employeeCount = workers });
        profile.Village.VillageQuestId["village"] = quest;
        rules.RewardsApplier.ApplyRewards(profile, [.. fellows.Select(id => new RewardBase(RewardType.Fellow, id, 1))], new ProduceGoldCommand());
    });

    protected void StartInTown(Sample sample)
    {
        Start(sample);
        Show<VillageMainUIWindow>(hideOtherWindows: true);
    }

    protected void TapBuilding(VillageBuildingType type)
    {
        Town.Map.LookAt(Town.ViewOf(type).Plot.Ground, Town.Map.Zoom);
        Tap($"VillageMainUIWindow/{type}");
    }

    protected void SetGold(ulong gold) => Change(profile => profile.Resources.Resources["gold"] = gold);
}
