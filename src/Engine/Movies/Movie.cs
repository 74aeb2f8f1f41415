using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Shows a clip, stretched over the node. Frames are decoded one ahead on a worker; when that is late, frames are left out
/// and the time stays right.
/// </summary>
public sealed class Movie : Node, IUpdates
{
    MovieClip? clip;
    MovieDecoder? decoder;
    MovieDecoder.Decoded? next;
    SKImage? picture;
    int shown = -1;
    bool decoding, broken, wantsPlay;

    /// <summary>What it plays. The clip must live as long as it is set here. Another one ends the one before.</summary>
    public MovieClip? Source
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Clear();
            clip = value;
        }
    }

    /// <summary>Starts again at the end; otherwise the last frame stays.</summary>
    public bool Loop { get; set; }

    /// <summary>The first frame is there: playing starts without a wait.</summary>
    public bool IsPrepared => picture is not null;

    /// <summary>It runs, and is seen. False while it still prepares.</summary>
    public bool IsPlaying => wantsPlay && IsPrepared;

    /// <summary>Seconds since the start of this round.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds of one round; 0 without a clip.</summary>
    public double Length => clip?.Length ?? 0;

    /// <summary>Raised at each end, also before the next round.</summary>
    public event Action? Ended;

    /// <summary>Decodes the first frame.</summary>
    public void Prepare()
    {
        if (!IsPrepared) DecodeAhead(0);
    }

    /// <summary>Plays from where it is; from the start when it has ended or was stopped.</summary>
    public void Play()
    {
        if (clip is null) return;
        if (!wantsPlay && Time >= Length) Time = 0;
        wantsPlay = true;
        Prepare();
    }

    /// <summary>Ends playing and goes back to the start.</summary>
    public void Stop()
    {
        wantsPlay = false;
        Time = 0;
    }

    public void Update()
    {
        if (clip is null) return;
        // Frames can't be skipped in decoding, so a backdrop would cost as much unwatched as watched.
        if (IsPlaying && !(Loop && Game.Host.Rests)) Advance(Game.Clocks.GameStep);
        if (clip is not null && (wantsPlay || IsPrepared)) ShowFrame(clip.FrameAt(Time));
    }

    void Advance(double step)
    {
        Time += step;
        if (Time < Length - 1e-6) return;
        if (Loop) Time %= Length;
        else (Time, wantsPlay) = (Length, false);
        Ended?.Invoke();
    }

    void ShowFrame(int frame)
    {
        TakeNext(frame);
        if (frame != shown)
        {
            DecodeAhead(frame);
            TakeNext(frame);
        }
        if (frame != shown) return;
        var following = frame + 1 < clip!.Frames ? frame + 1 : Loop ? 0 : frame;
        if (following != shown && following != next?.Index) DecodeAhead(following);
    }

    /// <summary>Shows what was decoded if that is the wanted frame, or at least nearer to it.</summary>
    void TakeNext(int wanted)
    {
        if (next is not { } ready || ready.Index > wanted || shown <= wanted && ready.Index <= shown) return;
        if (ready.Since == shown) Array.ForEach(ready.Changed, InvalidatePixels);
        else Invalidate();
        picture?.Dispose();
        (picture, shown, next) = (ready.Picture, ready.Index, null);
    }

    /// <summary>Stretched smoothly, a pixel of the clip also tinges its neighbours.</summary>
    void InvalidatePixels(SKRectI pixels) =>
        Invalidate(SKMatrix.CreateScale(Size.X / clip!.Width, Size.Y / clip.Height).MapRect(SKRectI.Inflate(pixels, 1, 1)));

    void DecodeAhead(int frame)
    {
        if (decoding || broken || clip is null) return;
        decoding = true;
        var mine = decoder ??= clip.Decode();
        Game.Background.Run(() => mine.Frame(frame), decoded => Decoded(mine, decoded), error =>
        {
            // A clip that breaks off keeps its last good frame.
            if (mine == decoder) (decoding, wantsPlay, broken) = (false, false, true);
            else mine.Dispose();
            Game.Report(error);
        });
    }

    void Decoded(MovieDecoder by, MovieDecoder.Decoded frame)
    {
        if (by != decoder)
        {
            // The clip was changed meanwhile.
            frame.Picture.Dispose();
            by.Dispose();
            return;
        }
        decoding = false;
        if (picture is null)
        {
            (picture, shown) = (frame.Picture, frame.Index);
            Invalidate();
            return;
        }
        next?.Picture.Dispose();
        next = frame;
    }

    protected override void Draw(Canvas canvas)
    {
        if (picture is not null) canvas.Skia.DrawImage(picture, new SKRect(0, 0, Size.X, Size.Y), Sampling.Linear, canvas.Faded());
    }

    protected override void OnDestroyed() => Clear();

    void Clear()
    {
        Stop();
        // A decoder at work is disposed when its frame arrives.
        if (!decoding) decoder?.Dispose();
        decoder = null;
        decoding = broken = false;
        picture?.Dispose();
        next?.Picture.Dispose();
        (picture, next, shown, clip) = (null, null, -1, null);
        if (!IsDestroyed) Invalidate();
    }
}
