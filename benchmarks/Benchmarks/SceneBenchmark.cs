using System.Diagnostics;

namespace Velmorin.Benchmarks;

/// <summary>The drawing of a full screen by the processor: 200 panels, 200 pictures that move, 200 labels, then six living figures.</summary>
static class SceneBenchmark
{
    const int Frames = 300;
    const double FrameTime = 1 / 60d;

    static readonly string[] people = ["tamsin", "joren", "nerys", "kofi", "isaura", "Heroine"];

    public static void Run()
    {
        using var host = new HeadlessHost(usesWorkers: true) { FrameTime = FrameTime };
        var game = host.Game;
        var content = ContentFolder.Find();
        game.Fonts = new FontSet(content.PathOf("fonts"), "NotoSansCJK-700");
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

        game.Root.Add(new Picture("title-background") { PreserveAspect = false }.Fill());
        game.Root.Add(new Crowd().Fill());
        Report("600 nodes", host, surface);

        var figures = people.Select(async (id, i) =>
        {
            var data = game.Assets.Load<FigureData>(id + "_SkeletonData");
            await data.Wait();
            var figure = new Figure(data.Result!).AtBottomLeft(i * 320, 0, 320, 460);
            game.Root.Add(figure);
            figure.Play("idle", loop: true);
        });
        host.Run(() => Task.WhenAll(figures));
        Report("and six figures", host, surface);
    }

    static void Report(string name, HeadlessHost host, SKSurface surface)
    {
        var times = new double[Frames];
        long garbage = 0;
        for (var i = -60; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            host.Step();
            host.Game.Draw(surface.Canvas);
            var taken = Stopwatch.GetElapsedTime(start);
            if (i >= 0)
            {
                times[i] = taken.TotalMilliseconds;
                garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            // At the game's own pace: the figures are drawn aside meanwhile.
            if (taken.TotalSeconds < FrameTime) Thread.Sleep(TimeSpan.FromSeconds(FrameTime) - taken);
        }
        Array.Sort(times);
        var memory = Process.GetCurrentProcess().WorkingSet64 >> 20;
        Console.WriteLine(FormattableString.Invariant(
            $"  {name}: median {times[Frames / 2]:0.00} ms, worst {times[^1]:0.0} ms, {garbage / Frames} bytes of garbage a frame, {memory} MB"));
    }

    /// <summary>Twenty columns of ten cells; the picture of each swings.</summary>
    internal sealed class Crowd : Node, IUpdates
    {
        readonly List<Picture> pictures = [];

        protected override Node Layout()
        {
            var all = new Node().Fill();
            for (var i = 0; i < 200; i++)
            {
                var (x, y) = (10 + i % 20 * 95, 60 + i / 20 * 100);
                var picture = new Picture(i % 2 == 0 ? "i_resource_gold" : "i_resource_gems").At(x + 15, y, 50, 50);
                pictures.Add(picture);
                all.Add(new Shape(Shapes.Card).At(x, y, 85, 85));
                all.Add(picture);
                all.Add(new Label(Texts.Small, $"{i * 37}K").At(x + 8, y + 52));
            }
            return all;
        }

        public void Update()
        {
            var time = (float)Game.Clocks.Game;
            for (var i = 0; i < pictures.Count; i++)
                pictures[i].Position = pictures[i].Position with { X = 25 + i % 20 * 95 + MathF.Sin(time * 2 + i) * 8 };
        }
    }
}
