namespace Velmorin.Client.Features;

/// <summary>Lets a scene switch parts of the window, until it says otherwise or ends.</summary>
/// <param name="switches">What each type does to the window.</param>
public sealed class DSEUiToggle(Dictionary<DialogueSceneEffectType, Action<bool>> switches) : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [.. switches.Keys];

    public bool SkipAllowed { get; private set; } = true;

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        Toggle(data.Type, ((DSEUiToggleData)data).Value);
        return Task.CompletedTask;
    }

    public override void ResetEffect()
    {
        foreach (var type in switches.Keys)
            Toggle(type, type is not (DialogueSceneEffectType.ToggleSceneMask or DialogueSceneEffectType.ToggleTapToContinue));
    }

    void Toggle(DialogueSceneEffectType type, bool on)
    {
        if (type == DialogueSceneEffectType.ToggleSkipButton) SkipAllowed = on;
        switches[type](on);
    }
}
