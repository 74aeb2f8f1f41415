namespace Velmorin.SharedRules.Tests;

/// <summary>
/// Runs of activities, of either calendar, whatever the day:
/// <code>
/// var run = new DualRun().StartActivity("mt_slots_1");
/// run.Run(new SomeCommand { ActivityGuid = run.GuidOf("mt_slots_1") }).WaitForClaimPhase("mt_slots_1");
/// </code>
/// </summary>
public sealed partial class DualRun
{
    readonly TestEvents serverEvents = new();
    int startedRuns;

    /// <summary>The client's list of runs, and what its leaderboards were told.</summary>
    public TestEvents Events { get; } = new();

    /// <summary>Starts a run that began a second ago and lasts as its row says. An earlier one ends first.</summary>
    /// <param name="guid">Seeds the draws of chance events; by default the first run has the same in every test.</param>
    /// <param name="servers">Those that take part in a server's event; by default the player's own.</param>
    public DualRun StartActivity(string activityName, Guid? guid = null, string[]? servers = null)
    {
        if (RunOf(activityName) is not null) FinishActivity(activityName);
        var row = RowOf(activityName);
        var id = guid ?? new Guid(++startedRuns, 0x0c1d, 0x4c5e, [0x8f, 0x6a, 0x0b, 0x1c, 0x2d, 0x3e, 0x4f, 0x50]);
        var began = RulesClock.TimeOfDay.AddSeconds(-1);
        var (start, end) = (began.ToISOFormat(), row.EndOfRun(began).ToISOFormat());
        if (row is ClientActivitiesConfigData)
        {
            return Run(new ClientActivitiesStartCommand { ActivitiesGuids = [id], ActivitiesToStart = [new(row.id, activityName, start, start, end)] });
        }
        var listed = new ServerActivityResponseDTO
        {
            Id = row.id,
            Guid = id,
            ActivityName = activityName,
            StartedAt = start,
            FinishedAt = end,
            Servers = [.. servers ?? [Profile.ServerName]],
        };
        ChangeEvents(events => events.List.Activities.RemoveAll(other => other.Id == row.id));
        ChangeEvents(events => events.List.Activities.Add(listed));
        return Run(new ServerActivitiesStartCommand { ServerActivitiesToStart = [new(row.id, id, start, start, end)] });
    }

    /// <summary>Ends a run before its time.</summary>
    public DualRun FinishActivity(string activityName)
    {
        var row = RowOf(activityName);
        if (row is ClientActivitiesConfigData)
        {
            Change((profile, _) => profile.ActivitiesData.Activities.GetValueOrDefault(row.id)?.SetEndTime(RulesClock.TimeOfDay));
            return Run(new ActivitiesFinishCommand { Ids = [row.id] });
        }
        ChangeEvents(events => events.List.Activities.RemoveAll(listed => listed.Id == row.id));
        return Run(new ServerActivitiesFinishCommand { Ids = [row.id] });
    }

    /// <summary>Moves the clock to the first second in which a server's event only pays out.</summary>
    public DualRun WaitForClaimPhase(string activityName)
    {
        var claims = ((ServerActivitiesConfigData)RowOf(activityName)).claim_rewards_duration;
        return Wait(RunOf(activityName)!.GetEndTime().AddSeconds(1 - claims) - RulesClock.TimeOfDay);
    }

    /// <summary>Changes what both sides know of the server's events, such as the player's place.</summary>
    public DualRun ChangeEvents(Action<TestEvents> change)
    {
        change(Events);
        change(serverEvents);
        return this;
    }

    public ActivityServerData? RunOf(string activityName) =>
        Profile.ActivitiesData.HasActiveActivity(RowOf(activityName).id, out var run) ? run : null;

    /// <summary>Empty while it doesn't run.</summary>
    public Guid GuidOf(string activityName) => RunOf(activityName)?.Guid ?? Guid.Empty;

    ActivityConfigData RowOf(string activityName) =>
        Rules.Config<ClientActivitiesConfigProvider>(Profile).activities.Values
            .Concat<ActivityConfigData>(Rules.Config<ServerActivitiesConfigProvider>(Profile).activities.Values)
            .FirstOrDefault(row => row.activity_name == activityName)
        ?? throw new ArgumentException($"No sheet has the activity {activityName}.");
}
