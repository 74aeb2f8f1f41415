namespace Velmorin.LocalServer;

/// <summary>
/// The veteran's server runs all events at once; the client enters them when it loads. Of her first week a quarter of an hour
/// is left, and coins that nobody will take then.
/// </summary>
sealed class ActivitiesSample(SampleLife life) : SamplePart(life)
{
    /// <summary>Too few for the next big reward.</summary>
    const ulong CoinsLeft = 140;

    public override int Order => -50;

    public override void Today()
    {
        if (!Life.IsVeteran) return;
        Life.Server.Feature<ActivitySchedule>().RunAllAtOnce();

        var week = Config<ClientActivitiesConfigProvider>().activities.Values.First(row => row.activity_name == Config<Constants>().activity_name_seven_days);
        // The rules take a run's times from the calendar, not from the command.
        Life.Do(new ClientActivitiesStartCommand
        {
            ActivitiesGuids = [LoginHelper.StringToGuid("first week")],
            ActivitiesToStart = [new(week.id, week.activity_name, "", "", "")],
        }, ago: TimeSpan.FromSeconds(week.duration) - TimeSpan.FromMinutes(15));
        Life.Have("coin_7d", CoinsLeft);
    }
}
