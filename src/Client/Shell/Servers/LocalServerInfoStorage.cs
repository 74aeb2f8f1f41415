using System.Text.Json;
using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Shell;

/// <summary>Which server the player chose, and which there are. It points <see cref="GameSettings"/> at the region.</summary>
public sealed class LocalServerInfoStorage(PlayerPrefsWrapper prefs, GameSettings settings, IHttp http, ScopeNode scope)
{
    public const string PlayerPrefsKeyName = "ServerInfoPrefsKey_v2";
    public const string LastPlayerRedeemPrefsKey = "LastPlayerRedeemPrefsKey";

    readonly Dictionary<string, List<string>> allServersList = [];

    /// <summary>The names of each region that was asked for; none where it didn't answer.</summary>
    public IReadOnlyDictionary<string, List<string>> AllServersList => allServersList;

    public string? FirstRegionWithServers => allServersList.FirstOrDefault(region => region.Value.Count > 0).Key;

    PlayerServersList Record => field ??= CreatePlayerServerInfoFromPrefs(prefs);

    ServersHealthPrefsData Priorities => settings.ServersPriority ?? throw new InvalidOperationException("The servers have not been measured yet.");

    /// <summary>Null while the chosen server has never been played on.</summary>
    public PlayerServerInfo? GetPlayerServerInfo() => Record.servers.Find(server => server.ServerName == Record.lastSelectedServer);

    /// <summary>Empty when there is none to choose.</summary>
    public string GetSelectedServerName() => Record.lastSelectedServer;

    public string GetSelectedRegionName() => Record.lastSelectedRegion;

    public IReadOnlyList<PlayerServerInfo> GetPlayerServers() => Record.servers;

    /// <summary>Fetches the names of a region, by default of the player's. A player without a server gets the newest of the best region.</summary>
    public async Task RequestServersListFromServer(string? regionOverride = null)
    {
        var needsDefault = string.IsNullOrEmpty(regionOverride) && GetPlayerServerInfo() is null;
        var region = needsDefault ? Priorities.Servers[0].ServerRegionName : string.IsNullOrEmpty(regionOverride) ? Record.lastSelectedRegion : regionOverride;
        PointAt(region);
        allServersList.TryAdd(region, await FetchNames(settings.ServerUrl + ServerPaths.Servers));
        if (!needsDefault) return;
        Record.lastSelectedRegion = region;
        Record.lastSelectedServer = allServersList[region].MaxBy(NetworkUtils.GetServerIndex) ?? "";
    }

    /// <summary>Also takes back the addresses from a region that the player only looked at.</summary>
    public void PrepareForStartGame()
    {
        if (GetPlayerServerInfo() is null) ChangeServer(Record.lastSelectedServer, Record.lastSelectedRegion);
        else PointAt(Record.lastSelectedRegion);
    }

    public void ChangeServer(string serverName, string region)
    {
        if (region == PlayerServersList.MyServers) region = NetworkUtils.GetRegionByServerName(serverName);
        (Record.lastSelectedServer, Record.lastSelectedRegion) = (serverName, region);
        if (GetPlayerServerInfo() is null) Record.servers.Add(new() { RegionName = region, ServerName = serverName });
        Store();
        PointAt(region);
    }

    public void ChangePlayerName(string playerName)
    {
        if (GetPlayerServerInfo() is not { } server) return;
        server.PlayerName = playerName;
        Store();
    }

    /// <summary>For whoever knows before the start where the player is at home.</summary>
    public static void Remember(string serverName, PlayerPrefsWrapper prefs)
    {
        var home = new PlayerServerInfo { RegionName = NetworkUtils.GetRegionByServerName(serverName), ServerName = serverName };
        prefs.SetString(PlayerPrefsKeyName,
            RulesJson.Write(new PlayerServersList { servers = [home], lastSelectedRegion = home.RegionName, lastSelectedServer = serverName }));
    }

    public static void ChangePlayerRedeem(PlayerPrefsWrapper prefs, string redeem) => prefs.SetString(LastPlayerRedeemPrefsKey, redeem);

    /// <summary>Empty on a fresh device.</summary>
    public static string TryGetPlayerRedeem(PlayerPrefsWrapper prefs) => prefs.GetString(LastPlayerRedeemPrefsKey);

    public static PlayerServersList CreatePlayerServerInfoFromPrefs(PlayerPrefsWrapper prefs)
    {
        try
        {
            return RulesJson.ReadOrNew<PlayerServersList>(prefs.GetString(PlayerPrefsKeyName));
        }
        catch (JsonException error)
        {
            LogUtil.LogError(nameof(LocalServerInfoStorage), error.ToString());
            return new();
        }
    }

    async Task<List<string>> FetchNames(string address)
    {
        for (var attempt = 0; attempt < RequestSender.RetryCount; attempt++)
        {
            try
            {
                var reply = await http.Send(new HttpCall("GET", address) { TimeLimit = RequestSender.AttemptTime }, scope.Life);
                if (!reply.IsSuccess) throw new IOException(reply.Error);
                return RulesJson.Read<List<string>>(reply.Text) ?? throw new JsonException("There is no list.");
            }
            catch (Exception error) when (error is IOException or JsonException)
            {
                LogUtil.LogLine(LogLevel.Error, $"[Request error] for url:[{address}]{error}");
            }
            await scope.Life.Delay(RequestSender.RetryDelaySeconds);
        }
        return [];
    }

    void PointAt(string region) => settings.SetServerUrl(Priorities.GetFirstUrlViaRegion(region), Priorities.GetBackupUrlViaRegion(region));

    void Store() => prefs.SetString(PlayerPrefsKeyName, RulesJson.Write(Record));
}
