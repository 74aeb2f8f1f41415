/*
 * Routes each effect record by its type to one handler, through a map that Init builds from the
 * effects' own EffectTypes. Init has to come before PlayEffect, Preload and the typed properties,
 * as the map is empty until then. Finishing, cancelling and resetting go through the list instead,
 * so they also reach an effect that serves no type.
 */
namespace Velmorin.Client.Features;

/// <summary>The handlers of a scene: finds the one for each effect, and tells all of them what the player did.</summary>
public sealed class DialogueSceneEffects(List<DSEBaseEffect> effects)
{
    readonly Dictionary<DialogueSceneEffectType, DSEBaseEffect> handlers = [];

    /// <summary>
    /// The list itself, not a copy: an effect added here is reset and finished with the others at
    /// once, but gets no records before the next Init.
    /// </summary>
    public List<DSEBaseEffect> Effects => effects;

    public DSECharacterDirector CharacterDirector => (DSECharacterDirector)handlers[DialogueSceneEffectType.TextBubble];

    public DSEUiToggle UiToggle => (DSEUiToggle)handlers[DialogueSceneEffectType.ToggleSkipButton];

    public DSEAudioPlayer AudioPlayer => (DSEAudioPlayer)handlers[DialogueSceneEffectType.PlayMusic];

    /// <summary>At the start of each dialogue. Of two handlers for one type the first serves it.</summary>
    public void Init(DialogueWindow controller, DialogueWindow.Dependencies dependencies, CancellationToken sceneEndCt)
    {
        handlers.Clear();
        foreach (var effect in effects)
        {
            foreach (var type in effect.EffectTypes) handlers.TryAdd(type, effect);
            effect.Init(controller, dependencies, sceneEndCt);
        }
    }

    public Task PlayEffect(DialogueSceneEffectData data, SkipEffectData skip)
    {
        if (handlers.TryGetValue(data.Type, out var handler)) return handler.Play(data, skip);
        LogUtil.LogError(this, $"Unsupported effect type \"{data.Type}\"");
        return Task.CompletedTask;
    }

    /// <summary>
    /// A type without a handler, or with one that can't preload, gives null, which OfType drops;
    /// the other loads run side by side.
    /// </summary>
    public Task Preload(IEnumerable<DialogueStepStaticData> steps, CancellationToken token) => Task.WhenAll(steps
        .SelectMany(step => step.SceneStepData.Effects)
        .Select(data => (handlers.GetValueOrDefault(data.Type) as IDSEPreloadable)?.Preload(data, token))
        .OfType<Task>());

    public void ForceFinishCurrentStep() => effects.ForEach(effect => effect.ForceFinish());

    public void ForceCancelCurrentStep() => effects.ForEach(effect => effect.ForceCancel());

    public void ResetEffects() => effects.ForEach(effect => effect.ResetEffect());
}
