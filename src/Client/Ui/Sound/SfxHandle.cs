namespace Velmorin.Client.Ui;

/// <summary>A sound effect that was started. Once its voice plays something else, it is inactive and stops nothing.</summary>
public readonly record struct SfxHandle
{
    readonly SfxVoice? voice;
    readonly int generation;

    internal SfxHandle(SfxVoice voice, int generation) => (this.voice, this.generation) = (voice, generation);

    /// <summary>Nothing sounded.</summary>
    public static SfxHandle None => default;

    /// <summary>It sounds, or pauses before it repeats.</summary>
    public bool IsActive => voice?.Generation == generation && voice.IsBusy;

    public void Stop()
    {
        if (voice?.Generation == generation) voice.Stop();
    }
}
