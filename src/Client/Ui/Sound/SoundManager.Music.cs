namespace Velmorin.Client.Ui;

partial class SoundManager
{
    /// <summary>Of the sea and other sounds of a place: to be heard, but under the music.</summary>
    public const float AmbienceVolume = 0.8f;

    MusicChannel[] music = [];
    MusicChannel? activeMusic;
    int musicGeneration;
    bool musicRequestPending;
    string playingMusicKey = "";

    /// <summary>What plays where nobody asks for anything else.</summary>
    public string MainMusicKey { get; init; } = "bgm_main";

    /// <summary>Seconds of a change of music.</summary>
    public float DefaultMusicFade { get; init; } = 0.5f;

    /// <summary>Address of the music that was asked for last; empty after a stop.</summary>
    public string CurrentMusicName { get; private set; } = "";

    public bool IsMusicPlaying() => activeMusic is { IsPlaying: true };

    /// <summary>Changes over to other music. The one that plays or comes already goes on.</summary>
    /// <param name="fade">Seconds; 0 cuts.</param>
    public async Task PlayMusic(string key, float? fade = null, bool loop = true, float volume = 1)
    {
        if (key.Length == 0 || key == CurrentMusicName && (musicRequestPending || IsMusicPlaying())) return;
        CurrentMusicName = key;
        musicRequestPending = true;
        var request = ++musicGeneration;
        var clip = await LoadClip(key);
        // Later wishes hold, also the one for silence.
        if (request != musicGeneration) return;
        musicRequestPending = false;
        if (clip is null)
        {
            CurrentMusicName = playingMusicKey;
            return;
        }
        playingMusicKey = key;
        CrossfadeTo(clip, fade ?? DefaultMusicFade, loop, volume);
    }

    /// <summary>A window's own music. Afterwards that of before comes back, unless somebody has asked for another meanwhile.</summary>
    public void PlayMusicWhile(Lifetime lifetime, string key)
    {
        var before = CurrentMusicName;
        Life.Start(() => PlayMusic(key));
        lifetime.OnEnd(() =>
        {
            if (CurrentMusicName == key) Life.Start(() => PlayMusic(before));
        });
    }

    /// <summary>The sound of a place, softly and again and again.</summary>
    public void PlayAmbienceWhile(Lifetime lifetime, string key) =>
        lifetime.Start(async () => lifetime.OnEnd((await PlayLoopedSFX(key, volume: AmbienceVolume, token: lifetime)).Stop));

    public void StopMusic(float fade = 0.3f)
    {
        musicGeneration++;
        musicRequestPending = false;
        CurrentMusicName = playingMusicKey = "";
        activeMusic = null;
        foreach (var channel in music) channel.FadeOut(fade);
    }

    void CrossfadeTo(SoundClip clip, float fade, bool loop, float volume)
    {
        activeMusic = music.FirstOrDefault(c => c.Plays(clip)) ?? music.FirstOrDefault(c => !c.IsPlaying) ?? music.MinBy(c => c.Fade)!;
        foreach (var channel in music)
        {
            if (channel == activeMusic) channel.FadeIn(clip, fade, loop, volume);
            else channel.FadeOut(fade);
        }
    }
}
