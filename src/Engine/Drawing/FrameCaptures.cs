using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Copies of a finished frame for whoever asked before it was drawn.</summary>
sealed class FrameCaptures
{
    readonly List<Capture> waiting = [];

    public bool AreWaiting => waiting.Exists(c => c.Image is null);

    public Task<SKImage> Add(int longestSide)
    {
        var capture = new Capture(longestSide);
        waiting.Add(capture);
        return capture.Task;
    }

    public void TakeFrom(SKCanvas canvas, SKRect area)
    {
        if (waiting.Count == 0 || canvas.Surface is not { } surface) return;
        using var frame = surface.Snapshot();
        foreach (var capture in waiting) capture.Image ??= Shrunk(frame, area, capture.LongestSide, canvas);
    }

    /// <summary>Whoever waits goes on inside this call.</summary>
    public void Finish()
    {
        if (waiting.Count == 0) return;
        var due = waiting.ToArray();
        waiting.Clear();
        foreach (var capture in due)
        {
            if (capture.Image is { } image) capture.SetResult(image);
            else capture.SetCanceled();
        }
    }

    public void CancelAll()
    {
        foreach (var capture in waiting)
        {
            capture.Image?.Dispose();
            capture.TrySetCanceled();
        }
        waiting.Clear();
    }

    static SKImage Shrunk(SKImage frame, SKRect area, int longestSide, SKCanvas like)
    {
        var size = Blur.CopySize((int)area.Width, (int)area.Height, longestSide);
        using var small = Images.NewSurface(size.Width, size.Height, like);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        small.Canvas.DrawImage(frame, area, new SKRect(0, 0, size.Width, size.Height), Sampling.Linear, paint);
        var copy = small.Snapshot();
        if (!copy.IsTextureBacked) return copy;
        using (copy) return copy.ToRasterImage(true);
    }

    sealed class Capture(int longestSide) : TaskCompletionSource<SKImage>
    {
        public int LongestSide => longestSide;

        public SKImage? Image { get; set; }
    }
}
