using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// What a node draws on. Its own space is already set: (0, 0) is the upper left corner, y counts downwards, in units of the canvas.
/// </summary>
public sealed class Canvas(SKCanvas skia, float pixelScale = 1)
{
    /// <summary>Painting so much would hold up a frame.</summary>
    internal const long SlowBytes = 1 << 20;

    /// <summary>The drawing surface. Use SetMatrix and Translate, never Concat: that halves the speed of the processor's surface.</summary>
    public SKCanvas Skia { get; internal set; } = skia;

    /// <summary>Opacity of the node with all above it. It belongs into each paint.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Pixels per unit.</summary>
    public float PixelScale { get; internal set; } = pixelScale;

    /// <summary>True where a GPU draws: its pictures need their own small versions to shrink well.</summary>
    public bool IsGpu => Gpu is not null;

    internal GRRecordingContext? Gpu { get; set; }

    /// <summary>True while nobody will see this drawing: it only makes the paintings that the node needs at rest. See <see cref="Game.Rehearse"/>.</summary>
    public bool IsRehearsal { get; internal set; }

    /// <summary>How the node that is drawn moves. On a GPU, which draws all equally well, and in a rehearsal it always rests.</summary>
    public Movement Movement { get; internal set; }

    /// <summary>The node does without a painting until that is there; till then it is drawn anew in each frame.</summary>
    internal bool IsWaiting { get; set; }

    /// <summary>What the <see cref="Recording"/> must paint before it is played; null where drawing happens at once.</summary>
    internal HashSet<Painting>? Unfinished { get; set; }

    /// <summary>Hands a painting to the workers; null in tests.</summary>
    internal Action<Painting>? PaintAside { get; init; }

    readonly SKRoundRect rounded = new();
    readonly SKPaint imagePaint = new();
    readonly SKPaint formPaint = new() { IsAntialias = true };

    /// <summary>To be drawn onto <see cref="Skia"/>, and nowhere else: its pixels may not be there yet.</summary>
    public SKImage ImageOf(Painting painting)
    {
        painting.IsDrawn = true;
        if (Unfinished is null) painting.Finish();
        else if (!painting.IsFinished) Unfinished.Add(painting);
        return painting.Image;
    }

    /// <summary>For a node that can do without it meanwhile: null while a large one, which would hold up the frame, is painted aside.</summary>
    /// <param name="slowBytes">From this size on. Where many come at once, small ones hold it up too.</param>
    public SKImage? ImageUnlessSlow(Painting painting, long slowBytes = SlowBytes)
    {
        if (painting.IsFinished || painting.Bytes < slowBytes || IsRehearsal || PaintAside is null) return ImageOf(painting);
        PaintAside(painting);
        IsWaiting = true;
        return null;
    }

    /// <summary>
    /// A rectangle with round corners; to be used at once. Never quite a circle: for that, and for ellipses, a GPU has other programs,
    /// and rounding would decide which it needs.
    /// </summary>
    internal SKRoundRect Rounded(SKRect area, float radius)
    {
        radius = Math.Min(radius, Math.Min(area.Width, area.Height) * 0.499f);
        rounded.SetRect(area, radius, radius);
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
