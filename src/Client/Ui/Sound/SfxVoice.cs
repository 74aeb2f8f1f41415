namespace Velmorin.Client.Ui;

/// <summary>One of the sound effects that can be heard at the same time.</summary>
sealed class SfxVoice(ISoundSource source)
{
    /// <summary>Seconds in which it gives way.</summary>
    const float GiveWayFade = 0.08f;

    float fading;

    /// <summary>Counts the sounds that it had. Whoever remembers an older number has no say any more.</summary>
    public int Generation { get; private set; }

    /// <summary>Repeats until it is stopped, perhaps with pauses in which nothing is heard.</summary>
    public bool Looping { get; private set; }

    /// <summary>Real seconds.</summary>
    public double StartedAt { get; private set; }

    public bool IsBusy => Looping || source.IsPlaying;

    /// <summary>It plays this clip, once, and goes on with it.</summary>
    public bool PlaysOnce(SoundClip clip) => !Looping && fading == 0 && source.IsPlaying && source.Clip == clip;

    /// <param name="gapless">Starts again at the end by itself.</param>
    public SfxHandle Play(SoundClip clip, float volume, float pitch, double now, bool looping, bool gapless)
    {
        Stop();
        (Looping, StartedAt) = (looping, now);
        source.Clip = clip;
        source.Pitch = pitch;
        source.Volume = Math.Clamp(volume, 0, 1);
        source.Loop = gapless;
        source.Play();
        return new SfxHandle(this, Generation);
    }

    public void PlayAgain() => source.Play();

    /// <summary>Fades out soon for another sound of its kind.</summary>
    public void GiveWay() => fading = source.Volume / GiveWayFade;

    public void Update(float seconds)
    {
        if (fading == 0) return;
        source.Volume -= fading * seconds;
        if (source.Volume <= 0) Stop();
    }

    public void Stop()
    {
        Generation++;
        (Looping, fading) = (false, 0);
        source.Clip = null;
    }
}
