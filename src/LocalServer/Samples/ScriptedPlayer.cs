using System.Net;
using System.Text;
using Microsoft.Extensions.Logging;

namespace Velmorin.LocalServer;

/// <summary>
/// A client without a screen: it logs in as a guest, runs commands on its own profile and sends them as the game does.
/// Sample players, tests and benchmarks play with it.
/// </summary>
public sealed class ScriptedPlayer
{
    readonly GameServer server;
    readonly HttpClient http;
    readonly List<ExecuteCommandRequestDTO> queued = [];
    string session = "";
    int batches;

    /// <param name="stores">What the client's rules know of the server's data. Without them, they ask the server's own stores.</param>
    /// <param name="http">For a way through sockets.</param>
    public ScriptedPlayer(GameServer server, string loginId, string serverName = "EUR-1", RulesStores? stores = null, HttpClient? http = null)
    {
        this.server = server;
        this.http = http ?? new HttpClient(server.CreateHandler());
        LoginId = loginId;
        ServerName = serverName;
        AsksServerStores = stores is null;
        Rules = RulesHost.Create(server.Sheets, stores ?? server.Run(() => server.Rules.Stores), isClient: true);
    }

    public string LoginId { get; }

    public string ServerName { get; }

    /// <summary>The client's own rules and profile.</summary>
    public RulesHost Rules { get; }

    public VelmorinGameProfile Profile { get; private set; } = new();

    /// <summary>Where its own rules write, if not to the server's log.</summary>
    public ILogger? Log { get; set; }

    bool AsksServerStores { get; }

    public T Config<T>() where T : IConfigDataProvider => Rules.Config<T>(Profile);

    public ScriptedPlayer Load()
    {
        var (guest, tokens) = server.Portal.LogInGuest(LoginId) ?? throw new InvalidOperationException("The device has a full account.");
        var request = new LoadProfileV2RequestDTO(
            [LoginId], server.Sheets.GetConfigsHash(), guest.Id, guest.Id, 0, "ANDROID_Quillora", new Dictionary<string, string>());
        Profile = Send(HttpMethod.Post, ServerPaths.Load, request, (ServerHeaders.PortalToken, tokens.AccessToken)).Read<VelmorinGameProfile>();
        queued.Clear();
        return this;
    }

    /// <summary>Runs the commands at the server's time of day and sends them as one batch, which must be accepted.</summary>
    public ScriptedPlayer Run(params IEnumerable<CommandDataBase> commands)
    {
        foreach (var command in commands) Queue(command);
        SendBatch().EnsureAccepted();
        return this;
    }

    /// <summary>Runs a command on the client's side only, until the next batch. Gives back how it failed, if it did.</summary>
    public Exception? Queue(CommandDataBase command, DateTime? time = null)
    {
        command.ClientUtcDateTime = (time ?? server.Options.Clock.GetUtcNow().UtcDateTime).ToISOFormat();
        queued.Add(CommandTypes.Write(command));
        return AsksServerStores ? server.RunAs(new Caller(Profile._id, server.Profiles), () => server.Database.Rehearse(Execute)) : Execute();

        Exception? Execute()
        {
            using var log = Log is null ? null : LogUtil.WriteTo(Log);
            return Rules.CommandProcessor.ExecuteCommand(Profile, command).Exception?.InnerException;
        }
    }

    /// <summary>What is queued, with the hash of the profile as it is now.</summary>
    public ExecuteCommandsRequestDTO TakeBatch()
    {
        var batch = new ExecuteCommandsRequestDTO { Commands = [.. queued], StateHash = Profile.ComputeHash() };
        queued.Clear();
        batches++;
        return batch;
    }

    public ServerAnswer SendBatch(ExecuteCommandsRequestDTO? batch = null) => Send(
        HttpMethod.Post, ServerPaths.Command, batch ?? TakeBatch(), (ServerHeaders.BatchNumber, batches.ToString(CultureInfo.InvariantCulture)));

    public T Get<T>(string path) => Send(HttpMethod.Get, path).Read<T>();

    public T Post<T>(string path, object body) => Send(HttpMethod.Post, path, body).Read<T>();

    /// <param name="body">A text is sent as it stands.</param>
    public ServerAnswer Send(HttpMethod method, string path, object? body = null, params (string Name, string Value)[] headers)
    {
        var region = ServerRegion.All.First(region => ServerName.StartsWith(region.Prefix, StringComparison.Ordinal));
        using var request = new HttpRequestMessage(method, server.Url + region.BasePaths[0] + path);
        (string, string)[] usual =
        [
            (ServerHeaders.UserId, Profile._id.ToString()), (ServerHeaders.ServerName, ServerName),
            (ServerHeaders.Version, ServerMeta.Version), (ServerHeaders.SessionToken, session),
        ];
        foreach (var (name, value) in headers.Concat(usual).DistinctBy(header => header.Item1)) request.Headers.Add(name, value);
        if (body is not null) request.Content = new StringContent(body as string ?? RulesJson.Write(body), Encoding.UTF8, "application/json");

        using var response = http.SendAsync(request).GetAwaiter().GetResult();
        if (response.Headers.TryGetValues(ServerHeaders.SessionToken, out var token)) session = token.First();
        return new ServerAnswer(response.StatusCode, response.Content.ReadAsStringAsync().GetAwaiter().GetResult());
    }

    /// <summary>Where the client's whole profile differs from the stored one; empty when nowhere.</summary>
    public string Drift() => JsonUtils.GetJsonDiff(RulesJson.Write(Profile), RulesJson.Write(server.Profiles.Find(Profile._id)));
}

public sealed record ServerAnswer(HttpStatusCode Status, string Text)
{
    public ServerAnswer EnsureAccepted() => Status == HttpStatusCode.OK
        ? this
        : throw new InvalidOperationException($"The server answered {(int)Status}: {Text[..Math.Min(Text.Length, 300)]}");

    public T Read<T>() => RulesJson.Read<T>(EnsureAccepted().Text)!;
}
