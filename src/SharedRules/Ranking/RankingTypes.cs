namespace Velmorin.SharedRules;

/// <summary>The statistics by which the server ranks all its players, as they stand in the address "Ranking/top/...".</summary>
public static class RankingTypes
{
    public const string MaxFellowPower = "Statistic.MaxFellowPower";
    public const string MaxIncome = "Statistic.MaxIncome";
    public const string MaxIntimacyFamily = "Statistic.MaxIntimacyFamily";
    public const string MaxEarningAmbassador = "Statistic.MaxEarningAmbassador";
}
