namespace Velmorin.SharedRules.Fellows;

/// <summary>Everything that happens to fellows.</summary>
public sealed class FellowModule
{
    readonly RulesHost rules;

    public FellowModule(RulesHost rules) => this.rules = rules;

    public static string GetFellowLocalization(string fellowId, FellowLocalization type) =>
        $"#fellow_id_{fellowId}_{type}".ToLowerInvariant();

    /// <summary>All fellows whom the player may know of, in the order of the sheet.</summary>
    public List<FellowConfigData> GetAllVisibleFellows(VelmorinGameProfile profile) =>
        rules.Config<FellowDataProvider>(profile).FellowDictionary.Values
            .Where(fellow => fellow.ShowBinaryUnlock.IsUnlocked(profile, rules.QuestProgressController))
            .ToList();

    /// <summary>Fellows have no power yet.</summary>
    public decimal GetTotalFellowPower(VelmorinGameProfile profile) => 0;

    /// <summary>Adds power that one feature grants and that no upgrade changes.</summary>
    public void GiveFixedPowerToFellow(VelmorinGameProfile profile, string id, string featureName, int power, CommandDataBase cmd)
    {
        if (profile.Fellows.Collection?.Find(fellow => fellow.Id == id) is not { } owned)
        {
            LogUtil.LogError(this, $"No owned data for \"{id}\" in profile!");
            return;
        }

        if (rules.Config<FellowDataProvider>(profile).GetConfigData(id) is null)
        {
            LogUtil.LogError(this, $"Couldn't find config entry for \"{id}\"!");
            return;
        }

        owned.FixedPowerBonus[featureName] = unchecked(owned.FixedPowerBonus.GetValueOrDefault(featureName) + power);
        CheckFellowPower(profile, cmd);
    }

    /// <summary>
    /// Brings statistics, leaderboards and the buildings' income up to date. Runs after everything that may have
    /// changed a fellow's power.
    /// </summary>
    /// <param name="reportIncome">Whether a new record of the income counts for its leaderboard.</param>
    public void CheckFellowPower(VelmorinGameProfile profile, CommandDataBase cmd, bool reportIncome = true)
    {
        var power = (ulong)GetTotalFellowPower(profile);
        var record = profile.Statistic.MaxFellowPower;
        profile.Statistic.FellowPower = power;
        if (power > record)
        {
            profile.Statistic.MaxFellowPower = power;
            profile.ReportRating(RatingProgressType.custom, "fellow_power", power - record, rules, cmd);
        }

        var changes = rules.GoldCalculator.UpdateBuildingsCache(profile, cmd);
        if (reportIncome && changes.MaxIncomeChange != 0)
        {
            profile.ReportRating(RatingProgressType.custom, "MaxIncome", changes.MaxIncomeChange, rules, cmd);
        }
    }
}
