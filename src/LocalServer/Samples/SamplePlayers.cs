using System.Collections.Concurrent;
using Microsoft.Extensions.Logging.Abstractions;

namespace Velmorin.LocalServer;

public enum Sample
{
    /// <summary>Has only logged in.</summary>
    Newcomer,
    FirstHour,

    /// <summary>Has played for a month and has everything open, on a server that runs all events at once.</summary>
    Veteran,
}

/// <summary>
/// Players to test, measure and look with. Each is played by real commands on a server of its own, every
/// <see cref="SamplePart"/> adding its share, and may use the test commands.
/// </summary>
public static class SamplePlayers
{
    /// <summary>A client with this login id and this server finds the sample player.</summary>
    public const string LoginId = "5a3b1e00-0000-4000-8000-000000000001";
    public const string ServerName = "EUR-1";

    public static readonly Guid PlayerId = new("5a3b1e00-0000-4000-8000-000000000002");

    static readonly ConcurrentDictionary<(Sample, DateTime, string Sheets), Lazy<byte[]>> made = [];

    /// <summary>
    /// Puts a database with this player into the options' data folder, which must have none. The player's history ends at
    /// the present time of the options' clock; for the same time it is played only once in a process.
    /// </summary>
    public static void Install(Sample sample, GameServerOptions options)
    {
        var path = Path.Combine(options.DataFolder!, DatabaseFile.Name);
        if (File.Exists(path)) throw new ServerStartException($"There is a saved game in {options.DataFolder} already.");
        var (sheets, now) = (options.LoadSheets(), options.Clock.GetUtcNow().UtcDateTime);
        var database = made.GetOrAdd((sample, now, sheets.GetConfigsHash()), _ => new(() => Play(sample, now, options with { Sheets = () => sheets })));
        Directory.CreateDirectory(options.DataFolder!);
        DatabaseFile.Touch(path);
        File.WriteAllBytes(path, database.Value);
    }

    static byte[] Play(Sample sample, DateTime end, GameServerOptions options)
    {
        var folder = Directory.CreateTempSubdirectory("sample");
        try
        {
            var clock = new SampleClock(end - SampleLife.LengthOf(sample));
            using (var server = new GameServer(options with
            {
                DataFolder = folder.FullName,
                Clock = clock,
                Log = NullLogger.Instance,
                Durable = false,
                IsQA = true,
                NewPlayerId = () => PlayerId,
            }))
            {
                new SampleLife(sample, server, clock).Live(end);
            }
            return File.ReadAllBytes(Path.Combine(folder.FullName, DatabaseFile.Name));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}

sealed class SampleClock(DateTime start) : TimeProvider
{
    public DateTime Now { get; set; } = start;

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
}
