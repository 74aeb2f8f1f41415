using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>The same shape in a solid colour, moved down and drawn first: what makes a button a thick painted block.</summary>
public readonly record struct Edge(SKColor Color, float Down);

/// <summary>A line along the inside of the border.</summary>
public readonly record struct Outline(SKColor Color, float Width);

/// <summary>Light or shade along the upper border, inside the outline.</summary>
public readonly record struct TopLine(SKColor Color, float Height);

/// <summary>A soft shadow straight below. Its Gaussian sigma is half the blur.</summary>
public readonly record struct Shadow(SKColor Color, float Blur, float Down = 0);

/// <summary>How a shape looks. Make one for each use and keep it; sizes are in canvas units.</summary>
public sealed record ShapeStyle(Form Form, Fill Fill)
{
    public ShapeStyle(float radius, Fill fill) : this(new Rounded(radius), fill)
    {
    }

    public Edge? Edge { get; init; }
    public Outline? Outline { get; init; }
    public TopLine? TopLine { get; init; }
    public Shadow? Shadow { get; init; }

    /// <summary>Drawn over the fill and cut off at the form.</summary>
    public Ornament? Ornament { get; init; }

    /// <summary>True when drawing it in every frame is as fast as copying an image of it.</summary>
    internal bool IsSimple => Fill.IsPlain && Edge is null && Outline is null && TopLine is null && Shadow is null && Ornament is null;

    /// <summary>
    /// How far from its ends the shape is the same in every column, so that a wide one can be stretched from a narrow one.
    /// Infinite when it never is.
    /// </summary>
    internal float EvenFrom(float height) => Ornament is null && Form is Rounded form && (Fill.IsPlain || Fill is { Angle: 180, FromCenter: false })
        ? Math.Min(height / 2, form.Largest) + (Shadow?.Blur ?? 0) * 1.5f + 2
        : float.PositiveInfinity;

    /// <summary>Room that edge and shadow take around a shape of that area.</summary>
    public SKRect Bounds(SKRect area)
    {
        var bounds = area;
        if (Edge is { } edge) bounds.Union(Moved(area, edge.Down));
        if (Shadow is { } shadow) bounds.Union(SKRect.Inflate(Moved(area, shadow.Down), shadow.Blur * 1.5f, shadow.Blur * 1.5f));
        return new SKRect(MathF.Floor(bounds.Left), MathF.Floor(bounds.Top), MathF.Ceiling(bounds.Right), MathF.Ceiling(bounds.Bottom));
    }

    public void Paint(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using var form = Form.Path(area);
        canvas.Save();
        // What lies below a translucent body is the screen, not its own shadow.
        if (!Fill.IsOpaque) canvas.ClipPath(form, SKClipOperation.Difference, true);
        if (Shadow is { } shadow)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2);
            (paint.Color, paint.MaskFilter) = (shadow.Color, blur);
            if (Form is Rounded { IsEven: true } round)
            {
                // The only form whose blur is quick.
                var radius = Math.Min(round.TopLeft, Math.Min(area.Width, area.Height) / 2);
                canvas.DrawRoundRect(Moved(area, shadow.Down), radius, radius, paint);
            }
            else Drop(canvas, form, shadow.Down, paint);
            paint.MaskFilter = null;
        }
        if (Edge is { } edge)
        {
            paint.Color = edge.Color;
            Drop(canvas, form, edge.Down, paint);
        }
        canvas.Restore();
        var inset = Outline?.Width ?? 0;
        // An opaque line lies below an opaque fill: no seam shows between them.
        var covers = Outline is { Color.Alpha: 255 } && Fill.IsOpaque;
        if (covers) PaintPath(canvas, form, Outline!.Value.Color, paint);
        using var inner = Form.Path(area, covers ? inset : 0);
        // Against stripes in gradients; for plain colours it would only be slow.
        paint.IsDither = !Fill.IsPlain;
        using (Fill.Apply(paint, covers ? SKRect.Inflate(area, -inset, -inset) : area)) canvas.DrawPath(inner, paint);
        (paint.Shader, paint.IsDither) = (null, false);

        if (Ornament is not null)
        {
            canvas.Save();
            canvas.ClipPath(inner, SKClipOperation.Intersect, true);
            Ornament.Paint(canvas, SKRect.Inflate(area, covers ? -inset : 0, covers ? -inset : 0), paint);
            canvas.Restore();
        }
        if (TopLine is { } top)
        {
            using var body = Form.Path(area, inset);
            using var below = Form.Path(Moved(area, top.Height), inset);
            using var strip = body.Op(below, SKPathOp.Difference);
            if (strip is not null) PaintPath(canvas, strip, top.Color, paint);
        }
        if (!covers && Outline is { } veil)
        {
            using var body = Form.Path(area, veil.Width);
            using var ring = form.Op(body, SKPathOp.Difference);
            if (ring is not null) PaintPath(canvas, ring, veil.Color, paint);
        }
    }

    static void PaintPath(SKCanvas canvas, SKPath path, SKColor color, SKPaint paint)
    {
        paint.Color = color;
        canvas.DrawPath(path, paint);
    }

    static void Drop(SKCanvas canvas, SKPath form, float down, SKPaint paint)
    {
        canvas.Translate(0, down);
        canvas.DrawPath(form, paint);
        canvas.Translate(0, -down);
    }

    static SKRect Moved(SKRect area, float down) => new(area.Left, area.Top + down, area.Right, area.Bottom + down);
}
