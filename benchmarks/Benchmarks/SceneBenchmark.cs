using System.Diagnostics;

namespace Velmorin.Benchmarks;

/// <summary>
/// The drawing of a full screen by the processor: 200 panels, 200 pictures that move, 200 labels, then six living figures, then the
/// figures alone moving. First in memory, then as it is put on a real window, where there is a screen.
/// </summary>
static class SceneBenchmark
{
    const int Frames = 300;
    const int WarmingFrames = 60;
    const double FrameTime = 1 / 60d;

    static readonly string[] people = ["tamsin", "joren", "nerys", "kofi", "isaura", "Heroine"];

    public static void Run()
    {
        InMemory();
        try
        {
            OnWindow();
        }
        catch (NoDisplayException)
        {
            Console.WriteLine("  on a window: there is no screen; xvfb-run -s '-screen 0 1920x1080x24' gives one");
        }
    }

    static void InMemory()
    {
        using var host = new HeadlessHost(usesWorkers: true) { FrameTime = FrameTime };
        using var surface = Images.NewSurface(1920, 1080);
        using var steps = Play(host.Game, "in memory").GetEnumerator();
        while (steps.MoveNext())
        {
            var start = Stopwatch.GetTimestamp();
            host.Step();
            if (host.Game.NeedsDrawing) host.Game.DrawChanges(surface.Canvas);
            var taken = Stopwatch.GetElapsedTime(start);
            steps.Current(taken.TotalSeconds);
            // At the game's own pace: the figures are drawn aside meanwhile.
            if (taken.TotalSeconds < FrameTime) Thread.Sleep(TimeSpan.FromSeconds(FrameTime) - taken);
        }
    }

    static void OnWindow()
    {
        NativeHeap.Prepare();
        using var host = new DesktopHost(new DesktopOptions("Scene") { Output = Output.Processor });
        using var steps = Play(host.Game, "on a window").GetEnumerator();
        steps.MoveNext();
        host.FrameEnded += seconds =>
        {
            steps.Current(seconds);
            if (!steps.MoveNext()) host.Quit();
        };
        host.Run();
    }

    /// <summary>Goes on once for each frame, and gives out what takes that frame's time.</summary>
    static IEnumerable<Action<double>> Play(Game game, string where)
    {
        game.Fonts = GameFonts.Open(ContentFolder.Find());
        var crowd = new Crowd().Fill();
        game.Root.Add(new Picture("title-background") { PreserveAspect = false }.Fill());
        game.Root.Add(crowd);
        foreach (var frame in Report($"600 nodes {where}")) yield return frame;

        foreach (var (i, id) in people.Index())
        {
            var person = new AddressableSkeletonDataLoader().AtBottomLeft(i * 320, 0, 320, 460);
            game.Root.Add(person);
            person.Life.Start(() => person.LoadWithView(id + "_SkeletonData", "a:idle"));
        }
        foreach (var frame in Report("and six figures")) yield return frame;
        crowd.Swings = false;
        foreach (var frame in Report("only the figures move")) yield return frame;
    }

    static IEnumerable<Action<double>> Report(string name)
    {
        for (var i = 0; i < WarmingFrames; i++) yield return _ => { };
        var times = new List<double>(Frames);
        Action<double> note = seconds => times.Add(seconds * 1000);
        var (garbage, used, start) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
        for (var i = 0; i < Frames; i++) yield return note;
        garbage = (GC.GetAllocatedBytesForCurrentThread() - garbage) / Frames;
        var share = (Environment.CpuUsage.TotalTime - used) / Stopwatch.GetElapsedTime(start);
        times.Sort();
        Console.WriteLine(FormattableString.Invariant($"  {name}: median {times[Frames / 2]:0.00} ms, nine of ten below {times[Frames * 9 / 10]:0.0} ms, ")
            + FormattableString.Invariant($"{share:0%} of a core, {garbage} bytes of garbage a frame, {Environment.WorkingSet >> 20} MB"));
    }

    /// <summary>Twenty columns of ten cells; the picture of each swings.</summary>
    internal sealed class Crowd : Node, IUpdates
    {
        readonly List<Picture> pictures = [];

        public bool Swings { get; set; } = true;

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
            if (!Swings) return;
            var time = (float)Game.Clocks.Game;
            for (var i = 0; i < pictures.Count; i++)
                pictures[i].Position = pictures[i].Position with { X = 25 + i % 20 * 95 + MathF.Sin(time * 2 + i) * 8 };
        }
    }
}
