using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Lets all cores draw one frame. The nodes draw into a recording, which costs next to nothing; then their new
/// <see cref="Painting"/>s are painted side by side, and the recording is played onto bands of the surface.
/// </summary>
sealed class Recording(Action<Exception> onError) : IDisposable
{
    /// <summary>Waking another thread for fewer costs more than it saves.</summary>
    const int PixelsOfBand = 150_000;

    readonly SKPictureRecorder recorder = new();

    public void Begin(Canvas canvas, SKRect area) => (canvas.Skia, canvas.Unfinished) = (recorder.BeginRecording(area), []);

    /// <summary>Throws the drawing away, and gives the paintings that it would need, the largest first.</summary>
    public Painting[] Drop(Canvas canvas)
    {
        recorder.EndRecording().Dispose();
        return TakeUnfinished(canvas);
    }

    public void Play(Canvas canvas, SKSurface surface, Damage damage)
    {
        using var picture = recorder.EndRecording();
        canvas.Skia = surface.Canvas;
        Finish(TakeUnfinished(canvas));
        var (area, bands) = (damage.Bounds, (int)Math.Min(damage.Pixels / PixelsOfBand, 2 * Environment.ProcessorCount));
        if (bands < 3 || Environment.ProcessorCount < 2)
        {
            picture.Playback(surface.Canvas);
            return;
        }
        using var pixels = surface.PeekPixels();
        SideBySide.For(bands, band =>
        {
            using var own = SKSurface.Create(pixels);
            own.Canvas.ClipRect(new SKRect(area.Left, Border(band), area.Right, Border(band + 1)));
            picture.Playback(own.Canvas);
        });

        int Border(int band) => area.Top + area.Height * band / bands;
    }

    void Finish(Painting[] paintings)
    {
        try
        {
            if (paintings.Length > 0) SideBySide.For(paintings.Length, i => paintings[i].Finish());
        }
        catch (AggregateException e)
        {
            onError(e.GetBaseException());
        }
    }

    static Painting[] TakeUnfinished(Canvas canvas)
    {
        var paintings = canvas.Unfinished!.ToArray();
        canvas.Unfinished = null;
        Array.Sort(paintings, static (a, b) => b.Bytes.CompareTo(a.Bytes));
        return paintings;
    }

    public void Dispose() => recorder.Dispose();
}
