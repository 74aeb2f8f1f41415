using System.Runtime.InteropServices;
using Velmorin.LocalServer;

// The server alone, for a game that is started with --server.
const string Usage = "Usage: Velmorin.LocalServer [--data FOLDER] [--port NUMBER]";

// As the game does: the rules refuse to do without culture data.
Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);

if (args.Contains("--help"))
{
    Console.WriteLine(Usage);
    return 0;
}

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

var data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "VelmorinServer");
ushort port = 5280;
foreach (var option in args.Chunk(2))
{
    switch (option)
    {
        case ["--data", var folder]: data = folder; break;
        case ["--port", var number] when ushort.TryParse(number, out port): break;
        default: return Fail($"'{string.Join(' ', option)}' can't be read. {Usage}");
    }
}

try
{
    using var onlyOne = DataFolderLock.Take(data);
    using var log = new GameLog(data) { Heading = $"Velmorin's server {ServerMeta.Version} on {RuntimeInformation.OSDescription}" }.WithUnhandledErrors();
    using var server = new GameServer(new GameServerOptions { DataFolder = data, Log = log });
    await server.ListenAsync(port, forGames: true);
    Console.WriteLine($"Listening at {server.Url}; Ctrl+C ends it.");

    var ended = new TaskCompletionSource();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, signal => signal.Cancel = ended.TrySetResult());
    await ended.Task;
    return 0;
}
catch (Exception fault) when (fault is DataFolderException or ServerStartException)
{
    return Fail(fault.Message);
}

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    return 1;
}
