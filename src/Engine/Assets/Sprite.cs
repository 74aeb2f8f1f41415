using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>A picture in memory. Its name is the address it was loaded by, without the width. <paramref name="density"/> is its pixels per unit.</summary>
public sealed class Sprite(string name, SKImage image, float density = 1) : IDisposable
{
    /// <summary>Enough for two sizes that drift at the same time.</summary>
    const int MostCopies = 32;

    /// <summary>Beyond this much memory only so many stay as one screen may show at once.</summary>
    const long MostCopyBytes = 4 << 20;
    const int MostLargeCopies = 4;

    readonly List<(Fit Fit, Painting Image)> copies = [];
    float copiesScale;

    public string Name { get; } = name;

    public SKImage Image { get; } = image;

    public float Width { get; } = image.Width / density;

    public float Height { get; } = image.Height / density;

    public bool IsOpaque { get; } = image.AlphaType == SKAlphaType.Opaque;

    /// <summary>Drawn in place of a picture that doesn't exist yet.</summary>
    public bool IsStandIn { get; init; }

    /// <summary>Its memory, with that of its copies.</summary>
    public long Bytes => Image.Info.BytesSize64 + copies.Sum(copy => copy.Image.Bytes);

    /// <summary>True once nobody held it any more and its memory was needed.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>
    /// A copy in a size and colour, shared by all who show it so. Null when there is none and none shall be made, or while a large one is.
    /// With a shift in quarters of a pixel, 0 to 3 each way, it is one pixel wider and higher.
    /// </summary>
    public SKImage? Fitted(Canvas canvas, int width, int height, SKColor tint, (int X, int Y) shift = default, bool make = true)
    {
        // The copies for another size of the window are of no more use.
        if (canvas.PixelScale != copiesScale) DropCopies();
        copiesScale = canvas.PixelScale;
        if (width == Image.Width && height == Image.Height && tint == SKColors.White && shift == (0, 0)) return Image;
        var wanted = new Fit(width, height, tint, shift);
        for (var i = 0; i < copies.Count; i++)
            if (copies[i].Fit == wanted) return canvas.ImageUnlessSlow(copies[i].Image);
        if (!make) return null;
        var made = Copy(wanted);
        copies.Add((wanted, made));
        while (copies.Count > MostCopies || (copies.Count > MostLargeCopies && Bytes - Image.Info.BytesSize64 > MostCopyBytes))
        {
            copies[0].Image.Dispose();
            copies.RemoveAt(0);
        }
        return canvas.ImageUnlessSlow(made);
    }

    /// <summary>A smooth copy that belongs to the caller, who disposes it before giving the sprite back.</summary>
    public Painting Resized(SKSizeI size) => Copy(new(size.Width, size.Height, SKColors.White, default));

    /// <summary>For whoever knows that their sizes won't be asked for again.</summary>
    public void DropCopies()
    {
        foreach (var copy in copies) copy.Image.Dispose();
        copies.Clear();
    }

    public static SKColorFilter TintFilter(SKColor tint) => SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);

    Painting Copy(Fit fit)
    {
        var edge = fit.Shift == (0, 0) ? 0 : 1;
        return new(fit.Width + edge, fit.Height + edge, canvas => Paint(canvas, fit));
    }

    void Paint(SKCanvas canvas, Fit fit)
    {
        using var filter = TintFilter(fit.Tint);
        using var paint = new SKPaint { ColorFilter = fit.Tint == SKColors.White ? null : filter };
        var area = SKRect.Create(fit.Shift.X / 4f, fit.Shift.Y / 4f, fit.Width, fit.Height);
        using var near = Halved(Image, fit);
        canvas.DrawImage(near ?? Image, area, Sampling.Linear, paint);
    }

    /// <summary>
    /// Halves a picture until it is less than twice the wanted size; null when it is already. No pixel is skipped that way, and
    /// smooth mip-maps take many times as long.
    /// </summary>
    static SKImage? Halved(SKImage image, Fit fit)
    {
        var (width, height) = (Half(image.Width, fit.Width), Half(image.Height, fit.Height));
        if (width == image.Width && height == image.Height) return null;
        var half = Images.Paint(new(width, height), canvas => canvas.DrawImage(image, SKRect.Create(width, height), Sampling.Linear));
        if (Halved(half, fit) is not { } smaller) return half;
        half.Dispose();
        return smaller;

        static int Half(int has, int wanted) => has >= 2 * Math.Max(1, wanted) ? (has + 1) / 2 : has;
    }

    public void Dispose()
    {
        IsDisposed = true;
        DropCopies();
        Image.Dispose();
    }

    readonly record struct Fit(int Width, int Height, SKColor Tint, (int X, int Y) Shift);
}
