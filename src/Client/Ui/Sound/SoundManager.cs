namespace Velmorin.Client.Ui;

/// <summary>
/// Plays everything that is heard and keeps the player's volumes. This file holds the volumes, <c>SoundManager.Music</c>
/// the music, <c>SoundManager.Effects</c> the effects.
/// </summary>
public sealed partial class SoundManager(PlayerPrefsWrapper prefs, SfxLibrary? sfxLibrary = null) : Node, IUpdates
{
    const string PP_MUSIC = "audio.music.v01";
    const string PP_SFX = "audio.sfx.v01";
    const string PP_MUSIC_PREMUTE = "audio.music.premute.v01";
    const string PP_SFX_PREMUTE = "audio.sfx.premute.v01";

    /// <summary>Up to here a volume counts as muted.</summary>
    const float MutedThreshold = 0.01f;

    /// <summary>Seconds without a change before volumes are stored: a dragged slider changes them in each frame, and the disk is slow.</summary>
    const double StoreDelay = 0.3;

    readonly SfxLibrary library = sfxLibrary ?? SfxLibrary.Create();
    readonly List<ISoundSource> sources = [];
    readonly Dictionary<string, float> notStored = [];
    ISoundProvider provider = null!;
    float musicVolume;
    float sfxVolume;
    double lastChange;

    public float DefaultMusicVolume { get; init; } = 0.8f;

    public float SfxDefaultVolume { get; init; } = 0.8f;

    /// <summary>Each tap clicks, on a control or beside it.</summary>
    public bool ClickSfxOnAnyTap { get; init; } = true;

    /// <summary>Clips that are loaded at the start, by address.</summary>
    public IReadOnlyList<string> PreloadKeys { get; init; } = [Sounds.Click];

    protected override void OnCreated()
    {
        provider = new SoundProviderAddressables(Game.Assets);
        var bookmarks = new MusicBookmarks(() => Game.Clocks.Real);
        music = [new(Source(SoundGroup.Music), bookmarks), new(Source(SoundGroup.Music), bookmarks)];
        voices = [.. Enumerable.Range(0, Math.Max(1, SfxPoolSize)).Select(_ => new SfxVoice(Source(SoundGroup.Effects)))];
        musicVolume = Math.Clamp(prefs.GetFloat(PP_MUSIC, DefaultMusicVolume), 0, 1);
        sfxVolume = Math.Clamp(prefs.GetFloat(PP_SFX, SfxDefaultVolume), 0, 1);
        Apply(SoundGroup.Music, musicVolume);
        Apply(SoundGroup.Effects, sfxVolume);
        ControlServices.Of(Game).Sound = this;
        if (ClickSfxOnAnyTap) Add(new UIClickSfxListener(this));
    }

    protected override void OnStarted()
    {
        Life.Start(() => PreloadAsync(PreloadKeys));
        // Whoever asked for music or silence by now has decided.
        if (musicGeneration == 0) Life.Start(() => PlayMusic(MainMusicKey));
    }

    protected override void OnDestroyed()
    {
        if (ControlServices.Of(Game).Sound == this) ControlServices.Of(Game).Sound = null;
        StoreVolumes();
        StopMusic(0);
        foreach (var voice in voices) voice.Stop();
        foreach (var source in sources) source.Dispose();
        provider.ReleaseAll();
    }

    void IUpdates.Update()
    {
        foreach (var channel in music) channel.Update((float)Game.Clocks.RealStep);
        foreach (var voice in voices) voice.Update((float)Game.Clocks.RealStep);
        if (notStored.Count > 0 && Game.Clocks.Real - lastChange >= StoreDelay) StoreVolumes();
    }

    /// <summary>Loads clips ahead, by address. They stay.</summary>
    public Task PreloadAsync(IEnumerable<string> keys) => Task.WhenAll(keys.Select(key => LoadClip(key)));

    public void SetMusicVolume(float volume) => Set(SoundGroup.Music, ref musicVolume, volume, PP_MUSIC);

    public void SetSFXVolume(float volume) => Set(SoundGroup.Effects, ref sfxVolume, volume, PP_SFX);

    public float GetMusicVolume01() => musicVolume;

    public float GetSFXVolume01() => sfxVolume;

    public void RestoreDefaultVolume()
    {
        SetMusicVolume(DefaultMusicVolume);
        SetSFXVolume(SfxDefaultVolume);
    }

    /// <summary>Silences everything, or brings back the volumes from before.</summary>
    public void MuteOrUnmuteAll()
    {
        var (forMusic, forSfx) = (0f, 0f);
        if (AreMuted(musicVolume, sfxVolume))
        {
            forMusic = prefs.GetFloat(PP_MUSIC_PREMUTE, DefaultMusicVolume);
            forSfx = prefs.GetFloat(PP_SFX_PREMUTE, SfxDefaultVolume);
            if (AreMuted(forMusic, forSfx)) (forMusic, forSfx) = (DefaultMusicVolume, SfxDefaultVolume);
        }
        else
        {
            prefs.SetFloat(PP_MUSIC_PREMUTE, musicVolume);
            prefs.SetFloat(PP_SFX_PREMUTE, sfxVolume);
        }
        SetMusicVolume(forMusic);
        SetSFXVolume(forSfx);
    }

    static bool AreMuted(float music, float sfx) => music <= MutedThreshold && sfx <= MutedThreshold;

    void Set(SoundGroup group, ref float kept, float volume, string key)
    {
        kept = Math.Clamp(volume, 0, 1);
        notStored[key] = kept;
        lastChange = Game.Clocks.Real;
        Apply(group, kept);
    }

    void StoreVolumes()
    {
        foreach (var (key, volume) in notStored) prefs.SetFloat(key, volume);
        notStored.Clear();
    }

    void Apply(SoundGroup group, float volume) => Game.Host.Sound.SetVolume(group, Decibels.FromVolume(volume));

    ISoundSource Source(SoundGroup group)
    {
        var source = Game.Host.Sound.CreateSource(group);
        sources.Add(source);
        return source;
    }
}
