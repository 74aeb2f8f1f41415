namespace Velmorin.Client.Ui;

/// <summary>One of the sound effects that can be heard at the same time.</summary>
sealed class SfxVoice(ISoundSource source)
{
    /// <summary>Counts the sounds that it had. Whoever remembers an older number has no say any more.</summary>
    public int Generation { get; private set; }

    /// <summary>Repeats until it is stopped, perhaps with pauses in which nothing is heard.</summary>
    public bool Looping { get; private set; }

    /// <summary>Real seconds.</summary>
    public double StartedAt { get; private set; }

    public bool IsBusy => Looping || source.IsPlaying;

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

    public void Stop()
    {
        Generation++;
        Looping = false;
        source.Clip = null;
    }
}
