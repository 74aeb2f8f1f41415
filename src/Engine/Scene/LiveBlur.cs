using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Blurs whatever was drawn before it, in every frame. Meant for short moments: for a still background a kept
/// <see cref="Blur.Copy(SKImage, int, int)"/> costs nothing.
/// </summary>
public class LiveBlur : Node
{
    float amount;

    /// <summary>Softness in canvas units; 0 draws nothing.</summary>
    public float Amount
    {
        get => amount;
        set => Look(ref amount, Math.Max(value, 0));
    }

    internal override bool ReadsBehind => amount > 0;

    protected override void Draw(Canvas canvas)
    {
        var skia = canvas.Skia;
        if (amount <= 0 || skia.Surface is not { } surface) return;
        var matrix = skia.TotalMatrix;
        var area = SKRectI.Round(matrix.MapRect(new SKRect(0, 0, Size.X, Size.Y)));
        // The softer it gets, the smaller the picture can be in which it is blurred.
        var sigma = amount * canvas.PixelScale;
        var shrink = Math.Clamp((int)(sigma / 2), 1, 4);
        if (area.Width < shrink || area.Height < shrink) return;

        using var behind = surface.Snapshot();
        using var small = Images.NewSurface(area.Width / shrink, area.Height / shrink, skia.Context);
        var smallArea = new SKRect(0, 0, area.Width / shrink, area.Height / shrink);
        small.Canvas.DrawImage(behind, area, smallArea, Sampling.Linear);
        using var shrunk = small.Snapshot();
        using var filter = SKImageFilter.CreateBlur(sigma / shrink, sigma / shrink, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        small.Canvas.DrawImage(shrunk, 0, 0, Sampling.Linear, paint);
        using var soft = small.Snapshot();

        skia.SetMatrix(SKMatrix.Identity);
        skia.DrawImage(soft, smallArea, area, Sampling.Linear, canvas.Faded());
        skia.SetMatrix(matrix);
    }
}
