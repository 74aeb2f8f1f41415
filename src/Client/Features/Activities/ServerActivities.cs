namespace Velmorin.Client.Features;

/// <summary>The server's list of runs, as it was loaded last. The runs in the profile are kept in step with it.</summary>
public sealed class ServerActivities(Player player, GameRequestSender requests, ServerActivitiesRankingRepositoriesCollection rankings,
    Lazy<WindowManager> windows, LocalizationManager localization, PlayerClock clock, ScopeNode scope) : ServerActivitiesProviderBase
{
    readonly List<IClientActivity> features = [];
    ServerActivitiesResponseDTO? loaded;

    public bool Initialized { get; private set; }

    /// <summary>What the list says at this moment.</summary>
    public ServerActivityList List => ListAt(player.Now);

    public override ServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection => rankings;

    bool HasList => loaded is { Activities.Count: > 0 };

    /// <summary>It will hear when runs of the server's calendar end.</summary>
    public void RegisterActivity(IClientActivity feature) => features.Add(feature);

    /// <summary>A failure or an empty answer keeps the list in use: without it every run would look ended, and what was won in it lost.</summary>
    public async Task LoadServerActivities()
    {
        var answer = await requests.Get<ServerActivitiesResponseDTO>(ActivitiesPaths.Activities, scope.Life);
        scope.Life.Token.ThrowIfCancellationRequested();
        if (answer is { isSuccess: true, data: { } list })
        {
            if (list.Activities.Count > 0 || !HasList) loaded = list;
            return;
        }
        LogUtil.LogError(this, "Failed to load ServerActivities");
        scope.Life.Start(() => windows.Value.Show(new InfoWindow.ShowData(localization.GetTranslation("#server_activities_error"), showSupport: true)));
    }

    public void Initialize()
    {
        if (!HasList) throw new InvalidOperationException("ServerActivities not loaded");
        SyncClientData();
        scope.Life.Start(new ServerActivitiesUpdater(this, clock, scope.Game).Run);
        Initialized = true;
    }

    /// <summary>A run that another of the same row has replaced ends, and the new one starts, in one pass.</summary>
    public void SyncClientData()
    {
        if (!HasList) return;
        var records = player.Profile.ActivitiesData.ServerActivities;
        var ended = records.Where(record => !GoesOn(record.Key, record.Value.Guid)).Select(record => record.Key).ToList();
        if (ended.Count > 0)
        {
            player.Execute(new ServerActivitiesFinishCommand { Ids = ended });
            foreach (var feature in features) feature.ActivitiesFinishedEvent(ended, isServerActivity: true);
        }
        var begun = List.Running.Where(run => !records.ContainsKey(run.Id))
            .Select(run => new ServerActivityStartData(run.Id, run.Guid, run.StartedAt, run.StartedAt, run.FinishedAt)).ToList();
        if (begun.Count > 0) player.Execute(new ServerActivitiesStartCommand { ServerActivitiesToStart = begun });

        bool GoesOn(string id, Guid guid) => loaded!.FindRun(id, guid, player.Now) is not null;
    }

    public ServerActivityList ListAt(DateTime time) => new(loaded ?? new(), player.Table<ServerActivitiesConfigProvider>(), time);

    public override Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) => Task.FromResult(loaded);

    /// <summary>With a Guid, that run, whether it is running or not; else the running one of the name; without a name, of the group.</summary>
    public ServerActivityResponseDTO? GetActivityViaNameOrGroup(string? activityName, string? activityGroup = null, Guid? guid = null,
        bool skipActivitiesOnCooldown = false) =>
        guid is { } given ? List.ViaGuid(given) : List.ViaNameOrGroup(activityName, activityGroup, skipActivitiesOnCooldown);

    public DateTime GetFirstStartTime() => List.FirstStartTime;

    public DateTime GetFirstFinishedTime() => List.FirstFinishedTime;

    protected override ServerActivityList ListOf(string serverName) => List;
}
