namespace Velmorin.SharedRules;

/// <summary>The counter store gathers a share of the player's income, for some hours at most. Only the time of its last claim is stored.</summary>
public static partial class PvPUtils
{
    public static ulong GetGoldCountToClaim(VelmorinGameProfile profile, RulesHost rules, DateTime utcNow) =>
        GetGoldCountToClaim(profile, rules, profile.PvPData.LastClaimTime, profile.PvPData.CounterLevel, utcNow);

    public static ulong GetGoldCountToClaim(VelmorinGameProfile profile, RulesHost rules, string lastClaimTime, int counterLevel, DateTime utcNow)
    {
        var mathFunctions = rules.Config<MathFunctions>(profile);
        var seconds = Math.Min(GetTimeLimitToClaim(counterLevel, mathFunctions), GetStoreAge(lastClaimTime, rules.Config<Constants>(profile), utcNow));
        return GoldCalculator.GetTotalGoldIncomeValue(profile) * RulesMath.ToUInt64(GetCounterRatio(counterLevel, mathFunctions) * seconds);
    }

    /// <summary>The share of the income that the store gathers.</summary>
    public static double GetCounterRatio(int counterLevel, MathFunctions mathFunctions) => mathFunctions.Evaluate("pvp_counter_ratio", counterLevel);

    /// <summary>The gold that it gathers each second.</summary>
    public static ulong GetCounterIncome(VelmorinGameProfile profile, int counterLevel, MathFunctions mathFunctions) =>
        (ulong)(GoldCalculator.GetTotalGoldIncomeValue(profile) * GetCounterRatio(counterLevel, mathFunctions).ToDecimal());

    /// <summary>The seconds until an empty store is full.</summary>
    public static int GetTimeLimitToClaim(int counterLevel, MathFunctions mathFunctions) => (int)GetStorageLimit(counterLevel, mathFunctions);

    public static ulong GetUpgradeCounterPrice(VelmorinGameProfile profile, MathFunctions mathFunctions) =>
        RulesMath.ToUInt64(mathFunctions.Evaluate("pvp_counter_upgrade_price", profile.PvPData.CounterLevel));

    public static bool CanUpgradeCounter(VelmorinGameProfile profile, RulesHost rules) =>
        profile.GetResourceCount(ResourcesUtils.PvPCounterUpgradeResource, rules) >= GetUpgradeCounterPrice(profile, rules.Config<MathFunctions>(profile));

    internal static double GetStorageLimit(int counterLevel, MathFunctions mathFunctions) =>
        mathFunctions.Evaluate("pvp_counter_storage_limit_seconds", counterLevel);

    /// <summary>In seconds. A store that was emptied a moment ago counts as empty.</summary>
    internal static double GetStoreAge(string lastClaimTime, Constants constants, DateTime utcNow)
    {
        var age = SecondsSince(lastClaimTime, utcNow);
        return age < constants.pvp_min_seconds_to_claim_gold ? 0 : age;
    }
}
