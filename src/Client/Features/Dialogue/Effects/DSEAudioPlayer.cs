namespace Velmorin.Client.Features;

/// <summary>The music and the sounds of a scene. Afterwards the music from before comes back.</summary>
public sealed class DSEAudioPlayer : DSEBaseEffect
{
    readonly Dictionary<string, SfxHandle> loops = [];

    /// <summary>Ends with the step: sounds that haven't begun by then are dropped.</summary>
    Lifetime? step;
    string currentMusicName = "";

    /// <summary>The scene's music outlasts its dialogue.</summary>
    bool blockStopMusic;

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes =>
    [
        DialogueSceneEffectType.PlayMusic, DialogueSceneEffectType.StopMusic, DialogueSceneEffectType.PlaySound,
        DialogueSceneEffectType.PlayLoopedSound, DialogueSceneEffectType.StopLoopedSound,
    ];

    /// <summary>What played before the window opened.</summary>
    public string InitialMusicName { get; set; } = "";

    SoundManager Sounds => Dependencies.SoundManager;

    /// <summary>Music that somebody else has started since is not this handler's to stop.</summary>
    bool PlaysOwnMusic => currentMusicName.Length > 0 && Sounds.CurrentMusicName == currentMusicName;

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var audio = (DSEAudioPlayerData)data;
        var (name, delay) = (string.IsNullOrWhiteSpace(audio.Name) ? "" : audio.Name, skip.Seconds(audio.Delay));
        return data.Type switch
        {
            DialogueSceneEffectType.PlayMusic => PlayMusic(name, delay, audio.StopMusicOnSceneEnd),
            DialogueSceneEffectType.StopMusic => StopMusic(delay),
            DialogueSceneEffectType.PlaySound when skip.NeedFastForward && audio.StopSoundOnNextStep => Task.CompletedTask,
            DialogueSceneEffectType.PlaySound => PlaySound(name, delay, audio.StopSoundOnNextStep),
            DialogueSceneEffectType.PlayLoopedSound => PlayLoopedSound(name, delay, audio.LoopDelay),
            DialogueSceneEffectType.StopLoopedSound => StopLoopedSound(name, delay),
            _ => throw new ArgumentException($"[{nameof(DSEAudioPlayer)}] Unsupported effect type \"{data.Type}\""),
        };
    }

    public override void ForceCancel()
    {
        step?.End();
        step = null;
    }

    public override void ResetEffect()
    {
        ForceCancel();
        foreach (var loop in loops.Values) loop.Stop();
        loops.Clear();
        if (blockStopMusic) return;
        StopOwnMusic();
        PlayInitialMusic(resetInitialMusicName: false);
    }

    /// <summary>The window goes: the music from before returns in any case.</summary>
    public void Leave()
    {
        ResetEffect();
        PlayInitialMusic(resetInitialMusicName: true);
        (currentMusicName, blockStopMusic) = ("", false);
    }

    public void PlayInitialMusic(bool resetInitialMusicName)
    {
        // The screen that follows the dialogue may have brought music of its own.
        if (InitialMusicName.Length > 0 && (PlaysOwnMusic || Sounds.CurrentMusicName.Length == 0)) StartMusic(InitialMusicName);
        if (resetInitialMusicName) InitialMusicName = "";
    }

    async Task PlayMusic(string name, float delay, bool stopMusicOnSceneEnd)
    {
        await Wait(delay, SceneEndCt);
        if (!blockStopMusic) StopOwnMusic();
        blockStopMusic = !stopMusicOnSceneEnd;
        if (name.Length > 0) StartMusic(currentMusicName = name);
    }

    async Task StopMusic(float delay)
    {
        if (!PlaysOwnMusic) return;
        await Wait(delay, SceneEndCt);
        StopOwnMusic();
        blockStopMusic = false;
    }

    void StartMusic(string name) => Sounds.Life.Start(() => Sounds.PlayMusic(name));

    void StopOwnMusic()
    {
        if (PlaysOwnMusic) Sounds.StopMusic();
        currentMusicName = "";
    }

    /// <summary>Done when the sound begins.</summary>
    async Task PlaySound(string name, float delay, bool stopSoundOnNextStep)
    {
        if (name.Length == 0) return;
        var token = stopSoundOnNextStep ? StepToken() : SceneEndCt;
        await Wait(delay, token);
        await Sounds.PlaySFX(name, token: token);
    }

    async Task PlayLoopedSound(string name, float delay, float loopDelay)
    {
        if (name.Length == 0) return;
        await Wait(delay, StepToken());
        loops.GetValueOrDefault(name).Stop();
        Life.Start(() => StartLoopedSound(name, loopDelay));
    }

    async Task StartLoopedSound(string name, float loopDelay)
    {
        var loop = await Sounds.PlayLoopedSFX(name, loopDelay, SoundManager.AmbienceVolume, SceneEndCt);
        if (!loop.IsActive) return;
        loops.GetValueOrDefault(name).Stop();
        loops[name] = loop;
    }

    async Task StopLoopedSound(string name, float delay)
    {
        if (!loops.TryGetValue(name, out var loop)) return;
        await Wait(delay, SceneEndCt);
        // One of the same name that has begun meanwhile goes on.
        if (loops.GetValueOrDefault(name) == loop) loops.Remove(name);
        loop.Stop();
    }

    CancellationToken StepToken() => step ??= Life.Nested();
}
