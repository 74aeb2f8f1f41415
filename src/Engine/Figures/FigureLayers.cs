using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A figure that only breathes, as images: what hangs on one bone is painted anew only when it has moved by enough to be seen,
/// and most of a body takes many pictures for that. Used by one thread at a time.
/// </summary>
sealed class FigureLayers
{
    /// <summary>Pixels by which a layer's farthest corner may stay behind its bone.</summary>
    const float Tolerance = .9f;

    readonly Dictionary<FigureDrawing, Layer> layers = [];
    readonly List<FigureDrawing> run = [];

    /// <summary>Drawings that follow each other on one bone are one layer.</summary>
    /// <param name="origin">Where the canvas lies among the places.</param>
    public void Draw(SKCanvas canvas, IEnumerable<(FigureDrawing Drawing, SKMatrix Place)> parts, SKPointI origin)
    {
        canvas.SetMatrix(SKMatrix.CreateTranslation(-origin.X, -origin.Y));
        var bone = SKMatrix.Identity;
        foreach (var (drawing, place) in parts)
        {
            if (place != bone) DrawRun(canvas, bone);
            bone = place;
            run.Add(drawing);
        }
        DrawRun(canvas, bone);
    }

    public void Clear()
    {
        foreach (var layer in layers.Values) layer.Dispose();
        layers.Clear();
    }

    void DrawRun(SKCanvas canvas, in SKMatrix bone)
    {
        if (run.Count == 0) return;
        if (!layers.TryGetValue(run[0], out var layer)) layers[run[0]] = layer = new();
        if (!layer.Shows(run, bone)) layer.Paint(run, bone);
        layer.CopyTo(canvas);
        run.Clear();
    }

    sealed class Layer : IDisposable
    {
        /// <summary>Room to sway in, so that one surface serves for good.</summary>
        const int Spare = 12;

        FigureDrawing[] drawings = [];
        SKSurface? surface;
        SKMatrix place;
        SKRect bounds;
        SKRectI area;

        public bool Shows(List<FigureDrawing> wanted, in SKMatrix at) => CollectionsMarshal.AsSpan(wanted).SequenceEqual(drawings)
            && Stays(bounds.Left, bounds.Top, at) && Stays(bounds.Right, bounds.Top, at)
            && Stays(bounds.Left, bounds.Bottom, at) && Stays(bounds.Right, bounds.Bottom, at);

        public void Paint(List<FigureDrawing> wanted, in SKMatrix at)
        {
            (drawings, place, bounds) = ([.. wanted], at, wanted.Select(drawing => drawing.Bounds).Aggregate(SKRect.Union));
            area = SKRectI.Ceiling(at.MapRect(bounds), true);
            if (surface?.Canvas.DeviceClipBounds is not { } room || room.Width < area.Width || room.Height < area.Height)
            {
                surface?.Dispose();
                surface = Images.NewSurface(area.Width + Spare, area.Height + Spare);
            }
            surface.Canvas.Clear();
            surface.Canvas.SetMatrix(at.PostConcat(SKMatrix.CreateTranslation(-area.Left, -area.Top)));
            foreach (var drawing in drawings) drawing.Draw(surface.Canvas);
        }

        public void CopyTo(SKCanvas canvas) => canvas.DrawSurface(surface, area.Left, area.Top);

        public void Dispose() => surface?.Dispose();

        bool Stays(float x, float y, in SKMatrix at) => SKPoint.Distance(place.MapPoint(x, y), at.MapPoint(x, y)) < Tolerance;
    }
}
