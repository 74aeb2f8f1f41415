using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// What a node draws on. Its own space is already set: (0, 0) is the upper left corner, y counts downwards, in units of the canvas.
/// </summary>
public sealed class Canvas
{
    /// <summary>The drawing surface. Use SetMatrix and Translate, never Concat: that halves the speed of the processor's surface.</summary>
    public SKCanvas Skia { get; internal set; } = null!;

    /// <summary>Opacity of the node with all above it. It belongs into each paint.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Pixels per unit.</summary>
    public float PixelScale { get; internal set; } = 1;

    /// <summary>True where a GPU draws: its pictures need their own small versions to shrink well.</summary>
    public bool IsGpu { get; internal set; }

    readonly SKRoundRect rounded = new();
    readonly SKPaint imagePaint = new();
    readonly SKPaint formPaint = new() { IsAntialias = true };

    /// <summary>A rectangle of that size with round corners; to be used at once.</summary>
    internal SKRoundRect Rounded(float width, float height, float radius)
    {
        rounded.SetRect(new SKRect(0, 0, width, height), radius, radius);
        return rounded;
    }

    /// <summary>A paint for pictures that carries the opacity; to be used at once.</summary>
    public SKPaint Faded(float opacity = 1)
    {
        imagePaint.Color = new SKColor(255, 255, 255, (byte)(Math.Clamp(Alpha * opacity, 0, 1) * 255 + 0.5f));
        return imagePaint;
    }

    /// <summary>A paint for plain forms that carries the opacity; to be used at once.</summary>
    /// <param name="lineWidth">Above 0 it draws lines of that width with round ends.</param>
    public SKPaint Solid(SKColor color, float lineWidth = 0)
    {
        formPaint.Color = color.WithAlpha((byte)(color.Alpha * Math.Clamp(Alpha, 0, 1) + 0.5f));
        formPaint.Style = lineWidth > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        formPaint.StrokeWidth = lineWidth;
        formPaint.StrokeCap = SKStrokeCap.Round;
        return formPaint;
    }
}
