namespace Velmorin.SharedRules;

/// <summary>
/// The totals that the profile keeps. Gold is paid from them, so whatever changes an income brings them up to date.
/// </summary>
public sealed partial class GoldCalculator
{
    /// <summary>All gold a second, as last worked out.</summary>
    public static ulong GetTotalGoldIncomeValue(VelmorinGameProfile profile) =>
        unchecked(profile.Statistic.IncomeBuildings + profile.Statistic.IncomeAmbassadors);

    public VillageIncomeUpdateCacheChanges UpdateBuildingsCache(VelmorinGameProfile profile)
    {
        var statistic = profile.Statistic;
        var before = statistic.IncomeBuildings;
        var sum = 0UL;
        using (profile.Refresh.Open())
        {
            foreach (var building in IncomeBuildings(profile))
            {
                building.ServerData.income = GetIncomeValueByBuilding(building, profile);
                sum = unchecked(sum + building.ServerData.income);
            }
        }
        statistic.IncomeBuildings = sum;
        var (change, totalChange) = RaiseRecord(statistic, sum, ref statistic.MaxIncomeBuildings);
        return Changes(statistic, before != sum || change != 0, totalChange) with { MaxIncomeBuildingsChange = change };
    }

    public VillageIncomeUpdateCacheChanges UpdateAmbassadorsCache(VelmorinGameProfile profile)
    {
        var statistic = profile.Statistic;
        var before = statistic.IncomeAmbassadors;
        var sum = profile.Village.Ambassadors.Aggregate(0UL,
            (total, ambassador) => unchecked(total + GetAmbassadorIncome(profile, ambassador)));
        statistic.IncomeAmbassadors = sum;
        var (change, totalChange) = RaiseRecord(statistic, sum, ref statistic.MaxIncomeAmbassadors);
        return Changes(statistic, before != sum || change != 0, totalChange) with { MaxIncomeAmbassadorsChange = change };
    }

    /// <summary>The buildings' total, and the leaderboards with it.</summary>
    public void RefreshBuildingsIncome(VelmorinGameProfile profile, CommandDataBase command) =>
        ReportRecord(profile, UpdateBuildingsCache(profile), command);

    /// <summary>Tells the leaderboards of a new record of the whole income.</summary>
    public void ReportRecord(VelmorinGameProfile profile, VillageIncomeUpdateCacheChanges changes, CommandDataBase command)
    {
        if (changes.MaxIncomeChange != 0)
        {
            profile.ReportRating(RatingProgressType.custom, "MaxIncome", changes.MaxIncomeChange, rules, command);
        }
    }

    /// <summary>Who still learns earns a part, one more with each step.</summary>
    public ulong GetAmbassadorIncome(VelmorinGameProfile profile, AmbassadorServerData ambassador)
    {
        if (profile.Village.FindSlotOf(ambassador.Id) is not { } slot)
        {
            return (ulong)rules.AmbassadorBuffCalculator.Evaluate(profile, ambassador, ambassador.Earnings);
        }
        var target = (ulong)rules.Config<EmbassyRewardsConfigDataProvider>(profile).embassyConfig[ambassador.Rarity].education_target;
        return target == 0 ? 0 : unchecked(ambassador.Earnings * (ulong)(slot.Progress + 1)) / target;
    }

    static (int Change, int TotalChange) RaiseRecord(StatisticServerData statistic, ulong income, ref ulong record)
    {
        if (income <= record) return (0, 0);
        var (before, totalBefore) = (record, statistic.MaxIncome);
        record = income;
        statistic.MaxIncome = unchecked(statistic.MaxIncomeBuildings + statistic.MaxIncomeAmbassadors);
        return (Difference(income, before), Difference(statistic.MaxIncome, totalBefore));

        static int Difference(ulong one, ulong other) => (int)Math.Min(Math.Max(one, other) - Math.Min(one, other), int.MaxValue);
    }

    static VillageIncomeUpdateCacheChanges Changes(StatisticServerData statistic, bool hasChanged, int totalChange) => new()
    {
        ProfileDataHasChanged = hasChanged,
        NewMaxIncome = statistic.MaxIncome,
        NewMaxIncomeBuildings = statistic.MaxIncomeBuildings,
        NewMaxIncomeAmbassadors = statistic.MaxIncomeAmbassadors,
        MaxIncomeChange = totalChange,
    };
}
