namespace Velmorin.Client.Features;

/// <summary>
/// Keeps one kind of record in step with the runs that carry it. It holds no list of its own: whoever asks gets what the
/// profile says, after <see cref="Sync"/> has ended what is over and started what is due.
/// </summary>
public abstract class ActivityBoundModule<TRecord> : IClientActivity where TRecord : ActivityBoundServerData
{
    readonly ClientActivities client;
    readonly ServerActivities server;

    protected ActivityBoundModule(Player player, ClientActivities client, ServerActivities server)
    {
        (Player, this.client, this.server) = (player, client, server);
        client.RegisterActivity(this);
    }

    protected Player Player { get; }

    protected abstract SortedTextMap<TRecord> Records { get; }

    public void ActivitiesStartedEvent(IReadOnlyList<ClientActivityStartData> activities) => Sync();

    public void ActivitiesFinishedEvent(IReadOnlyList<string> ids, bool isServerActivity) => FinishEnded();

    /// <summary>What carries the record of this id; null when its row is gone.</summary>
    protected abstract (string Name, string? Group)? ActivityOf(string id);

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

    /// <summary>The run that carries what names this activity; one of the client's calendar comes first.</summary>
    protected (Guid Guid, DateTime End)? RunOf(string activityName, string? activityGroup = null) =>
        client.GetActiveActivity(activityName) is { } own ? (own.Guid, own.GetEndTime())
        : server.GetActivityViaNameOrGroup(activityName, activityGroup) is { } listed ? (listed.Guid, listed.FinishedAtDateTime)
        : null;

    /// <summary>Sends one command for the rows that have no record yet, are unlocked, and whose activity runs.</summary>
    protected void Start<TRow>(IEnumerable<TRow> rows, Func<TRow, BinaryQuest> unlock, Func<List<string>, List<Guid>, CommandDataBase> command)
        where TRow : ActivityBoundConfigData
    {
        var (ids, runs) = (new List<string>(), new List<Guid>());
        foreach (var row in rows)
        {
            if (Records.ContainsKey(row.id) || RunOf(row.activity_name) is not { } run || !Player.IsUnlocked(unlock(row))) continue;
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
            if (Records.TryGetValue(row.id, out var record) && RunOf(row.activity_name) is { } run) running.Add(wrap(row, record, run.End));
        }
        return running;
    }

    void FinishEnded()
    {
        var ended = Records.Where(record => !GoesOn(record.Key, record.Value.ParentActivityGuid)).Select(record => record.Key).ToList();
        if (ended.Count > 0) Player.Execute(FinishCommand(ended));
    }

    bool GoesOn(string id, Guid run) => ActivityOf(id) is var (name, group) &&
        (client.HasActiveActivity(name, out _, run) || server.HasActiveActivityViaNameOrGroup(Player.Profile.ServerName, out _, name, group, run));
}
