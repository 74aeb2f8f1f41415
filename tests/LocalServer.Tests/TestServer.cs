using Microsoft.Extensions.Time.Testing;

namespace Velmorin.LocalServer.Tests;

/// <summary>
/// A server with a folder of its own, without sockets, whose clock stands still. An error line that the test has not
/// expected fails it. Its players may use the test commands.
/// </summary>
sealed class TestServer : IDisposable
{
    static readonly Lazy<ConfigService> gameSheets = new(() => ConfigLoader.Load(Path.Combine(new GameServerOptions().ContentFolder, "sheets")));

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("server");
    int devices;

    public TestServer(Func<GameServerOptions, GameServerOptions>? change = null, Sample? sample = null)
    {
        Options = new GameServerOptions { DataFolder = Folder, Sheets = () => Sheets, Clock = Clock, Log = Log, Durable = false, IsQA = true };
        Options = change?.Invoke(Options) ?? Options;
        if (sample is not null) SamplePlayers.Install(sample.Value, Options);
        Server = new GameServer(Options);
    }

    public static ConfigService Sheets => gameSheets.Value;

    public GameServerOptions Options { get; }

    public GameServer Server { get; private set; }

    public FakeTimeProvider Clock { get; } = new(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero));

    public RecordingLog Log { get; } = new();

    public DateTime Now => Clock.GetUtcNow().UtcDateTime;

    public string Folder => folder.FullName;

    public ScriptedPlayer NewPlayer(string serverName = "EUR-1") => new ScriptedPlayer(Server, $"device-{++devices}", serverName).Load();

    /// <summary>The one whom the server was made with.</summary>
    public ScriptedPlayer SamplePlayer() => new ScriptedPlayer(Server, SamplePlayers.LoginId, SamplePlayers.ServerName).Load();

    /// <summary>The same player, loaded anew, as after <see cref="Restart"/>.</summary>
    public ScriptedPlayer Again(ScriptedPlayer player) => new ScriptedPlayer(Server, player.LoginId, player.ServerName).Load();

    /// <param name="meanwhile">What happens to the folder while no server runs.</param>
    public void Restart(Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Server = new GameServer(Options);
    }

    public void Dispose()
    {
        Server.Dispose();
        folder.Delete(recursive: true);
        Log.AssertErrorsAsExpected();
    }
}
