namespace Velmorin.Client.Ui;

/// <summary>
/// One of the two pieces of music that fade into each other, along a quarter of a sine: together they are always equally loud.
/// </summary>
sealed class MusicChannel(ISoundSource source, MusicBookmarks bookmarks)
{
    float gain = 1;
    float target;
    float speed;

    /// <summary>From 0, silent, to 1.</summary>
    public float Fade { get; private set; }

    public bool IsPlaying => source.IsPlaying;

    public bool Plays(SoundClip clip) => source.IsPlaying && source.Clip == clip;

    /// <summary>Starts the music, or brings it back from where it is if it still sounds.</summary>
    public void FadeIn(SoundClip clip, float seconds, bool loop, float volume)
    {
        gain = Math.Clamp(volume, 0, 1);
        source.Loop = loop;
        var starts = !Plays(clip);
        if (starts)
        {
            PutAway();
            (source.Clip, Fade) = (clip, 0);
        }
        FadeTo(1, seconds);
        if (starts) source.Play(bookmarks.Find(clip));
    }

    public void FadeOut(float seconds) => FadeTo(0, seconds);

    public void Update(float seconds)
    {
        if (Fade == target) return;
        var step = speed * seconds;
        Fade = Math.Abs(target - Fade) <= step ? target : Fade + MathF.CopySign(step, target - Fade);
        Apply();
    }

    void FadeTo(float wanted, float seconds)
    {
        (target, speed) = (wanted, seconds > 0 ? 1 / seconds : 0);
        if (seconds <= 0) Fade = wanted;
        Apply();
    }

    void Apply()
    {
        source.Volume = gain * MathF.Sin(Fade * MathF.PI / 2);
        if (target <= 0 && Fade <= 0) PutAway();
    }

    void PutAway()
    {
        if (source.Clip is { } clip && source.IsPlaying) bookmarks.Leave(clip, source.Position);
        source.Clip = null;
    }
}
