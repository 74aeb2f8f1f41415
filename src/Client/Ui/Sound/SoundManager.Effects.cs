namespace Velmorin.Client.Ui;

partial class SoundManager
{
    readonly Dictionary<SoundEffectReference, SfxEntryState> sfxEntryStates = [];
    SfxVoice[] voices = [];

    /// <summary>Seconds in which a clip doesn't begin a second time: both together would only be louder.</summary>
    const double EchoTime = 0.06;

    /// <summary>How often one clip is heard at the same time.</summary>
    const int MostOfOneClip = 2;

    /// <summary>How many effects are heard at the same time.</summary>
    public int SfxPoolSize { get; init; } = 16;

    /// <summary>How far the pitch of each effect strays, besides its own jitter.</summary>
    public float SfxPitchJitter { get; init; }

    /// <summary>Plays an effect of the library or, if it has none of that name, the clip of that address.</summary>
    public Task<SfxHandle> PlaySFXByName(string displayName, float volume = 1, float pitchJitter = 0, CancellationToken token = default) =>
        library.TryGetSoundEffect(displayName, out var effect)
            ? PlaySFX(effect, volume, pitchJitter, token)
            : PlaySFX(displayName, volume, pitchJitter, token);

    /// <summary>Plays the clip of that address once.</summary>
    public async Task<SfxHandle> PlaySFX(string key, float volume = 1, float pitchJitter = 0, CancellationToken token = default) =>
        PlaySFX(await LoadClip(key, token), volume, pitchJitter);

    /// <summary>Plays a clip that is there already.</summary>
    public SfxHandle PlaySFX(SoundClip? clip, float volume = 1, float pitchJitter = 0) =>
        clip is null ? SfxHandle.None : PlayOnce(clip, volume, 1, pitchJitter);

    public async Task<SfxHandle> PlaySFX(SoundEffectReference soundEffect, float volume = 1, float pitchJitter = 0, CancellationToken token = default)
    {
        if (!sfxEntryStates.TryGetValue(soundEffect, out var state)) sfxEntryStates[soundEffect] = state = new SfxEntryState();
        if (!IsReady() || soundEffect.GetRandomClip(ref state.LastClipIndex) is not { } key) return SfxHandle.None;
        // It may have sounded while this clip was loading.
        if (await LoadClip(key, token) is not { } clip || !IsReady()) return SfxHandle.None;
        state.LastPlayedAt = Game.Clocks.Real;
        return PlayOnce(clip, volume * soundEffect.Volume, soundEffect.Pitch, pitchJitter + soundEffect.PitchJitter);

        bool IsReady() => soundEffect.Cooldown <= 0 || Game.Clocks.Real - state.LastPlayedAt >= soundEffect.Cooldown;
    }

    /// <summary>Plays a clip again and again until its handle is stopped.</summary>
    /// <param name="loopDelay">Seconds of silence in between; 0 repeats without a gap.</param>
    public async Task<SfxHandle> PlayLoopedSFX(string key, float loopDelay = 0, float volume = 1, CancellationToken token = default)
    {
        if (await LoadClip(key, token) is not { } clip) return SfxHandle.None;
        var voice = FreeVoice();
        var handle = voice.Play(clip, volume, 1, Game.Clocks.Real, looping: true, gapless: loopDelay <= 0);
        if (loopDelay > 0) Life.Start(() => Repeat(voice, clip.Length + loopDelay));
        return handle;
    }

    async Task<SoundClip?> LoadClip(string key, CancellationToken token = default)
    {
        if (IsDestroyed) return null;
        var clip = await provider.GetClipAsync(key);
        return IsDestroyed || token.IsCancellationRequested ? null : clip;
    }

    SfxHandle PlayOnce(SoundClip clip, float volume, float pitch, float pitchJitter)
    {
        if (IsDestroyed || !MakeRoomFor(clip)) return SfxHandle.None;
        var jitter = Math.Clamp(SfxPitchJitter + pitchJitter, 0, 0.95f);
        pitch = Math.Clamp(pitch, 0.25f, 3) * (1 + jitter * (2 * Random.Shared.NextSingle() - 1));
        return FreeVoice().Play(clip, volume, pitch, Game.Clocks.Real, looping: false, gapless: false);
    }

    /// <summary>Many at once of one kind would drown the music. False when this one would be one too many.</summary>
    bool MakeRoomFor(SoundClip clip)
    {
        var same = voices.Where(v => v.PlaysOnce(clip)).OrderBy(v => v.StartedAt).ToList();
        if (same.Count > 0 && Game.Clocks.Real - same[^1].StartedAt < EchoTime) return false;
        if (same.Count >= MostOfOneClip) same[0].GiveWay();
        return true;
    }

    /// <summary>When all are busy, what began first gives way, and a repeating sound only to too many others.</summary>
    SfxVoice FreeVoice()
    {
        if ((voices.FirstOrDefault(v => !v.IsBusy) ?? voices.Where(v => !v.Looping).MinBy(v => v.StartedAt)) is { } voice) return voice;
        LogUtil.LogWarning(this, "SFX pool is full of looped voices, stealing the oldest loop");
        return voices.MinBy(v => v.StartedAt)!;
    }

    async Task Repeat(SfxVoice voice, double period)
    {
        for (var sound = voice.Generation; ; voice.PlayAgain())
        {
            await Game.Frame.Delay(period, Clock.Real, Life);
            if (voice.Generation != sound) return;
        }
    }

    sealed class SfxEntryState
    {
        public int LastClipIndex = -1;
        public double LastPlayedAt = double.NegativeInfinity;
    }
}
