using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A drawing that costs too much for every frame (blur, strokes, gradients): painted once, then kept as an image until
/// it is forgotten, or is shown at another place or density.
/// </summary>
/// <param name="paint">Paints it; (0, 0) is the point where it will be drawn. Runs on any thread, at the latest in <see cref="Forget"/>.</param>
public sealed class KeptImage(Action<SKCanvas> paint) : IDisposable
{
    Painting? image;
    SKRect area;
    float density;

    public bool IsPainted => image is not null;

    /// <param name="area">Everything that it paints lies in here.</param>
    public void Draw(Canvas canvas, float x, float y, SKRect area)
    {
        if (image is null || this.area != area || density != canvas.PixelScale)
        {
            Forget();
            (this.area, density) = (area, canvas.PixelScale);
            image = Painting.Of(area, density, paint);
        }
        Images.Draw(canvas.Skia, canvas.ImageOf(image), x + area.Left, y + area.Top, density, canvas.Faded());
    }

    /// <summary>It is painted anew when next drawn.</summary>
    public void Forget()
    {
        image?.Dispose();
        image = null;
    }

    public void Dispose() => Forget();
}
