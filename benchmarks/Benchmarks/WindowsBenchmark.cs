using static Velmorin.Benchmarks.FrameTimes;

namespace Velmorin.Benchmarks;

/// <summary>A list of 300 reward cards that opens over the busiest scene and scrolls.</summary>
static class WindowsBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService configs)
    {
        using var host = new HeadlessHost(usesWorkers: true);
        var game = host.Game;
        game.Fonts = GameFonts.Open(ContentFolder.Find());
        var texts = new LocalizationManager(configs, new PlayerPrefsWrapper(new MemoryStore()), Device.Current("Velmorin"));
        texts.SpeakIn(game);
        ControlServices.Of(game).Blur = new DualKawaseBlur(game);
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        game.Root.Add(new Picture("title-background") { PreserveAspect = false }.Fill());
        game.Root.Add(new SceneBenchmark.Crowd().Fill());
        var container = new WindowContainer().Fill();
        game.Root.Add(container);
        var services = new ServiceCollection().AddSingleton(texts).BuildServiceProvider();
        var windows = new WindowManager(game, container, new WindowLoader(services), new Nobody(), new Nobody());
        // As a tap does: in the middle of a frame, not between two.
        void Next(Func<Task> show) => game.Root.Life.Start(async () =>
        {
            await game.Frame.Next();
            await show();
        });
        Frames(host, surface, 60);

        Next(() => windows.Show<Cards>(hideOtherWindows: true));
        yield return ("a list of 300 reward cards opens", Frames(host, surface, 40));
        ((Cards)windows.LastOpenedWindow!).Roll();
        yield return ("and scrolls", Frames(host, surface, 300));
        game.Root.Add(new RewardRays());
        yield return ("rays turn over it", Frames(host, surface, 60));
    }

    sealed class Cards : UIWindowBase
    {
        static readonly FellowRarity[] rarities = [FellowRarity.N, FellowRarity.R, FellowRarity.SR, FellowRarity.SSR, FellowRarity.UR];

        readonly ScrollList list = new(new Grid(144, 170, 26));

        protected override Node Layout() => new Dialog("Rewards", width: 1444, height: 940) { list.Growing() };

        protected override void PrepareForShow() => list.Show(Enumerable.Range(1, 300), () => new RewardCard(), (card, number) =>
            card.Init(rarities[number % rarities.Length], number % 2 == 0 ? "i_resource_gold" : "i_resource_gems", $"×{number}", isNew: number % 10 == 0));

        public void Roll() => list.View.ScrollTo(new(0, 99999), 4.5, Ease.InOutSine);
    }

    sealed class Nobody : ITutorialModule, INetworkErrorWindow
    {
        public void Trigger(string trigger)
        {
        }

        public void ShowNetworkError()
        {
        }
    }
}
