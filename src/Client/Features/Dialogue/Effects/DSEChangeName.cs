namespace Velmorin.Client.Features;

/// <summary>Asks for the player's name in the middle of a scene, and is done when one has been saved.</summary>
public sealed class DSEChangeName : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.ChangeName];

    // WAITS(ChangeNameWindow): show it through Dependencies.WindowManager and go on when it begins to hide (or SceneEndCt ends)
    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip) => Task.CompletedTask;
}
