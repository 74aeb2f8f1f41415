using System.Diagnostics;
using Microsoft.Extensions.DependencyInjection;
using SkiaSharp;
using Velmorin.Client.Shell;
using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Localization;
using Velmorin.Client.Ui.Theme;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Assets;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Hosts;
using Velmorin.Engine.Net;
using Velmorin.Engine.Scene;
using Velmorin.Engine.Storage;
using Velmorin.SharedRules.Config;

namespace Velmorin.Benchmarks;

/// <summary>A dialog that opens over the busiest scene, and a list of 300 cards that scrolls.</summary>
static class WindowsBenchmark
{
    public static void Run()
    {
        using var host = new HeadlessHost(usesWorkers: true);
        var game = host.Game;
        var content = ContentFolder.Find();
        game.Fonts = GameFonts.Open(content);
        var texts = new LocalizationManager(ConfigLoader.Load(content.PathOf("sheets")), new PlayerPrefsWrapper(new MemoryStore()), Device.Current("Velmorin"));
        texts.SpeakIn(game);
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        game.Root.Add(new Picture("title-background") { PreserveAspect = false }.Fill());
        game.Root.Add(new SceneBenchmark.Crowd().Fill());
        var container = new WindowContainer().Fill();
        game.Root.Add(container);
        var services = new ServiceCollection().AddSingleton(texts).BuildServiceProvider();
        var windows = new WindowManager(game, container, new WindowLoader(services), new Nobody(), new Nobody());
        Frames(host, surface, 60);

        Report("a dialog opens over 600 nodes", () =>
        {
            game.Start(() => windows.Show<Question>());
            return Frames(host, surface, 30);
        });
        windows.Hide<Question>();
        Frames(host, surface, 30);
        Report("and another one", () =>
        {
            game.Start(() => windows.Show<Answer>());
            return Frames(host, surface, 30);
        });
        windows.Hide<Answer>();
        Frames(host, surface, 30);
        Report("a list of 300 cards opens", () =>
        {
            game.Start(() => windows.Show<Cards>(hideOtherWindows: true));
            return Frames(host, surface, 30);
        });
        Report("and scrolls", () =>
        {
            var list = (Cards)windows.LastOpenedWindow!;
            list.Roll();
            return Frames(host, surface, 300);
        });
    }

    static void Report(string name, Func<double[]> measure)
    {
        var times = measure();
        var worst = times.Max();
        var at = Array.IndexOf(times, worst);
        Array.Sort(times);
        Console.WriteLine(FormattableString.Invariant($"  {name}: median {times[times.Length / 2]:0.0} ms, worst {worst:0.0} ms (frame {at + 1})"));
    }

    static double[] Frames(HeadlessHost host, SKSurface surface, int count)
    {
        var times = new double[count];
        for (var i = 0; i < count; i++)
        {
            var start = Stopwatch.GetTimestamp();
            host.Step();
            host.Game.Draw(surface.Canvas);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times;
    }

    sealed class Question : UIWindowBase
    {
        protected override Node Layout() => new Dialog("New building", width: 820)
        {
            new Label(Texts.DialogText, "Build the museum for <color=#0C8F5F>2.4M gold</color>?"),
            new ButtonRow { Buttons.Quiet("Not now").HidesWindow(), Buttons.Main("Build") },
        };
    }

    sealed class Answer : UIWindowBase
    {
        protected override Node Layout() => new Dialog("Built", width: 1100, height: 700)
        {
            new Label(Texts.DialogText, "The museum opens after 3 hours. Come back then and see what has been found on the beach!"),
            new ButtonRow { Buttons.Second("All right").HidesWindow() },
        };
    }

    sealed class Cards : UIWindowBase
    {
        readonly ScrollList list = new(new Grid(144, 170, 26));

        protected override Node Layout() => new Dialog("Rewards", width: 1444, height: 940) { list.Growing() };

        protected override void PrepareForShow() => list.Show(Enumerable.Range(1, 300), () => new Card(), (card, number) => card.Init(number));

        public void Roll() => list.View.ScrollTo(new(0, 99999), 4.5, Engine.Tweens.Ease.InOutSine);
    }

    /// <summary>As heavy as a reward card: frame, picture, foot, amount and tag.</summary>
    sealed class Card : Node
    {
        static readonly ShapeStyle foot = new(Rounded.Bottom(16), Colors.Hex(0x102836, 0.62f));

        readonly Label amount = new(Texts.OnButton(Colors.White, null, 24));
        readonly Picture picture = new();

        public void Init(int number)
        {
            amount.Text = $"x{number}";
            picture.Address = number % 2 == 0 ? "i_resource_gold" : "i_resource_gems";
        }

        protected override Node Layout() => new UIButton
        {
            new Shape(Shapes.Card).Fill(),
            picture.AtTop(27, 86, 86),
            new Shape(foot).FillBottom(40, 4, 4),
            amount.AtBottom(6),
            new NotificationDot().AtTopRight(-4, -6),
        }.Fill();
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
