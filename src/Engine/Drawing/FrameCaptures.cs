using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Copies of a frame, or of what lies behind one of its nodes, for whoever asked before it was drawn.</summary>
sealed class FrameCaptures
{
    readonly List<Capture> waiting = [];

    public bool AreWaiting => waiting.Exists(c => c.Image is null);

    public bool WaitBehind(Node node)
    {
        foreach (var capture in waiting)
            if (capture.Behind == node) return true;
        return false;
    }

    /// <summary>A frame is about to be drawn. Whoever asks while it is gets the next one.</summary>
    public void Begin() => waiting.ForEach(static c => c.IsDue = true);

    public Task<SKImage> Add(int longestSide, Node? behind)
    {
        var capture = new Capture(longestSide, behind);
        waiting.Add(capture);
        return capture.Task;
    }

    /// <param name="next">The node that is about to be drawn; null when the frame is finished.</param>
    public void TakeFrom(SKCanvas canvas, SKRect area, Node? next = null)
    {
        foreach (var capture in waiting)
        {
            if (!capture.IsDue || capture.Image is not null || (next is not null && next != capture.Behind) || canvas.Surface is not { } surface) continue;
            // The window's own memory is read where it lies: a snapshot would copy it.
            using var pixels = surface.PeekPixels();
            using var frame = pixels is null ? surface.Snapshot() : SKImage.FromPixels(pixels);
            capture.Image = Shrunk(frame, area, capture.LongestSide, canvas.Context);
        }
    }

    /// <summary>Whoever waits goes on inside this call.</summary>
    public void Finish()
    {
        if (waiting.Count == 0) return;
        var due = waiting.FindAll(static c => c.IsDue);
        waiting.RemoveAll(static c => c.IsDue);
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

    static SKImage Shrunk(SKImage frame, SKRect area, int longestSide, GRRecordingContext? gpu)
    {
        var size = Blur.CopySize((int)area.Width, (int)area.Height, longestSide);
        using var small = Images.NewSurface(size.Width, size.Height, gpu);
        // The whole frame, laid over the empty surface: cutting a part out or replacing pixels takes the processor several times as long.
        small.Canvas.Scale(size.Width / area.Width, size.Height / area.Height);
        small.Canvas.DrawImage(frame, -area.Left, -area.Top, Sampling.Linear);
        return small.Snapshot();
    }

    sealed class Capture(int longestSide, Node? behind) : TaskCompletionSource<SKImage>
    {
        public int LongestSide => longestSide;

        public Node? Behind => behind;

        public bool IsDue { get; set; }

        public SKImage? Image { get; set; }
    }
}
