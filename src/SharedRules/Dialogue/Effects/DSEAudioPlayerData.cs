namespace Velmorin.SharedRules;

/// <summary>Starts or stops music, a sound, or a sound that repeats.</summary>
public sealed class DSEAudioPlayerData() : DialogueSceneEffectData(DialogueSceneEffectType.PlaySound)
{
    /// <summary>The address.</summary>
    public string? Name;
    public float Delay;

    /// <summary>Seconds of silence before a sound repeats.</summary>
    public float LoopDelay;

    /// <summary>A sound that hasn't begun when the player goes on is dropped.</summary>
    public bool StopSoundOnNextStep = true;

    /// <summary>False lets the music play on into the next dialogue.</summary>
    public bool StopMusicOnSceneEnd = true;
}
