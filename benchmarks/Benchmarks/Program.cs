using Velmorin.Benchmarks;

// dotnet run -c Release --project benchmarks/Benchmarks [-- name]
var all = new Dictionary<string, Action>
{
    ["start"] = StartBenchmark.Run,
    ["rules"] = RulesBenchmark.Run,
    ["server"] = ServerBenchmark.Run,
    ["scene"] = SceneBenchmark.Run,
    ["windows"] = WindowsBenchmark.Run,
    ["dialogue"] = DialogueBenchmark.Run,
    ["bank"] = BankBenchmark.Run,
    ["activities"] = ActivitiesBenchmark.Run,
    ["wardrobe"] = WardrobeBenchmark.Run,
    ["album"] = AlbumBenchmark.Run,
    ["pearls"] = PearlsBenchmark.Run,
    ["arena"] = ArenaBenchmark.Run,
    ["reels"] = ReelsBenchmark.Run,
    ["town"] = TownBenchmark.Run,
    ["tabs"] = MainTabsBenchmark.Run,
    ["puzzles"] = PuzzlesBenchmark.Run,
    ["fellows"] = FellowPowerBenchmark.Run,
    ["stage"] = StageBenchmark.Run,
    ["fellow-windows"] = FellowWindowsBenchmark.Run,
};

foreach (var (name, run) in all.Where(benchmark => args.Length == 0 || args.Contains(benchmark.Key)))
{
    Console.WriteLine(name);
    run();
}
