using System.Text.Json;

namespace Velmorin.Client.Shell;

/// <summary>Finds out, once on a device, which addresses answer best.</summary>
public sealed class ServersHealthChecker(IHttp http, PlayerPrefsWrapper prefs)
{
    public const string PlayerPrefsKey = "ServersPriority_v24";

    const int RequestCount = 10;
    const float RequiredSuccessRate = 0.85f;

    static readonly TimeSpan timeout = TimeSpan.FromSeconds(2);

    /// <summary>Without servers when none answered; then nothing is stored.</summary>
    public async Task<ServersHealthPrefsData> InitializeServersPriority(IReadOnlyList<ServerRegion> regions)
    {
        if (Stored() is { } stored) return stored;
        var measured = await CheckHealth(regions);
        if (!measured.Exists(IsGood)) measured = await CheckHealth(regions);
        var priorities = new ServersHealthPrefsData();
        if (!measured.Exists(server => server.CalculateSuccessDataRate() > 0)) return priorities;
        priorities.AddServers(WithoutChance(measured, regions));
        prefs.SetString(PlayerPrefsKey, RulesJson.Write(priorities));
        return priorities;
    }

    /// <summary>The first good one, then those that ended badly before it, then all others.</summary>
    public async Task<List<ServerHealthData>> CheckHealth(IReadOnlyList<ServerRegion> regions)
    {
        var servers = regions.SelectMany(region => region.BasePaths.Select(url => new ServerHealthData(region.Name, url, []))).ToList();
        using var stop = new CancellationTokenSource();
        var running = servers.ConvertAll(server => CheckServer(server.ServerRegionName, server.ServerUrl, stop.Token));
        var tested = new List<ServerHealthData>();
        while (running.Count > 0 && !tested.Exists(IsGood))
        {
            var ended = await Task.WhenAny(running);
            running.Remove(ended);
            var measured = await ended;
            tested.Insert(IsGood(measured) ? 0 : tested.Count, measured);
        }
        stop.Cancel();
        return [.. tested, .. servers.ExceptBy(tested.Select(server => server.ServerUrl), server => server.ServerUrl)];
    }

    public async Task<ServerHealthData> CheckServer(string region, string baseUrl, CancellationToken token)
    {
        if (await Ping(baseUrl, token) is { } version) LogUtil.Log(this, "Server version: " + version);
        var answered = new List<bool>();
        while (answered.Count < RequestCount && !token.IsCancellationRequested) answered.Add(await Ping(baseUrl, token) is not null);
        return new(region, baseUrl, answered);
    }

    /// <summary>The server's version; null for any failure.</summary>
    async Task<string?> Ping(string baseUrl, CancellationToken token)
    {
        try
        {
            var reply = await http.Send(new HttpCall("GET", baseUrl + ServerPaths.Ping) { TimeLimit = timeout }, token);
            return reply.IsSuccess ? reply.Text : null;
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>
    /// Which path of one host ends first is chance. When none lost a ping they keep the order of the table, so a device that has
    /// lost its settings comes back to the region where its town is.
    /// </summary>
    static IEnumerable<ServerHealthData> WithoutChance(List<ServerHealthData> measured, IReadOnlyList<ServerRegion> regions)
    {
        var table = regions.SelectMany(region => region.BasePaths).ToList();
        var areAlike = measured.TrueForAll(server => server.ServerUrl.StartsWith('/') && !server.SuccessData.Contains(false));
        return areAlike ? measured.OrderBy(server => table.IndexOf(server.ServerUrl)) : measured;
    }

    static bool IsGood(ServerHealthData server) => server.CalculateSuccessDataRate() >= RequiredSuccessRate;

    /// <summary>A record that is of no use counts as none.</summary>
    ServersHealthPrefsData? Stored()
    {
        if (!prefs.HasKey(PlayerPrefsKey)) return null;
        try
        {
            var stored = RulesJson.Read<ServersHealthPrefsData>(prefs.GetString(PlayerPrefsKey));
            return stored is { Servers.Count: > 0 } && stored.Servers.TrueForAll(region => region is { ServerRegionName: not null, ServerUrls.Count: > 0 })
                ? stored
                : null;
        }
        catch (JsonException error)
        {
            LogUtil.LogWarning(this, error.Message);
            return null;
        }
    }
}
