using SkiaSharp;
using Velmorin.Engine.Drawing;

namespace Velmorin.Engine.Assets;

/// <summary>A picture in memory. Its name is the address it was loaded by. <paramref name="density"/> is its pixels per unit.</summary>
public sealed class Sprite(string name, SKImage image, float density = 1) : IDisposable
{
    const int MostCopies = 4;

    readonly List<(int Width, int Height, SKColor Tint, SKImage Image)> copies = [];
    (int, int, SKColor) lastAsked;

    public string Name { get; } = name;

    public SKImage Image { get; } = image;

    public float Width { get; } = image.Width / density;

    public float Height { get; } = image.Height / density;

    /// <summary>True once nobody held it any more and its memory was needed.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>
    /// A copy in a size and colour, shared by all who show it so. Null when nobody asked for the same just before:
    /// then it may be growing, and a copy for each step would only cost.
    /// </summary>
    public SKImage? Fitted(int width, int height, SKColor tint)
    {
        if (width == Image.Width && height == Image.Height && tint == SKColors.White) return Image;
        for (var i = 0; i < copies.Count; i++)
            if (copies[i] is var copy && copy.Width == width && copy.Height == height && copy.Tint == tint) return copy.Image;
        if (lastAsked != (width, height, tint))
        {
            lastAsked = (width, height, tint);
            return null;
        }
        if (copies.Count == MostCopies)
        {
            copies[0].Image.Dispose();
            copies.RemoveAt(0);
        }
        var made = Copy(width, height, tint);
        copies.Add((width, height, tint, made));
        return made;
    }

    public static SKColorFilter TintFilter(SKColor tint) => SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);

    SKImage Copy(int width, int height, SKColor tint)
    {
        using var surface = Images.NewSurface(width, height);
        using var filter = TintFilter(tint);
        using var paint = new SKPaint { ColorFilter = tint == SKColors.White ? null : filter };
        surface.Canvas.Clear();
        surface.Canvas.DrawImage(Image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        return surface.Snapshot();
    }

    public void Dispose()
    {
        IsDisposed = true;
        foreach (var copy in copies) copy.Image.Dispose();
        copies.Clear();
        Image.Dispose();
    }
}
