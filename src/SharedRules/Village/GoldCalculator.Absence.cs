namespace Velmorin.SharedRules;

/// <summary>The gold that the village earns while the player is away.</summary>
public sealed partial class GoldCalculator
{
    /// <summary>Brings the totals up to date first. False when there is nothing to pay and nothing changed.</summary>
    public bool CalculateOfflineGoldRewards(VelmorinGameProfile profile, DateTime currentTime, DateTime lastApply, out ulong gold)
    {
        var buildings = UpdateBuildingsCache(profile);
        var ambassadors = UpdateAmbassadorsCache(profile);
        gold = GetOfflineGoldRewards(profile, rules, currentTime, lastApply);
        return gold != 0 || buildings.ProfileDataHasChanged || ambassadors.ProfileDataHasChanged;
    }

    /// <summary>Pays one second at least.</summary>
    public static ulong GetOfflineGoldRewards(VelmorinGameProfile profile, RulesHost rules, DateTime currentTime, DateTime lastApply)
    {
        var seconds = Math.Truncate((currentTime - lastApply).TotalSeconds);
        return GetTotalGoldIncomeValue(profile) * (ulong)Math.Clamp(seconds, 1, GetOfflineRewardMaxTime(profile, rules, currentTime));
    }

    /// <summary>The longest absence in seconds that is paid; running cards make it longer.</summary>
    public static int GetOfflineRewardMaxTime(VelmorinGameProfile profile, RulesHost rules, DateTime utcNow) =>
        rules.Config<Constants>(profile).offline_reward_seconds +
        MonthlyCardCommandProcessor.GetRunningCards(profile, utcNow, rules).Sum(card => card.OfflineSeconds);
}
