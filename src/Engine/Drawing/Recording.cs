using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Lets all cores draw one frame. The nodes draw into a recording, which costs next to nothing; then their new
/// <see cref="Painting"/>s are painted side by side, and the recording is played onto <see cref="Bands"/> of the surface.
/// </summary>
sealed class Recording(Action<Exception> onError) : IDisposable
{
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
        using var pixels = surface.PeekPixels();
        Bands.Draw(pixels, damage.Bounds, damage.Pixels, picture.Playback);
    }

    void Finish(Painting[] paintings)
    {
        try
        {
            SideBySide.For(paintings.Length, i => paintings[i].Finish());
        }
        catch (Exception e)
        {
            onError(e);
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
