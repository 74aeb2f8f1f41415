namespace Velmorin.Client.Ui;

/// <summary>Effects that are more than a clip as it is. Every other name is simply a clip's address.</summary>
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
        ["cloth"] = new("page_turn") { Pitch = 1.35f, PitchJitter = 0.06f, Volume = 0.8f },
        ["clasp"] = new("slot_stop") { Pitch = 1.4f, Volume = 0.8f },
        ["stamp"] = new("barrel_hit") { Pitch = 1.5f, Volume = 0.6f },
        ["message_typed"] = new("message_typed") { PitchJitter = 0.06f, Cooldown = 0.05f },
        // The grandest moments, and what comes in showers, would stand too far above the music.
        ["ball_lands"] = new("ball_lands") { Volume = 0.65f, Cooldown = 0.15f },
        ["reward_ssr"] = new("reward_ssr") { Volume = 0.75f },
        ["reward_ur"] = new("reward_ur") { Volume = 0.75f },
        ["rank_up"] = new("rank_up") { Volume = 0.75f },
        ["victory"] = new("victory") { Volume = 0.75f },
        ["slot_fever"] = new("slot_fever") { Volume = 0.75f },
        ["duel_clash"] = new("duel_clash") { Volume = 0.75f },
        ["bomb"] = new("bomb") { Volume = 0.75f },
    };

    public IReadOnlyCollection<string> Keys => soundEffects.Keys;

    public SoundEffectReference this[string displayName]
    {
        set => soundEffects[displayName] = value;
    }

    public bool TryGetSoundEffect(string displayName, [NotNullWhen(true)] out SoundEffectReference? soundEffect) =>
        soundEffects.TryGetValue(displayName, out soundEffect);
}
