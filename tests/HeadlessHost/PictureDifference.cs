using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>How far two pictures of one size are apart.</summary>
/// <param name="Average">From 0 to 255.</param>
/// <param name="Seen">The share of pixels in which it can be seen.</param>
public readonly record struct PictureDifference(double Average, double Seen)
{
    const int LeastSeen = 24;

    /// <param name="shrink">Above 1 it overlooks that each output smooths a detailed picture in its own way.</param>
    public static PictureDifference Between(SKImage one, SKImage other, int shrink = 1)
    {
        using SKBitmap a = Shrunk(one), b = Shrunk(other);
        var differences = a.Pixels.Zip(b.Pixels, Between).ToArray();
        return new(differences.Average(), differences.Count(difference => difference > LeastSeen) / (double)differences.Length);

        SKBitmap Shrunk(SKImage image)
        {
            using var whole = SKBitmap.FromImage(image);
            return whole.Resize(new SKSizeI(image.Width / shrink, image.Height / shrink), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
    }

    static int Between(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
}
