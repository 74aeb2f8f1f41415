using SDL;

namespace Velmorin.Playthrough;

/// <summary>
/// Minutes of play in a window of which only the changes are drawn. Every so often it must look like a picture that the processor draws
/// anew. For a longer play see docs/testing.md.
/// </summary>
public sealed class OutputTests(ITestOutputHelper notes) : PlayedGame
{
    const int StepsUntilLook = 20;

    /// <summary>Shares of the picture.</summary>
    const double MostMissed = 0.0002, MostSmoothedOtherwise = 0.02;

    static readonly double minutes = double.Parse(Environment.GetEnvironmentVariable("VELMORIN_OUTPUT_MINUTES") ?? "2", CultureInfo.InvariantCulture);

    [Theory]
    [InlineData(Output.Processor, 640, 360)]
    [InlineData(Output.Processor, 850, 500)]
    [InlineData(Output.Gpu, 640, 360)]
    [InlineData(Output.Gpu, 850, 500)]
    public void Changes_add_up_to_the_whole_picture(Output output, int width, int height)
    {
        using var desktop = output == Output.Gpu ? OpenDesktop() : null;
        Assert.SkipWhen(output == Output.Gpu && desktop?.Game.Gpu is null, "This machine has no OpenGL.");
        try
        {
            Play(width, height, desktop?.Game.Gpu);
        }
        finally
        {
            // While there still is the GPU that holds some of its images.
            Kill();
        }
    }

    void Play(int width, int height, GRRecordingContext? gpu)
    {
        Start(Sample.Veteran);
        using var window = Images.NewSurface(width, height, gpu);
        Game.SetView(new(width, height));
        Host.Window = window;
        var (monkey, looks, began) = (new Monkey(this, seed: width), 0, Game.Clocks.Game);
        for (; Game.Clocks.Game - began < minutes * 60; looks++)
        {
            monkey.Play(StepsUntilLook);
            Look($"{(gpu is null ? "processor" : "gpu")}-{width}-{looks}");
        }
        Host.Window = null;
        notes.WriteLine($"{looks} looks in {monkey.Seen.Count} windows");
    }

    void Look(string name)
    {
        // What moves is drawn otherwise than at rest.
        Host.StepSeconds(1);
        Game.Clocks.TimeScale = 0;
        Host.StepSeconds(0.3);
        using var shown = PictureOf(Host.Window!);
        using var surface = Images.NewSurface((int)Game.Viewport.Right, (int)Game.Viewport.Bottom, Game.Gpu);
        Game.Draw(surface.Canvas);
        using var anew = PictureOf(surface);
        using var processor = Game.TakePicture();
        Game.Clocks.TimeScale = 1;
        Expect(anew, MostMissed, "drawn anew");
        Expect(processor, MostSmoothedOtherwise, "drawn by the processor");

        void Expect(SKImage wanted, double mostDifferent, string how)
        {
            var (_, seen) = PictureDifference.Between(shown, wanted, shrink: 4);
            if (seen <= mostDifferent) return;
            Pictures.Keep(shown, $"outputs/{name}-shown");
            Pictures.Keep(wanted, $"outputs/{name}-wanted");
            Assert.Fail($"In {TopWindow?.Name} {seen:P2} of the pixels are not as {how} ({name}).");
        }
    }

    /// <summary>Without the bars beside the canvas.</summary>
    SKImage PictureOf(SKSurface surface)
    {
        using var bitmap = new SKBitmap(new SKImageInfo((int)Game.Viewport.Width, (int)Game.Viewport.Height));
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, (int)Game.Viewport.Left, (int)Game.Viewport.Top);
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Only for its GPU.</summary>
    static DesktopHost? OpenDesktop()
    {
        SDL3.SDL_SetHint("SDL_VIDEO_DRIVER", "offscreen");
        try
        {
            var desktop = new DesktopHost(new DesktopOptions("Test") { Output = Output.Gpu });
            desktop.Game.Root.Life.Start(async () =>
            {
                await desktop.Game.Frame.Next(2);
                desktop.Quit();
            });
            desktop.Run();
            return desktop;
        }
        catch (NoDisplayException)
        {
            return null;
        }
    }
}
