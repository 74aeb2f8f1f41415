namespace Velmorin.SharedRules;

/// <summary>The statistics by which the server ranks all its players.</summary>
public static class RankingTypes
{
    public const string MaxFellowPower = "Statistic.MaxFellowPower";
    public const string MaxIncome = "Statistic.MaxIncome";
    public const string MaxIntimacyFamily = "Statistic.MaxIntimacyFamily";
    public const string MaxEarningAmbassador = "Statistic.MaxEarningAmbassador";

    /// <summary>Where the client asks for one of them.</summary>
    public static string PathOf(string type) => "Ranking/top/" + type;
}
