namespace Velmorin.Client.Ui;

/// <summary>Effects that are more than one clip. Every other name is simply a clip's address.</summary>
public sealed class SfxLibrary
{
    readonly Dictionary<string, SoundEffectReference> soundEffects = new(StringComparer.Ordinal);

    /// <summary>The effects of this game.</summary>
    public static SfxLibrary Create() => new()
    {
        ["coin"] = new("coin_1", "coin_2", "coin_3") { Cooldown = 0.05f },
        ["fish_tap"] = new("fish_tap_1", "fish_tap_2", "fish_tap_3"),
        ["gulls"] = new("gulls_1", "gulls_2"),
        ["peg"] = new("peg_1", "peg_2", "peg_3"),
        ["message_typed"] = new("message_typed") { PitchJitter = 0.06f, Cooldown = 0.05f },
    };

    public IReadOnlyCollection<string> Keys => soundEffects.Keys;

    public SoundEffectReference this[string displayName]
    {
        set => soundEffects[displayName] = value;
    }

    public bool TryGetSoundEffect(string displayName, [NotNullWhen(true)] out SoundEffectReference? soundEffect) =>
        soundEffects.TryGetValue(displayName, out soundEffect);
}
