/*
 * Starts, pays and finishes the login calendars of a profile. Starting writes a record with no
 * claimed day; each claim then asks GetDayToClaim, which tests the configured days with
 * CanClaimLoginBonus, and moves the record on before the rewards are applied. The static checks
 * take the time as an argument and change nothing, so they can also be asked outside a command.
 */
using static Velmorin.SharedRules.LoginBonusConfigData;

namespace Velmorin.SharedRules;

/// <summary>A calendar pays its days in order: one on each day of the year, and none ahead of its time. Missed days are not lost.</summary>
public sealed class LoginBonusCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<StartActivitiesLoginBonusesCommand>(StartActivitiesLoginBonuses);
        Register<ClaimLoginBonusRewardsCommand>(ClaimLoginBonusPassRewards);
        Register<FinishActivitiesLoginBonusesCommand>(FinishActivitiesLoginBonuses);
    }

    /// <summary>
    /// Compares a day number with a count, which works for days numbered 1 to n without gaps: seven
    /// entries are completed once day 7 is claimed.
    /// </summary>
    public static bool IsCompleted(LoginBonusServerData record, LoginBonusConfigData config) =>
        record.LastClaimedDay >= (ulong)config.rewards.Count;

    /// <summary>
    /// A calendar started on Wednesday has Tuesday as its base, so Wednesday counts as 1 and opens
    /// day 1, and Friday counts as 3 and opens days up to 3. A time before the base is ruled out
    /// ahead of the count, which is compared with an unsigned day number.
    /// </summary>
    public static bool CanClaimLoginBonus(DateTime now, LoginBonusRewards day, LoginBonusServerData record, DateTime lastClaim)
    {
        var dayBeforeStart = record.StartedDateTimeMinus1Day.ToDateTimeISOFormat();
        return record.LastClaimedDay < day.Day && DateTimeUtils.IsDayChanged(now, lastClaim) &&
            now >= dayBeforeStart && DateTimeUtils.GetCalendarDaysBetween(dayBeforeStart, now) >= day.Day;
    }

    /// <summary>
    /// With nothing claimed yet the answer is true without a look at the days; the claim itself
    /// still goes by GetDayToClaim.
    /// </summary>
    public static bool CanClaimLoginBonusRewards(ActivityLoginBonusWrapper bonus, DateTime now) =>
        bonus.ServerData.LastClaimedDay == 0 || GetDayToClaim(bonus.ServerData, bonus.ConfigData, now) is not null;

    /// <summary>The day that a claim pays now, if any.</summary>
    public static LoginBonusRewards? GetDayToClaim(LoginBonusServerData record, LoginBonusConfigData config, DateTime now)
    {
        var lastClaim = record.LastClaimedDayDateTime.ToDateTimeISOFormat();
        // The first match in list order wins, so entries need ascending days: if day 3 stood ahead
        // of day 2, claiming 3 would shut 2 out. A player who first comes on the third day gets
        // day 1, then day 2 on the next day.
        return config.rewards.Find(day => CanClaimLoginBonus(now, day, record, lastClaim));
    }

    /// <summary>
    /// The start is stored one day back so that the first day already counts as 1, and the minimum
    /// date as last claim lets the day-changed test pass at once.
    /// </summary>
    void StartActivitiesLoginBonuses(VelmorinGameProfile profile, StartActivitiesLoginBonusesCommand cmd) =>
        profile.ActivitiesData.LoginBonuses.Start(cmd.Ids, cmd.ParentActivityGuid, "loginBonusId", id => RunOf(profile, id), id => new LoginBonusServerData
        {
            Id = id,
            StartedDateTimeMinus1Day = Rules.Clock.UtcNow.AddDays(-1).ToISOFormat(),
            LastClaimedDayDateTime = DateTime.MinValue.ToISOFormat(),
        });

    void ClaimLoginBonusPassRewards(VelmorinGameProfile profile, ClaimLoginBonusRewardsCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        var record = profile.ActivitiesData.LoginBonuses[cmd.Id];
        var config = Rows(profile)[cmd.Id];
        if (!profile.ActivitiesData.GetActiveActivityByGuid(record.ParentActivityGuid, out _))
        {
            LogUtil.LogErrorLine($"[ClaimLoginBonusPassRewards] The run of login bonus {cmd.Id} is over.");
            return;
        }
        if (IsCompleted(record, config))
        {
            LogUtil.LogErrorLine($"[ClaimLoginBonusPassRewards] Login bonus with ID {cmd.Id} is already completed.");
            return;
        }
        // The day is chosen by the rules' clock, while the claim time written to the record is the
        // one the command carries.
        if (GetDayToClaim(record, config, Rules.Clock.UtcNow) is not { } day)
        {
            LogUtil.LogErrorLine(
                $"[ClaimLoginBonusPassRewards] newLastClaimedDay[{record.LastClaimedDay}] <= serverData.LastClaimedDay[{record.LastClaimedDay}]");
            return;
        }
        (record.LastClaimedDay, record.LastClaimedDayDateTime) = (day.Day, cmd.ClientUtcDateTime);
        Rules.RewardsApplier.ApplyRewards(profile, day.Rewards, cmd);
    }

    void FinishActivitiesLoginBonuses(VelmorinGameProfile profile, FinishActivitiesLoginBonusesCommand cmd) =>
        profile.ActivitiesData.LoginBonuses.Finish(cmd.Ids, profile, Rules, Rows(profile).ContainsKey);

    /// <summary>
    /// An id without a config row gives null here instead of throwing.
    /// </summary>
    ActivityServerData? RunOf(VelmorinGameProfile profile, string id) =>
        Rows(profile).TryGetValue(id, out var row) ? ActivityUtils.FindRun(profile, Rules, row.activity_name) : null;

    OrderedDictionary<string, LoginBonusConfigData> Rows(VelmorinGameProfile profile) => Rules.Config<LoginBonusConfigProvider>(profile).LoginBonuses;
}
