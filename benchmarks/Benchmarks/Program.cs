using Velmorin.Benchmarks;

// dotnet run -c Release --project benchmarks/Benchmarks [-- name]
switch (args)
{
    case [StartBenchmark.Player, var folder, var began]:
        StartBenchmark.Play(folder, long.Parse(began, CultureInfo.InvariantCulture));
        return;
    case [TourBenchmark.Player, var folder, var only]:
        TourBenchmark.Play(folder, only);
        return;
    case ["tour", var processes, .. var only] when int.TryParse(processes, out var count):
        TourBenchmark.Run(count, string.Join('|', only));
        return;
    case [MemoryBenchmark.Player, var folder, var minutes, var haste]:
        MemoryBenchmark.Play(folder, int.Parse(minutes), int.Parse(haste));
        return;
    case [SoundBenchmark.Player, var folder, var music, var effects]:
        SoundBenchmark.Play(folder, float.Parse(music, CultureInfo.InvariantCulture), float.Parse(effects, CultureInfo.InvariantCulture));
        return;
    case ["memory", var minutes, .. var haste] when int.TryParse(minutes, out var count):
        MemoryBenchmark.Run(count, haste is [var times] ? int.Parse(times) : MemoryBenchmark.Haste);
        return;
}

var all = new Dictionary<string, Action>
{
    ["start"] = StartBenchmark.Run,
    ["tour"] = () => TourBenchmark.Run(),
    ["memory"] = () => MemoryBenchmark.Run(),
    ["sound"] = SoundBenchmark.Run,
    ["programs"] = ProgramsBenchmark.Run,
    ["idle"] = IdleBenchmark.Run,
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
