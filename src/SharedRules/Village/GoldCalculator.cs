namespace Velmorin.SharedRules.Village;

/// <summary>Gold a second of buildings and ambassadors, kept in the profile's statistics.</summary>
public sealed class GoldCalculator
{
    readonly RulesHost rules;

    public GoldCalculator(RulesHost rules) => this.rules = rules;

    /// <summary>A building of the profile with its row of the village sheet.</summary>
    public sealed record BuildingWrapper(VillageBuildingServerData ServerData, VillageBuildingConfigData configData)
    {
        public ulong VillageBuildingIncome => ServerData.income;
    }

    /// <summary>Buildings earn nothing yet, so nothing changes.</summary>
    public VillageIncomeUpdateCacheChanges UpdateBuildingsCache(VelmorinGameProfile profile, CommandDataBase command) => new();

    /// <summary>All gold a second, as last worked out.</summary>
    public static ulong GetTotalGoldIncomeValue(VelmorinGameProfile profile) =>
        unchecked(profile.Statistic.IncomeBuildings + profile.Statistic.IncomeAmbassadors);

    /// <summary>The short form of an amount: 2345678 is "2.35M".</summary>
    public static string GetResourceValueForUI(decimal value, string format)
    {
        var (unit, suffix) = value switch
        {
            > 1_000_000_000_000 => (1_000_000_000_000m, "T"),
            > 1_000_000_000 => (1_000_000_000m, "B"),
            > 1_000_000 => (1_000_000m, "M"),
            > 1_000 => (1_000m, "K"),
            _ => (1m, ""),
        };
        return (value / unit).ToString(format, CultureInfo.InvariantCulture) + suffix;
    }
}
