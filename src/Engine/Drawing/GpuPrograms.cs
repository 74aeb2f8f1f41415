using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A GPU compiles a program for each kind of drawing when that first comes, and the frame waits. So the kinds that any window may need
/// are drawn beforehand for nobody, one after each of the first pictures: at the title nobody minds. Rarer ones come with a window's
/// rehearsal.
/// </summary>
sealed class GpuPrograms(GRContext context) : IDisposable
{
    const int Size = 64, Large = 1000;

    readonly IEnumerator<bool> kinds = DrawAll(context).GetEnumerator();

    public void CompileNext()
    {
        if (kinds.MoveNext()) context.Flush();
    }

    /// <summary>Each step draws one kind.</summary>
    static IEnumerable<bool> DrawAll(GRContext context)
    {
        using var surface = Images.NewSurface(Size, Size, context);
        using var image = Images.Paint(new SKSizeI(Size, Size), static canvas => canvas.Clear(SKColors.Gray));
        using var corners = new SKRoundRect(SKRect.Create(Size, Size), Size / 4);
        using var tint = Sprite.TintFilter(SKColors.Gold);
        using var paint = new SKPaint();
        var canvas = surface.Canvas;
        for (var kind = 0; kind < 8; kind++)
        {
            var (isCut, isFaded, isTurned) = ((kind & 1) != 0, (kind & 2) != 0, (kind & 4) != 0);
            canvas.Save();
            if (isCut) canvas.ClipRoundRect(corners, SKClipOperation.Intersect, antialias: true);
            if (isTurned) canvas.RotateDegrees(1);
            (paint.Color, paint.IsAntialias) = (SKColors.White.WithAlpha(isFaded ? (byte)128 : (byte)255), isTurned);
            foreach (var (sampling, filter) in new[] { (Sampling.Linear, null), (Sampling.Smooth, null), (Sampling.Smooth, tint) })
            {
                paint.ColorFilter = filter;
                // So much smaller that it needs its own small versions.
                canvas.DrawImage(image, SKRect.Create(Size / 4, Size / 4), sampling, paint);
                yield return true;
            }
            (paint.ColorFilter, paint.IsAntialias) = (null, true);
            canvas.DrawRect(0.5f, 0.5f, Size / 2, Size / 2, paint);
            yield return true;
            canvas.Restore();
        }

        // Rings, whole and in part.
        (paint.Style, paint.StrokeWidth, paint.StrokeCap) = (SKPaintStyle.Stroke, Size / 8, SKStrokeCap.Round);
        canvas.Scale(0.5f);
        canvas.DrawCircle(Size / 2, Size / 2, Size / 4, paint);
        yield return true;
        foreach (var degrees in new[] { 90, 270 })
        {
            canvas.DrawArc(SKRect.Create(Size, Size), -90, degrees, false, paint);
            yield return true;
        }

        // Rays.
        paint.Style = SKPaintStyle.Fill;
        using var corner = new SKPathBuilder();
        corner.AddPoly([new(0, 0), new(Size, 0), new(0, Size)], close: true);
        using var ray = corner.Detach();
        canvas.DrawPath(ray, paint);
        yield return true;

        // What covers all but a hole, as eyelids do.
        using var form = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        form.AddRect(SKRect.Create(-Large, -Large, 2 * Large, 2 * Large));
        form.MoveTo(0, Size / 2);
        form.QuadTo(Size / 2, 0, Size, Size / 2);
        form.QuadTo(Size / 2, Size, 0, Size / 2);
        form.Close();
        using var path = form.Detach();
        canvas.DrawPath(path, paint);
        yield return true;

        using var drawn = surface.Snapshot();
        Blur.Copy(drawn, SKRect.Create(Size, Size), new(Size / 4, Size / 4), passes: 1, context).Dispose();
        yield return true;
    }

    public void Dispose() => kinds.Dispose();
}
