using System.Diagnostics;

namespace Velmorin.Benchmarks;

/// <summary>The server with a database on the disk, as the game runs it.</summary>
public static class ServerBenchmark
{
    const int Players = 200, BatchesEach = 20;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("benchmark");
        var sheets = ConfigLoader.Load(Path.Combine("content", "sheets"));
        var options = new GameServerOptions { DataFolder = folder.FullName, Sheets = () => sheets, IsQA = true };
        SamplePlayers.Install(Sample.Veteran, options);
        Measure.Microseconds("open the database", 20_000, 20, () => new GameServer(options).Dispose());
        using (var server = new GameServer(options))
        {
            VeteransBatch(server);
            ManyPlayers(server);
        }
        folder.Delete(recursive: true);
    }

    static void VeteransBatch(GameServer server)
    {
        const int times = 400;
        var player = new ScriptedPlayer(server, SamplePlayers.LoginId).Load();
        var fellow = player.Profile.Fellows.Collection![0].Id;
        player.Run(new AddResourceCommand_FORTESTS { ResourceId = "basic_elixir", Count = 2 * times });
        // The client's share is done beforehand. The first two work out all power and income anew.
        var batches = new Queue<ExecuteCommandsRequestDTO>(Enumerable.Range(0, 2 * times).Select(_ =>
        {
            player.Queue(new UseResourceCommand { ResourceId = "basic_elixir", CountUse = 1, StringParams1 = fellow });
            player.Queue(new AddRewardCommand_FORTESTS { Rewards = [new(RewardType.FamilyBuffIntimacy, "amara", 1)] });
            player.Queue(new ApplyOfflineRewardsCommand());
            return player.TakeBatch();
        }));
        Measure.Microseconds("apply and store the veteran's three", 5_000, times, () => player.SendBatch(batches.Dequeue()).EnsureAccepted());
    }

    /// <summary>Each sends as fast as it is answered; a refusal ends the benchmark with its error.</summary>
    static void ManyPlayers(GameServer server)
    {
        server.ListenAsync(forGames: true).Wait();
        using var http = new HttpClient();
        var start = Stopwatch.GetTimestamp();
        Task.WaitAll(Enumerable.Range(0, Players).Select(number => Task.Factory.StartNew(() =>
        {
            var player = new ScriptedPlayer(server, $"device {number}", stores: new RulesStores(), http: http).Load();
            player.Run(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.FishFarm });
            for (var i = 1; i < BatchesEach; i++)
            {
                player.Run(new AddResourceCommand_FORTESTS { ResourceId = "gems", Count = 1 }, new RestoreResourceCommand(), new ApplyOfflineRewardsCommand());
            }
        }, TaskCreationOptions.LongRunning)));
        Console.WriteLine($"  {Players} players on loopback, none refused: {Players * BatchesEach / Stopwatch.GetElapsedTime(start).TotalSeconds:0} batches a second");
    }
}
