using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>
/// The rules of fellows. This file: aptitude, power and what follows from a change of them. Beside it: the buffs, the
/// skills, the skins, the work in the village, what other features ask, and the commands.
/// </summary>
public sealed partial class FellowModule : IFellowPowerProvider, IPeople
{
    /// <summary>Clients up to this version don't count the income that a fellow's progress brings.</summary>
    static readonly Version lastVersionWithoutIncomeReport = new(1, 0, 76);

    readonly RulesHost rules;

    public FellowModule(RulesHost rules)
    {
        this.rules = rules;
        Skins = new FellowSkinRules(rules, this);
        RegisterBuffs();
    }

    public FellowSkinRules Skins { get; }

    public int GetAptitude(VelmorinGameProfile profile, FellowOwnedData ownedData)
    {
        if (FindConfig(profile, ownedData.Id) is not { } config) return 0;
        using var refresh = profile.Refresh.Open();
        return (int)Math.Floor(rules.FellowAptitudeBuffCalculator.Evaluate(profile, ownedData, config.BaseAptitude));
    }

    public int GetBaseAptitude(VelmorinGameProfile profile, FellowOwnedData ownedData) =>
        FindConfig(profile, ownedData.Id)?.BaseAptitude ?? 0;

    public ulong GetPower(VelmorinGameProfile profile, FellowOwnedData ownedData)
    {
        using var refresh = profile.Refresh.Open();
        return FindConfig(profile, ownedData.Id) is null ? 0 : GetPower(profile, ownedData, GetAptitude(profile, ownedData));
    }

    public ulong GetPower(VelmorinGameProfile profile, FellowOwnedData ownedData, int aptitude)
    {
        if (FindConfig(profile, ownedData.Id) is null) return 0;
        using var refresh = profile.Refresh.Open();
        return RulesMath.RoundToUInt64(
            rules.FellowPowerBuffCalculator.Evaluate(profile, ownedData, GetBasePower(profile, ownedData, aptitude)));
    }

    /// <summary>Power before its buffs.</summary>
    public ulong GetBasePower(VelmorinGameProfile profile, FellowOwnedData ownedData) =>
        GetBasePower(profile, ownedData, GetAptitude(profile, ownedData));

    public ulong GetBasePower(VelmorinGameProfile profile, FellowOwnedData ownedData, int aptitude) =>
        rules.Config<FellowCommonDataProvider>(profile).GetFellowPower(ownedData.Level, aptitude, rules.Config<MathFunctions>(profile));

    /// <summary>Where aptitude comes from, for the page that explains it.</summary>
    public List<(string BuffId, decimal Value)> GetAptitudeBuffValues(VelmorinGameProfile profile, FellowOwnedData fellow,
        StatBuffCalculationType calculationType) =>
        rules.FellowAptitudeBuffCalculator.GetBuffValues(profile, fellow, calculationType, showZeroValues: true);

    public List<(string BuffId, decimal Value)> GetPowerBuffValues(VelmorinGameProfile profile, FellowOwnedData fellow,
        StatBuffCalculationType calculationType) =>
        rules.FellowPowerBuffCalculator.GetBuffValues(profile, fellow, calculationType, showZeroValues: true);

    /// <summary>The power of every owned fellow by id. The buffs of all are gathered once, not for each.</summary>
    public Dictionary<string, ulong> GetAllPowers(VelmorinGameProfile profile)
    {
        using var refresh = profile.Refresh.Open();
        var powers = new Dictionary<string, ulong>();
        foreach (var fellow in profile.Fellows.Collection ?? [])
        {
            if (GetConfigData(profile, fellow.Id) is not null) powers.TryAdd(fellow.Id, GetPower(profile, fellow));
        }
        return powers;
    }

    public decimal GetTotalFellowPower(VelmorinGameProfile profile)
    {
        using var refresh = profile.Refresh.Open();
        var total = 0UL;
        foreach (var fellow in profile.Fellows.Collection ?? []) total = unchecked(total + GetPower(profile, fellow));
        return total;
    }

    /// <summary>Adds power that one feature grants and that no upgrade changes.</summary>
    public void GiveFixedPowerToFellow(VelmorinGameProfile profile, string id, string featureName, int power, CommandDataBase cmd)
    {
        if (!TryFind(profile, id, out var owned, out _)) return;
        owned.FixedPowerBonus.Grant(featureName, power);
        CheckFellowPower(profile, cmd);
    }

    /// <summary>
    /// Brings statistics, leaderboards and the buildings' income up to date. Runs after everything that may have
    /// changed a fellow's power.
    /// </summary>
    public void CheckFellowPower(VelmorinGameProfile profile, CommandDataBase cmd) =>
        CheckFellowPower(profile, cmd, profile.Profile.ApplicationVersion > lastVersionWithoutIncomeReport);

    /// <param name="reportIncome">Whether a new record of the income counts for its leaderboard.</param>
    public void CheckFellowPower(VelmorinGameProfile profile, CommandDataBase cmd, bool reportIncome)
    {
        var power = (ulong)GetTotalFellowPower(profile);
        var record = profile.Statistic.MaxFellowPower;
        profile.Statistic.FellowPower = power;
        if (power > record)
        {
            profile.Statistic.MaxFellowPower = power;
            profile.ReportRating(RatingProgressType.custom, "fellow_power", power - record, rules, cmd);
        }
        var changes = rules.GoldCalculator.UpdateBuildingsCache(profile);
        if (reportIncome) rules.GoldCalculator.ReportRecord(profile, changes, cmd);
    }

    /// <summary>The fellow as the player has it and as the sheet describes it; says what is missing.</summary>
    bool TryFind(VelmorinGameProfile profile, string id, [NotNullWhen(true)] out FellowOwnedData? owned,
        [NotNullWhen(true)] out FellowConfigData? config, [CallerMemberName] string caller = "")
    {
        config = null;
        owned = profile.Fellows.Collection?.Find(fellow => fellow.Id == id);
        if (owned is null)
        {
            LogUtil.LogError(this, $"No owned data for \"{id}\" in profile!", memberName: caller);
            return false;
        }
        config = FindConfig(profile, id, caller);
        return config is not null;
    }

    FellowConfigData? FindConfig(VelmorinGameProfile profile, string id, [CallerMemberName] string caller = "")
    {
        var config = GetConfigData(profile, id);
        if (config is null) LogUtil.LogError(this, $"Couldn't find config entry for \"{id}\"!", memberName: caller);
        return config;
    }
}
