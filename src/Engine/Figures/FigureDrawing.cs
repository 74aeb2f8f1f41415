using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>What one slot of a figure shows, such as a sleeve or closed eyes, in the units of its bone.</summary>
sealed class FigureDrawing((SKPath Path, SKPaint Paint)[] shapes)
{
    public bool IsEmpty => shapes.Length == 0;

    public SKRect Bounds { get; } = shapes
        .Select(shape => SKRect.Inflate(shape.Path.Bounds, shape.Paint.StrokeWidth / 2 + 1, shape.Paint.StrokeWidth / 2 + 1))
        .DefaultIfEmpty().Aggregate(SKRect.Union);

    public void Draw(SKCanvas canvas)
    {
        foreach (var (path, paint) in shapes) canvas.DrawPath(path, paint);
    }
}
