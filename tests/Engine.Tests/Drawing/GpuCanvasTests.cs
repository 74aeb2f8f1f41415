/*
 * Compares what a desktop window draws through the GPU with what the processor draws for the same
 * game, and checks that the game survives a lost GPU and a held window. Each test hands an
 * asynchronous piece of work to Play, which opens an offscreen window, runs its loop on the test's
 * thread and starts the work inside the game. The work changes the scene, awaits frames and mostly
 * calls Compare, which captures the shown frame and measures it against game.TakePicture().
 * Without a display or OpenGL the tests are skipped.
 */
using SDL;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>
/// xUnit does not run tests of one collection at the same time.
/// </summary>
[Collection("SDL")] // which has one state for the whole process
public sealed class GpuCanvasTests
{
    /// <summary>
    /// The size asked of CaptureFrame. Compare expects the capture to be as large as the
    /// processor's picture, so this must not be so small that the frame is shrunk.
    /// </summary>
    const int Whole = 4000;

    [Fact]
    public void Both_outputs_draw_the_same_picture() => Play(null, async game =>
    {
        game.Root.Add(ComponentSheetTests.Sheet());
        game.Root.Add(new LiveBlur { Amount = 8 }.At(1200, 560, 700, 300));
        var veil = new HoleVeil(SKColors.Black.WithAlpha(90)).At(0, 700, 600, 380);
        veil.Material.SetNumber("_CircleCount", 1);
        veil.Material.SetVectors("_Circles", [new(0.5f, 0.5f, 40, 40)]);
        veil.Material.SetNumbers("_CircleVis", [1]);
        game.Root.Add(veil);
        await Compare(game, "canvas", 0.002);
    });

    [Theory]
    [InlineData(960, 540)]
    [InlineData(800, 450)]
    [InlineData(640, 360)]
    public void They_still_do_after_many_changes(int width, int height) => Play(new(SKRectI.Create(width, height)), async game =>
    {
        var person = game.Assets.Load<FigureData>("tamsin_SkeletonData");
        await person.Wait(default);
        // The width serves as the seed, so each window size gets its own run of changes, and the
        // same one every time. Each run makes 15 * 8 = 120 changes with a frame after each.
        var scene = new RestlessScene(game, person.Result!, seed: width);
        for (var round = 0; round < 15; round++)
        {
            for (var i = 0; i < 8; i++)
            {
                scene.Change();
                await game.Frame.Next();
            }
            await Compare(game, $"changes-{width}", 0.002, shrink: 4);
        }
    });

    [Fact]
    public void When_the_GPU_is_lost_the_game_goes_on_in_another_window() => Play(null, async game =>
    {
        var saboteur = new Saboteur();
        game.Root.Add(new RestlessScene.Counted().At(300, 300, 200, 200), saboteur);
        for (var loss = 0; loss < 2; loss++) // the processor takes over from the second
        {
            await game.Frame.Next(3);
            saboteur.Strikes = true;
            // Without this a resting scene might not be drawn, and the strike happens only in
            // Draw.
            saboteur.Invalidate();
            await game.Frame.Next(3);
            // A node added after the loss shows that the new output also follows later changes,
            // not just the scene it took over.
            game.Root.Add(new RestlessScene.Counted().At(700, 300 + 200 * loss, 200, 200));
            await Compare(game, "lost", 0.002);
            Assert.Equal(loss == 0, game.Gpu is not null);
        }
    });

    [Fact]
    public void While_the_window_is_held_the_game_goes_on() => Play(null, async game =>
    {
        var host = (DesktopHost)game.Host;
        var frames = 0L;
        // Hold runs inside the window's loop and blocks it, so the five frames counted can only
        // come from the events it pushes. If none came, frames would stay 0 and the time limit in
        // Play would end the test.
        host.FrameEnded += Hold;
        await game.Frame.Until(() => frames > 0);
        Assert.Equal(5, frames);

        void Hold(double seconds)
        {
            // Taken off first, because the frames drawn within this call could otherwise call it
            // again.
            host.FrameEnded -= Hold;
            var before = game.Clocks.FrameNumber;
            for (var i = 0; i < 5; i++)
            {
                Thread.Sleep(10);
                AskForPicture();
            }
            frames = game.Clocks.FrameNumber - before;
        }

        static unsafe void AskForPicture()
        {
            var exposed = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
            // SDL copies the event into its queue, so a pointer to a local is enough.
            SDL3.SDL_PushEvent(&exposed);
        }
    });

    /// <summary>Plays in a window until the work is done.</summary>
    static void Play(WindowPlace? place, Func<Game, Task> work)
    {
        // SDL reads this hint when video starts, so it must be set before the window is opened.
        SDL3.SDL_SetHint("SDL_VIDEO_DRIVER"u8, "offscreen"u8);
        using var fonts = TestContent.Fonts();
        using var window = OpenWindow();
        Assert.SkipUnless(window is { UsesGpu: true }, "This machine has no OpenGL.");
        var game = window.Game;
        game.Fonts = fonts;
        window.Place = place;
        var errors = new List<Exception>();
        game.Failed += errors.Add;
        Task? playing = null;
        game.Root.Life.Start(async () =>
        {
            await game.Frame.Next();
            playing = work(game);
            // A window that never gets to draw ends the test, not the patience of whoever runs it.
            await Task.WhenAny(playing, game.Frame.Delay(60, Clock.Real));
            window.Quit();
        });
        window.Run();
        Assert.Empty(errors);
        Assert.True(playing!.IsCompleted, "The window did not draw.");
        // WhenAny does not throw when the work fails; this does, with the work's own exception.
        playing.GetAwaiter().GetResult();
    }

    static DesktopHost? OpenWindow()
    {
        try
        {
            return new DesktopHost(new DesktopOptions("Test") { Output = Output.Gpu });
        }
        catch (NoDisplayException)
        {
            // Turns a missing display into a skipped test in Play instead of a failed one.
            return null;
        }
    }

    /// <summary>Compares what the window shows with what the processor draws.</summary>
    static async Task Compare(Game game, string name, double mostDifferent, int shrink = 1)
    {
        // What has just moved comes to rest.
        await game.Frame.Next(2);
        using var frame = await game.CaptureFrame(Whole);
        using var shown = frame.ToRasterImage(true);
        using var wanted = game.TakePicture();
        // Both pictures are kept before the assertions, so they are there to look at when one
        // fails.
        Pictures.Keep(shown, $"engine/{name}-gpu");
        Pictures.Keep(wanted, $"engine/{name}-processor");
        Assert.Equal((wanted.Width, wanted.Height), (shown.Width, shown.Height));
        var (average, seen) = PictureDifference.Between(shown, wanted, shrink);
        Assert.InRange(average, 0, 2);
        Assert.InRange(seen, 0, mostDifferent);
    }

    /// <summary>Takes the GPU away in the middle of a frame.</summary>
    sealed class Saboteur : Node
    {
        public bool Strikes;

        protected override void Draw(Canvas canvas)
        {
            // Does nothing when the canvas has no GPU context. The flag is cleared either way, so
            // one request costs at most one context.
            if (Strikes) (canvas.Skia.Context as GRContext)?.AbandonContext();
            Strikes = false;
        }
    }
}
