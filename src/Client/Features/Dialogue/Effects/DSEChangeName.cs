namespace Velmorin.Client.Features;

/// <summary>Asks for the player's name in the middle of a scene, and is done when one has been saved.</summary>
public sealed class DSEChangeName : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.ChangeName];

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip) =>
        Dependencies.WindowManager.ShowAndWait<ChangeNameWindow>().WaitAsync(SceneEndCt);
}
