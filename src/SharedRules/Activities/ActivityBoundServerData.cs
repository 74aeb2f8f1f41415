namespace Velmorin.SharedRules;

/// <summary>
/// A record that lives as long as one run of an activity: a shop's offer, a pass, a login calendar, a group of bundles.
/// A command starts it, and another removes it when the client finds the run over; the next run begins afresh.
/// </summary>
public abstract class ActivityBoundServerData
{
    /// <summary>The run in which the record began.</summary>
    public Guid ParentActivityGuid;
}

/// <summary>Whatever a client sends, one run pays each prize once: its records begin only in it and stay until it is over.</summary>
public static class ActivityBoundRecords
{
    /// <summary>Makes the records of a start command, whose two lists belong together. Those that exist stay as they are.</summary>
    /// <param name="kind">What the log calls such a record.</param>
    /// <param name="runOf">The run that carries what the id names.</param>
    public static void Start<T>(this SortedTextMap<T> records, List<string> ids, List<Guid> runs, string kind,
        Func<string, ActivityServerData?> runOf, Func<string, T> create) where T : ActivityBoundServerData
    {
        if (runs.Count < ids.Count) throw new ArgumentException($"Every {kind} needs the Guid of its activity.");
        foreach (var (id, run) in ids.Zip(runs))
        {
            if (records.ContainsKey(id))
            {
                LogUtil.LogError(nameof(ActivityBoundRecords), $"{kind} with ID {id} already exists.");
                continue;
            }
            if (runOf(id)?.Guid != run)
            {
                LogUtil.LogError(nameof(ActivityBoundRecords), $"{kind} with ID {id} is not part of run {run}.");
                continue;
            }
            var record = create(id);
            record.ParentActivityGuid = run;
            records.Add(id, record);
        }
    }

    /// <summary>Whether the run in which it began is still the player's, and its end lies ahead.</summary>
    public static bool GoesOn(this ActivityBoundServerData record, VelmorinGameProfile profile, RulesHost rules) =>
        profile.ActivitiesData.GetActiveActivityByGuid(record.ParentActivityGuid, out var run) && run.GetEndTime() > rules.Clock.UtcNow;

    /// <summary>Removes the records of a finish command, as far as they exist and nothing goes on in them.</summary>
    /// <param name="hasRow">Whether the sheets still have what the id names.</param>
    public static void Finish<T>(this SortedTextMap<T> records, List<string> ids, VelmorinGameProfile profile, RulesHost rules,
        Func<string, bool> hasRow) where T : ActivityBoundServerData
    {
        foreach (var id in ids)
        {
            if (!records.TryGetValue(id, out var record)) continue;
            if (hasRow(id) && record.GoesOn(profile, rules)) LogUtil.LogError(nameof(ActivityBoundRecords), $"The run of {id} is not over.");
            else records.Remove(id);
        }
    }
}
