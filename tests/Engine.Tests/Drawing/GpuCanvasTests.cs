using SDL;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

[Collection("SDL")] // which has one state for the whole process
public sealed class GpuCanvasTests
{
    /// <summary>Takes the finished picture from wherever it is drawn.</summary>
    sealed class Camera(Action<SKImage> taken) : Node
    {
        protected override void Draw(Canvas canvas)
        {
            using var picture = canvas.Skia.Surface!.Snapshot();
            taken(picture.ToRasterImage(true));
        }
    }

    [Fact]
    public void Both_canvases_draw_the_same_picture()
    {
        SDL3.SDL_SetHint("SDL_VIDEO_DRIVER"u8, "offscreen"u8);
        SKImage? fromGpu = null;
        float scale;
        using var fonts = TestContent.Fonts();
        using (var window = OpenWindow())
        {
            Assert.SkipUnless(window is { UsesGpu: true }, "This machine has no OpenGL.");
            window.Game.Fonts = fonts;
            AddScene(window.Game.Root);
            window.Game.Root.Add(new Camera(picture =>
            {
                fromGpu = picture;
                window.Quit();
            }));
            // A window that never gets to draw ends the test, not the patience of whoever runs it.
            window.Game.Frame.Delay(30, Clock.Real).ContinueWith(_ => window.Quit(), TaskContinuationOptions.ExecuteSynchronously);
            window.Run();
            Assert.NotNull(fromGpu);
            scale = window.Game.PixelScale;
        }

        using var host = new HeadlessHost(scale);
        host.Game.Fonts = fonts;
        AddScene(host.Game.Root);
        host.Step();
        using var fromProcessor = host.Picture();
        Pictures.Keep(fromGpu!, "engine/canvas-gpu");
        Pictures.Keep(fromProcessor, "engine/canvas-processor");

        using var one = SKBitmap.FromImage(fromGpu!);
        fromGpu!.Dispose();
        using var other = SKBitmap.FromImage(fromProcessor);
        Assert.Equal((other.Width, other.Height), (one.Width, one.Height));
        var differences = one.Pixels.Zip(other.Pixels, Difference).ToArray();
        Assert.InRange(differences.Average(), 0, 2);
        Assert.InRange(differences.Count(d => d > 24) / (double)differences.Length, 0, 0.002);
    }

    static DesktopHost? OpenWindow()
    {
        try
        {
            return new DesktopHost(new DesktopOptions("Test") { Output = Output.Gpu });
        }
        catch (NoDisplayException)
        {
            return null;
        }
    }

    static void AddScene(Node root)
    {
        root.Add(ComponentSheetTests.Sheet());
        root.Add(new LiveBlur { Amount = 8 }.At(1200, 560, 700, 300));
        var veil = new HoleVeil(SKColors.Black.WithAlpha(90)).At(0, 700, 600, 380);
        veil.Material.SetNumber("_CircleCount", 1);
        veil.Material.SetVectors("_Circles", [new(0.5f, 0.5f, 40, 40)]);
        veil.Material.SetNumbers("_CircleVis", [1]);
        root.Add(veil);
    }

    static int Difference(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
}
