namespace Velmorin.Benchmarks;

/// <summary>The town with all its buildings: a frame should take 6 ms while it is dragged and zoomed, none more than 16.</summary>
static class TownBenchmark
{
    static readonly Vector2 middle = new(960, 560);

    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        var (input, town) = (game.Host.Game.Input, game.Host.Game.Root.Find<VillageMainUIWindow>()!);
        game.Get<Player>().Profile.Village.Buildings.AddRange(Enum.GetValues<VillageBuildingType>()
            .Select(type => new VillageBuildingServerData { VillageBuildingType = type, level = 25, employeeCount = 130 }));
        town.InitBuildings();
        town.Map.LookAt(new(1440, 810), 0.9f);
        game.Frames(45);

        yield return ("at rest", game.Frames(40));
        yield return ("dragged", Drag());
        yield return ("zoomed in", game.Frames(18, () => input.WheelTurned(middle, 4)));
        yield return ("dragged from close by", Drag());
        yield return ("zoomed out", game.Frames(18, () => input.WheelTurned(middle, -6)));

        double[] Drag()
        {
            input.PointerPressed(middle);
            double[] times = [.. Enumerable.Range(1, 60).SelectMany(step =>
                game.Frames(1, () => input.PointerMoved(middle + new Vector2(420, 200) * MathF.Sin(step * MathF.Tau / 60))))];
            input.PointerReleased(middle);
            return times;
        }
    }
}
