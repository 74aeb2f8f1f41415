using Change = Velmorin.Client.Features.BuildingProgressItem.Change;

namespace Velmorin.Client.Features;

/// <summary>The rows that tell what the step from a level to the next brings. Level 0 is the bare plot.</summary>
public sealed class BuildingProgress(float rowHeight = 84) : Column(14)
{
    /// <summary>Before the upgrade: only what changes.</summary>
    public void ShowNextLevel(VillageBuildingConfigData config, int level)
    {
        Change[] changes =
        [
            LevelOf(level),
            Workers(config, level),
            Step("bar-chart", "#village_building_upgrade_popup_multiplier", level, at => config.GetIncomeMultiplier(at) * 100L, "%"),
        ];
        Show(changes.Where(change => change.Next != change.Current));
    }

    /// <summary>After building or upgrading: what it had, and what it has now.</summary>
    public void ShowResult(VillageBuildingConfigData config, int levelBefore) => Show(config.villageBuildingType switch
    {
        VillageBuildingType.FishFarm => Farm(config, levelBefore),
        VillageBuildingType.Embassy => [LevelOf(levelBefore)],
        _ =>
        [
            LevelOf(levelBefore),
            Workers(config, levelBefore),
            Step("i_resource_gold", "#village_building_upgrade_popup_per_worker", levelBefore, at => config.GetEmployeeIncome(at)),
        ],
    });

    public void ShowFarm(VillageBuildingConfigData config, int level, bool hasNext) =>
        Show(Farm(config, level).Select(change => hasNext ? change : change with { Next = 0 }));

    void Show(IEnumerable<Change> changes) => this.Show(changes, () => new BuildingProgressItem(rowHeight), (row, change) => row.Init(change));

    static Change[] Farm(VillageBuildingConfigData config, int level) =>
    [
        LevelOf(level),
        Step("bar-chart", "#village_building_upgrade_popup_bonus", level, at => (long)(config.GetBonus(at) * 100), "%"),
        Step("i_resource_gold", "#village_building_upgrade_popup_tap", level, at => config.GetEmployeeIncome(at)),
        Step("fishing-pole", "#village_building_upgrade_popup_auto_tap", level, at => config.GetAutoTap(at)),
    ];

    static Change LevelOf(int level) => Step("glowing-star", "#level", level, at => at);

    static Change Workers(VillageBuildingConfigData config, int level) =>
        Step("fellows", "#village_building_upgrade_popup_room", level, at => config.GetMaxEmployeesCount(at));

    static Change Step(string icon, string title, int level, Func<int, long> valueAt, string postfix = "") =>
        new(icon, title, level > 0 ? (ulong)valueAt(level) : 0, (ulong)valueAt(level + 1), postfix);
}
