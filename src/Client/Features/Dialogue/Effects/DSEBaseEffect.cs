namespace Velmorin.Client.Features;

/// <summary>
/// Carries out the effects of some types. It is a node of the dialogue window, over the whole screen, and draws what it shows.
/// All effects of a step start in one frame, so none may count on another one having finished.
/// </summary>
public abstract class DSEBaseEffect : Node
{
    protected DSEBaseEffect() => this.Fill();

    public virtual IReadOnlyList<DialogueSceneEffectType> EffectTypes => [];

    protected DialogueWindow Controller { get; private set; } = null!;

    protected DialogueWindow.Dependencies Dependencies { get; private set; } = null!;

    /// <summary>Cancelled when the dialogue is over. Everything that is waited for gets it.</summary>
    protected CancellationToken SceneEndCt { get; private set; }

    /// <summary>Ends when the effect is done; a step waits for that if the record blocks.</summary>
    /// <param name="data">The table's own record: it must stay as it is.</param>
    public abstract Task Play(DialogueSceneEffectData data, SkipEffectData skip);

    /// <summary>Back to an empty scene. It also comes before the first <see cref="Init"/> has handed over anything.</summary>
    public virtual void ResetEffect() { }

    /// <summary>The player is impatient: what runs jumps to its end.</summary>
    public virtual void ForceFinish() { }

    /// <summary>The next step comes: what must not outlast this one stops.</summary>
    public virtual void ForceCancel() { }

    /// <summary>At the start of each dialogue.</summary>
    public virtual void Init(DialogueWindow controller, DialogueWindow.Dependencies dependencies, CancellationToken sceneEndCt)
    {
        ResetEffect();
        (Controller, Dependencies, SceneEndCt) = (controller, dependencies, sceneEndCt);
    }

    /// <summary>No time costs no frame.</summary>
    protected Task Wait(float seconds, CancellationToken token) => seconds > 0 ? Game.Frame.Delay(seconds, token) : Task.CompletedTask;

    /// <summary>A sound that belongs to the effect itself, whatever the scene.</summary>
    protected void Sound(string name) => Life.Start(() => Dependencies.SoundManager.PlaySFXByName(name));
}

/// <summary>An effect whose assets are loaded before the dialogue's first step.</summary>
public interface IDSEPreloadable
{
    Task Preload(DialogueSceneEffectData data, CancellationToken token);
}
