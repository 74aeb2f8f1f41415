namespace Velmorin.LocalServer;

/// <summary>The veteran has found her own look long ago, and has been in the garden.</summary>
sealed class WardrobeSample(SampleLife life) : SamplePart(life)
{
    public override void Today()
    {
        if (!Life.IsVeteran) return;
        Life.Player.Run(new CharacterCustomizationApplyCommand
        {
            CharacterId = "Dirodevad",
            Slots = new() { ["hair"] = "hair1", ["accessory"] = "acc1", [CharacterWardrobe.DressSlot] = "dress1" },
            Color = new() { R = new(22, 56), G = new(190, 28), B = new(13, 50) },
        });
        Life.Player.Run(new InteractiveSceneMarkPoseSeenCommand { SceneId = "garden", PoseId = "stand" });
    }
}
