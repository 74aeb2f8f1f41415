namespace Velmorin.Client.Ui;

/// <summary>An effect with a name of its own: one of several clips, so that it doesn't tire the ear.</summary>
/// <param name="clips">Addresses.</param>
public sealed class SoundEffectReference(params string[] clips)
{
    public IReadOnlyList<string> Clips => clips;

    public float Volume { get; init; } = 1;

    public float Pitch { get; init; } = 1;

    /// <summary>How far the pitch strays at random; 0.1 is a tenth up or down.</summary>
    public float PitchJitter { get; init; }

    /// <summary>Seconds in which it doesn't sound again.</summary>
    public float Cooldown { get; init; }

    /// <summary>Never the same clip twice in a row.</summary>
    public bool AvoidImmediateRepeat { get; init; } = true;

    /// <summary>Any of its clips.</summary>
    public string? GetRandomClip()
    {
        var none = -1;
        return GetRandomClip(ref none);
    }

    /// <summary>Null when it has no clips.</summary>
    /// <param name="lastClipIndex">What came last, -1 for nothing; afterwards what comes now.</param>
    public string? GetRandomClip(ref int lastClipIndex)
    {
        var count = clips.Length;
        if (count == 0) return null;
        if (count > 1 && AvoidImmediateRepeat && lastClipIndex >= 0 && lastClipIndex < count)
        {
            var other = Random.Shared.Next(count - 1);
            lastClipIndex = other < lastClipIndex ? other : other + 1;
        }
        else
        {
            lastClipIndex = Random.Shared.Next(count);
        }
        return clips[lastClipIndex];
    }
}
