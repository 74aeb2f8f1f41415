using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A drawing that costs too much for every frame (blur, strokes, gradients): painted once, then kept as an image until
/// it is forgotten, or is shown at another place or density.
/// </summary>
/// <param name="paint">Paints it; (0, 0) is the point where it will be drawn.</param>
public sealed class KeptImage(Action<SKCanvas> paint) : IDisposable
{
    readonly SKPaint fade = new();
    SKImage? image;
    SKRect area;
    float density;

    public bool IsPainted => image is not null;

    /// <param name="area">Everything that it paints lies in here.</param>
    /// <param name="density">Pixels a canvas unit.</param>
    public void Draw(SKCanvas canvas, float x, float y, SKRect area, float density = 1, float opacity = 1)
    {
        if (image is null || this.area != area || this.density != density)
        {
            Forget();
            image = Images.Paint(area, density, paint);
            (this.area, this.density) = (area, density);
        }
        fade.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(opacity, 0, 1) * 255 + 0.5f));
        Images.Draw(canvas, image, x + area.Left, y + area.Top, density, fade);
    }

    /// <summary>It is painted anew when next drawn.</summary>
    public void Forget()
    {
        image?.Dispose();
        image = null;
    }

    public void Dispose()
    {
        Forget();
        fade.Dispose();
    }
}
