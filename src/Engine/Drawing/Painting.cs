using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// An image whose pixels are painted only when they are needed, on any thread: so a frame paints all its new ones side by side, and a
/// window its own before it appears. A node draws it as <see cref="Canvas.ImageOf"/> gives it.
/// </summary>
public sealed class Painting : IDisposable
{
    readonly Lock gate = new();
    readonly SKImageInfo info;
    readonly nint pixels;
    volatile Action<SKCanvas>? paint;
    readonly bool inBands;
    bool hasBegun;

    /// <param name="paint">What it reads must stay until this is disposed.</param>
    /// <param name="inBands">Several threads may run it at once, each clipped to other rows: for large ones that somebody waits for.</param>
    public Painting(int width, int height, Action<SKCanvas> paint, bool isOpaque = false, bool inBands = false)
    {
        (this.paint, this.inBands) = (paint, inBands);
        info = new(Math.Max(width, 1), Math.Max(height, 1), SKImageInfo.PlatformColorType, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        (Image, pixels) = PixelMemory.NewImage(info);
    }

    /// <summary>Of an area of canvas units, with so many pixels a unit.</summary>
    public static Painting Of(SKRect area, float density, Action<SKCanvas> paint, bool inBands = false) =>
        new((int)MathF.Ceiling(area.Width * density), (int)MathF.Ceiling(area.Height * density), canvas =>
        {
            canvas.Scale(density);
            canvas.Translate(-area.Left, -area.Top);
            paint(canvas);
        }, inBands: inBands);

    public SKSizeI Size => info.Size;

    public long Bytes => info.BytesSize64;

    internal SKImage Image { get; }

    internal bool IsFinished => paint is null;

    /// <summary>A frame has been promised its pixels.</summary>
    internal bool IsDrawn { get; set; }

    /// <summary>Paints it at once, and hands its image over to the caller.</summary>
    internal SKImage Take()
    {
        Finish();
        return Image;
    }

    /// <summary>Paints it aside, unless that was asked for before.</summary>
    internal void Begin(Background background, Action<Exception> failed)
    {
        if (!hasBegun) background.RunAhead(Finish, failed);
        hasBegun = true;
    }

    /// <summary>Paints it, or waits for the thread that does.</summary>
    internal void Finish()
    {
        lock (gate)
        {
            if (paint is null) return;
            try
            {
                using var target = new SKPixmap(info, pixels);
                Bands.Draw(target, info.Rect, inBands ? info.Width * info.Height : 0, canvas =>
                {
                    canvas.Clear();
                    paint(canvas);
                });
            }
            finally
            {
                paint = null;
            }
        }
    }

    public void Dispose()
    {
        if (IsDrawn) Finish();
        // A worker that still has it in hand finds nothing to paint.
        else lock (gate) paint = null;
        Image.Dispose();
    }
}
