/*
 * Tops up gold, experience and materials in each round, and at the end sets balances to exact
 * counts. Its low Order puts it before parts such as VillageSample, which spend the supplies, and
 * lets later parts still change the final balances.
 */
namespace Velmorin.LocalServer;

/// <summary>Supplies the other parts while the player grows, and leaves balances that look lived in.</summary>
sealed class StorageSample(SampleLife life) : SamplePart(life)
{
    static readonly string[] materials =
    [
        "building_plan", "insight_diligent", "insight_informed", "insight_brave", "insight_inspiring", "insight_unfettered", "limit_break_stone",
        "limit_break_crystal", "skill_scroll", "awaken_pearl", "handcraft_kit", "artifact_upgrade_resource", "artifact_awaken_resource",
    ];

    static readonly ulong[] counts = [3, 48, 12, 250, 7, 1, 95, 1240, 26];

    public override int Order => -100;

    public override void Grow()
    {
        Life.Have(ResourcesUtils.Gold, Goal<ulong>(40_000_000, 2_000_000_000_000));
        Life.Have(ResourcesUtils.FellowXp, Goal<ulong>(20_000, 200_000_000));
        foreach (var id in materials) Life.Have(id, Goal<ulong>(100, 50_000));
    }

    public override void Today()
    {
        // Both come before the balances are set, so what they add doesn't alter the final counts.
        Life.Do(new ProduceGoldCommand());
        Life.Do(new RestoreResourceCommand());
        Life.Leave(ResourcesUtils.Gold, Goal<ulong>(840_000, 73_500_000_000));
        Life.Leave(ResourcesUtils.FellowXp, Goal<ulong>(2_400, 8_600_000));
        if (Life.IsVeteran)
        {
            // Leaves out whatever refills with time. The counts repeat after nine items.
            var items = Config<ResourcesConfigProvider>().resources.Values.Where(item => (item.showInStorage || item.IsEvent) && item.restore_time == 0);
            foreach (var (index, item) in items.Index()) Life.Leave(item.id, item.IsEvent ? 120 : counts[index % counts.Length]);
            Life.Leave(ResourcesUtils.Gems, 18_450);
        }
        // Follows the loop over all items so that these counts win: 0 to 4 in turn, or 900 rising
        // by 135 to 2520 for the thirteenth.
        foreach (var (index, id) in materials.Index()) Life.Leave(id, (ulong)Goal(index % 5, 900 + 135 * index));
    }
}
