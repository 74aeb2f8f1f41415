using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A GPU compiles a program for each kind of drawing when that first comes, and the frame waits. So the kinds that any window may need
/// are drawn beforehand for nobody, one after each of the first pictures: at the title nobody minds. All others come with a window's
/// rehearsal. <c>benchmarks -- programs</c> tells which still come too late.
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
        using var ray = Ray();
        using var lids = Lids();
        using var fill = new SKPaint { Color = SKColors.Gray, IsAntialias = true };
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Size / 8, StrokeCap = SKStrokeCap.Round };
        using var light = SKShader.CreateRadialGradient(default, Size, [SKColors.Gold.WithAlpha(240), SKColors.Gold.WithAlpha(150), SKColors.Gold.WithAlpha(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        using var fading = new SKPaint { Shader = light, Color = SKColors.White.WithAlpha(128), IsAntialias = true };
        using var paint = new SKPaint();
        var (canvas, whole) = (surface.Canvas, SKRect.Create(Size, Size));

        // Each also cut off by round corners.
        Action[] parts =
        [
            () => DrawPicture(Sampling.Linear, 255),
            () => DrawPicture(Sampling.Linear, 128),
            () => DrawPicture(Sampling.Smooth, 255),
            () => DrawPicture(Sampling.Smooth, 128),
            () => DrawPicture(Sampling.Smooth, 255, tint),
            () => DrawPicture(Sampling.Smooth, 128, tint),
            () => canvas.DrawRect(whole, fill),
            () => canvas.DrawRect(0.5f, 0.5f, Size, Size, fill),
            () => canvas.DrawRoundRect(whole, Size / 4, Size / 4, fill),
            () => canvas.DrawCircle(Size / 2, Size / 2, Size / 2, fill),
            () => canvas.DrawCircle(Size / 2, Size / 2, Size / 2, line),
            () => canvas.DrawPath(ray, fading),
        ];
        foreach (var cut in new[] { null, corners })
        {
            foreach (var draw in parts)
            {
                canvas.Save();
                if (cut is not null) canvas.ClipRoundRect(cut, SKClipOperation.Intersect, antialias: true);
                canvas.Scale(0.5f);
                draw();
                canvas.Restore();
                yield return true;
            }
        }

        canvas.Scale(0.5f);
        canvas.DrawPath(ray, fill);
        yield return true;
        canvas.DrawPath(lids, fill);
        yield return true;
        // A card that turns over, and the ring on it.
        canvas.Save();
        canvas.RotateDegrees(1);
        canvas.ClipRoundRect(corners, SKClipOperation.Intersect, antialias: true);
        DrawPicture(Sampling.Linear, 255);
        canvas.Restore();
        yield return true;
        canvas.Scale(0.2f, 1);
        canvas.DrawCircle(Size / 2, Size / 2, Size / 2, line);
        yield return true;
        using var drawn = surface.Snapshot();
        Blur.Copy(drawn, whole, new(Size / 4, Size / 4), passes: 1, context).Dispose();
        yield return true;

        void DrawPicture(SKSamplingOptions sampling, byte opacity, SKColorFilter? filter = null)
        {
            (paint.Color, paint.ColorFilter, paint.IsAntialias) = (SKColors.White.WithAlpha(opacity), filter, Images.IsTurned(canvas.TotalMatrix));
            // So much smaller that it needs its own small versions.
            canvas.DrawImage(image, SKRect.Create(Size / 4, Size / 4), sampling, paint);
        }
    }

    static SKPath Ray()
    {
        using var corner = new SKPathBuilder();
        corner.AddPoly([new(0, 0), new(Size, 0), new(0, Size)], close: true);
        return corner.Detach();
    }

    /// <summary>What covers all but a hole.</summary>
    static SKPath Lids()
    {
        using var form = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        form.AddRect(SKRect.Create(-Large, -Large, 2 * Large, 2 * Large));
        form.MoveTo(0, Size / 2);
        form.QuadTo(Size / 2, 0, Size, Size / 2);
        form.QuadTo(Size / 2, Size, 0, Size / 2);
        form.Close();
        return form.Detach();
    }

    public void Dispose() => kinds.Dispose();
}
