namespace Velmorin.SharedRules;

/// <summary>What can be claimed once a day comes back at the same time for everybody.</summary>
public static class DailyReset
{
    /// <summary>Whole seconds; 0 when the last claim was before the last reset.</summary>
    public static int SecondsUntilNextClaim(Constants constants, string lastClaim, DateTime utcNow)
    {
        var timeOfDay = constants.RefreshDailyProfile_reward;
        var reset = utcNow.Date.AddHours(timeOfDay.Hour).AddMinutes(timeOfDay.Minute);
        if (utcNow < reset) reset = reset.AddDays(-1);
        return lastClaim.ToDateTimeISOFormat() < reset ? 0 : (int)(reset.AddDays(1) - utcNow).TotalSeconds;
    }
}
