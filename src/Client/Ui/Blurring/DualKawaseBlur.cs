using System.Runtime.CompilerServices;

namespace Velmorin.Client.Ui;

/// <summary>
/// Makes blurred copies of pictures and of the screen. A copy belongs to whoever asked for it. Who shows one already hands it
/// in as the target: it goes when its successor is there. Pictures from elsewhere are never touched.
/// </summary>
public sealed class DualKawaseBlur(Game game)
{
    readonly ConditionalWeakTable<Sprite, object> made = [];

    /// <summary>The longest side of a copy, where nobody names one.</summary>
    public int DefaultBlurredTextureSize { get; init; } = Blur.DefaultSize;

    /// <summary>How often a picture is halved and doubled again, where nobody says.</summary>
    public int DefaultIterationCount { get; init; } = Blur.DefaultPasses;

    /// <summary>Copies are squares, whatever the shape of the picture.</summary>
    public bool UseSquareTextureSize { get; init; }

    /// <summary>Nothing for a missing picture.</summary>
    /// <param name="iterations">0 gives a plain, smaller copy; below 0 the default counts.</param>
    /// <param name="size">The longest side; below 1 the default counts.</param>
    public Sprite? GenerateBlur(Sprite? sprite, Sprite? target = null, int iterations = -1, int size = -1) =>
        sprite is not { IsDisposed: false } ? null : Replace(target, Blurred(sprite.Image, iterations, SizeOr(size)), sprite.Name);

    /// <summary>The screen as it is at the end of this frame.</summary>
    /// <param name="behind">Only what lies behind this node.</param>
    public async Task<Sprite> GenerateBlurredScreenCap(Sprite? target = null, int iterations = -1, int size = -1, Node? behind = null)
    {
        var screen = await game.CaptureFrame(SizeOr(size), behind);
        // What a GPU has drawn stays there: to bring it back, the frame would have to wait.
        var blurred = screen.IsTextureBacked ? Blur(game.Gpu) : await game.Background.Run(() => Blur(null));
        return Replace(target, blurred, "ScreenCapture");

        SKImage Blur(GRRecordingContext? gpu)
        {
            using (screen) return Blurred(screen, iterations, SizeOr(size), gpu);
        }
    }

    int SizeOr(int size) => size < 1 ? DefaultBlurredTextureSize : size;

    SKImage Blurred(SKImage source, int iterations, int size, GRRecordingContext? gpu = null) => Blur.Copy(source, new SKRect(0, 0, source.Width, source.Height),
        UseSquareTextureSize ? new(size, size) : Blur.CopySize(source.Width, source.Height, size),
        iterations < 0 ? DefaultIterationCount : iterations, gpu);

    Sprite Replace(Sprite? target, SKImage image, string name)
    {
        if (target is not null && made.Remove(target)) target.Dispose();
        var blurred = new Sprite(name + "_blurred", image);
        made.Add(blurred, this);
        return blurred;
    }
}
