namespace Velmorin.Engine;

/// <summary>What a source's output runs through; each group has its own volume.</summary>
public enum SoundGroup
{
    Music,
    Effects,
}

/// <summary>The sound device with its mixer.</summary>
public interface ISound : IDisposable
{
    /// <summary>While false, everything goes on unheard. It fades out and in.</summary>
    bool IsHeard { get; set; }

    /// <summary>Makes a source. Make a few at the start and use them again.</summary>
    ISoundSource CreateSource(SoundGroup group);

    /// <summary>Volume of a group in decibels; 0 leaves it as it is, -80 and below is silence.</summary>
    float GetVolume(SoundGroup group);

    /// <inheritdoc cref="GetVolume"/>
    void SetVolume(SoundGroup group, float decibels);
}

/// <summary>Plays one clip at a time. Whoever had it made disposes it; the device takes the rest with it.</summary>
public interface ISoundSource : IDisposable
{
    SoundGroup Group { get; }

    /// <summary>What it plays; another clip stops the one before.</summary>
    SoundClip? Clip { get; set; }

    /// <summary>0 to 1; may change every frame.</summary>
    float Volume { get; set; }

    /// <summary>Speed and height; 1 is the clip's own.</summary>
    float Pitch { get; set; }

    /// <summary>Starts again at the end without a gap.</summary>
    bool Loop { get; set; }

    /// <summary>False before the start, after <see cref="Stop"/> and once a clip has sounded to its end.</summary>
    bool IsPlaying { get; }

    /// <summary>Seconds of the clip that have sounded since its start.</summary>
    double Position { get; }

    /// <summary>Plays the clip; nothing without a clip.</summary>
    /// <param name="from">Seconds after its start.</param>
    void Play(double from = 0);

    void Stop();
}

/// <summary>Decibels and plain volumes.</summary>
public static class Decibels
{
    public const float Silence = -80;

    /// <summary>Decibels of a volume from 0 to 1.</summary>
    public static float FromVolume(float volume) => volume <= 0.0001f ? Silence : 20 * MathF.Log10(volume);

    /// <summary>The factor that samples are multiplied by.</summary>
    public static float ToVolume(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
}
