namespace Velmorin.Client.Features;

/// <summary>
/// Keeps one kind of record in step with the runs that carry it. It holds no list of its own: whoever asks gets what the
/// profile says, after <see cref="Sync"/> has ended what is over and started what is due.
/// </summary>
public abstract class ActivityBoundModule<TRecord> : IClientActivity where TRecord : ActivityBoundServerData
{
    protected ActivityBoundModule(Player player, ClientActivities client)
    {
        Player = player;
        client.RegisterActivity(this);
    }

    protected Player Player { get; }

    protected abstract SortedTextMap<TRecord> Records { get; }

    public void ActivitiesStartedEvent(IReadOnlyList<ClientActivityStartData> activities) => Sync();

    public void ActivitiesFinishedEvent(IReadOnlyList<string> ids, bool isServerActivity) => FinishEnded();

    protected abstract bool HasRow(string id);

    protected abstract CommandDataBase FinishCommand(List<string> ids);

    /// <summary>For records that begin with their run; others begin with a purchase.</summary>
    protected virtual void StartDue()
    {
    }

    protected void Sync()
    {
        FinishEnded();
        StartDue();
    }

    /// <summary>Sends one command for the rows that have no record yet, are unlocked, and whose activity runs.</summary>
    protected void Start<TRow>(IEnumerable<TRow> rows, Func<TRow, BinaryQuest> unlock, Func<List<string>, List<Guid>, CommandDataBase> command)
        where TRow : ActivityBoundConfigData
    {
        var (ids, runs) = (new List<string>(), new List<Guid>());
        foreach (var row in rows)
        {
            if (Records.ContainsKey(row.id) || ActivityUtils.FindRun(Player.Profile, Player.Rules, row.activity_name) is not { } run ||
                !Player.IsUnlocked(unlock(row)))
            {
                continue;
            }
            ids.Add(row.id);
            runs.Add(run.Guid);
        }
        if (ids.Count > 0) Player.Execute(command(ids, runs));
    }

    /// <summary>The rows that have a record, after a <see cref="Sync"/>, each with its record and the end of its run.</summary>
    protected List<T> Running<TRow, T>(IEnumerable<TRow> rows, Func<TRow, TRecord, DateTime, T> wrap) where TRow : ActivityBoundConfigData
    {
        Sync();
        List<T> running = [];
        foreach (var row in rows)
        {
            if (Records.TryGetValue(row.id, out var record) && Player.Profile.ActivitiesData.GetActiveActivityByGuid(record.ParentActivityGuid, out var run))
            {
                running.Add(wrap(row, record, run.GetEndTime()));
            }
        }
        return running;
    }

    void FinishEnded()
    {
        var ended = Records.Where(record => !HasRow(record.Key) || !record.Value.GoesOn(Player.Profile, Player.Rules)).Select(record => record.Key).ToList();
        if (ended.Count > 0) Player.Execute(FinishCommand(ended));
    }
}
