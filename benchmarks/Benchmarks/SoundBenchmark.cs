using System.Diagnostics;
using Velmorin.Client.Start;
using static System.FormattableString;
using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Benchmarks;

/// <summary>
/// Records the same minute and a half of play three times, as the player would hear it: the music alone, the effects alone, and
/// both at full volume. <c>tools/ContentTool -- sound</c> measures the files. Needs a display, and no sound card.
/// </summary>
static class SoundBenchmark
{
    /// <summary>The first argument of the process that plays.</summary>
    public const string Player = "sound-player";

    const float UsualVolume = 0.8f;

    public static void Run()
    {
        var folder = Directory.CreateDirectory(Path.Combine("artifacts", "sound"));
        Record("music", UsualVolume, 0);
        Record("effects", 0, UsualVolume);
        Record("full", 1, 1);

        void Record(string name, float music, float effects)
        {
            var (data, file) = (WindowTour.NewDataFolder(), Path.Combine(folder.FullName, name + ".f32"));
            var start = new ProcessStartInfo(Environment.ProcessPath!, [Player, data.FullName, Invariant($"{music}"), Invariant($"{effects}")])
            {
                Environment = { ["SDL_AUDIO_DRIVER"] = "disk", ["SDL_AUDIO_DISK_OUTPUT_FILE"] = file },
            };
            using (var game = Process.Start(start)!) game.WaitForExit();
            data.Delete(recursive: true);
            Console.WriteLine("  " + file);
        }
    }

    public static void Play(string folder, float music, float effects) => DesktopGame.Play(new Arguments(Data: folder), (host, entry) => host.Game.Root.Life.Start(async () =>
    {
        try
        {
            await host.Game.Frame.Until(() => host.Game.Root.Find<SoundManager>() is not null);
            var sound = host.Game.Root.Find<SoundManager>()!;
            sound.SetMusicVolume(music);
            sound.SetSFXVolume(effects);
            var tour = new WindowTour(host, entry, _ => { });
            await tour.Arrive();
            await new SoundPlay(host.Game, entry.Loader.Scope!, tour).Play();
        }
        finally
        {
            host.Quit();
        }
    }));

    sealed class SoundPlay(Game game, GameLifetimeScope scope, WindowTour tour)
    {
        readonly GameUi ui = scope.Get<GameUi>();
        readonly Stopwatch clock = Stopwatch.StartNew();

        public async Task Play()
        {
            // What is owned is put in by hand, so the server must not hear of it.
            scope.Get<GameProfileProvider>().AddSendCommandBlocker(nameof(SoundBenchmark));
            foreach (var resource in new[] { ResourcesUtils.Gold, ResourcesUtils.FellowXp }) ui.Player.Profile.Resources.Resources[resource] = ulong.MaxValue / 4;

            await Part("home and town in turns");
            foreach (var tab in new[] { MainType.home, MainType.village, MainType.home, MainType.village, MainType.home })
            {
                await ui.MainScreens.Open(tab);
                await Wait(3);
                await tour.CloseAllOverMainScreen();
            }

            await Part("eleven pearls");
            var row = ui.Player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values.First(row => row.activity_name == "mt_pachinko_1");
            ui.Player.Profile.Resources.Resources[ChanceEventDoors.TicketOf(row.type)] = 20;
            await scope.Get<ChanceEventDoors>().OpenEventWindow(new(row, ui.FindRun(row.activity_name)!.Data));
            await Wait(1);
            await Click("x11Button", 0.5);
            var starts = Window.Find<PachinkoHexGridGraphic>()!.StartCells;
            for (var ball = 0; ball < RollRewardSet.ManyRolls; ball++)
            {
                starts[ball % starts.Count].Click();
                await Wait(0.1);
            }
            await Wait(9);
            await tour.CloseAllOverMainScreen();

            await Part("ten level-ups");
            await ui.MainScreens.Open(MainType.fellow);
            await Wait(1);
            var person = Window.Tree().OfType<FellowPreview>().First(card => ui.Player.Profile.HasFellow(card.Id));
            person.Click();
            await Wait(1);
            for (var level = 0; level < 10; level++) await Click("levelUpPage/upgradeButton", 0.3);
            await Wait(3);
            await tour.CloseAllOverMainScreen();

            await Part("sailing on Auto");
            await ui.MainScreens.Open(MainType.stage);
            await Wait(1);
            await Click("autoModeCheckBox", 0.3);
            await Click("goButton", 10);
        }

        UIWindowBase Window => ui.Windows.LastOpenedWindow!;

        async Task Part(string what)
        {
            Console.WriteLine(Invariant($"  {clock.Elapsed:m\\:ss} {what}"));
            await Wait(0.5);
        }

        async Task Click(string path, double wait)
        {
            (Window.Find(path) as UIButton)?.Click();
            await Wait(wait);
        }

        Task Wait(double seconds) => game.Frame.Delay(seconds, Clock.Real);
    }
}
