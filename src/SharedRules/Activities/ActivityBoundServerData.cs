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

public static class ActivityBoundRecords
{
    /// <summary>Makes the records of a start command, whose two lists belong together. Those that exist stay as they are.</summary>
    /// <param name="kind">What the log calls such a record.</param>
    public static void Start<T>(this SortedTextMap<T> records, List<string> ids, List<Guid> runs, string kind, Func<string, T> create)
        where T : ActivityBoundServerData
    {
        if (runs.Count < ids.Count) throw new ArgumentException($"Every {kind} needs the Guid of its activity.");
        foreach (var (id, run) in ids.Zip(runs))
        {
            if (records.ContainsKey(id))
            {
                LogUtil.LogError(nameof(ActivityBoundRecords), $"{kind} with ID {id} already exists.");
                continue;
            }
            var record = create(id);
            record.ParentActivityGuid = run;
            records.Add(id, record);
        }
    }

    /// <summary>Removes the records of a finish command, as far as they exist.</summary>
    public static void Finish<T>(this SortedTextMap<T> records, List<string> ids) where T : ActivityBoundServerData
    {
        foreach (var id in ids) records.Remove(id);
    }
}
