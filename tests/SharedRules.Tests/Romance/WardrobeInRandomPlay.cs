/*
 * Aims the customization and scene commands of the random play at one character and one scene. The
 * ids are drawn from small ranges, so that the same items, poses and actions come up repeatedly.
 */
namespace Velmorin.SharedRules.Tests;

sealed class WardrobeInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        switch (command)
        {
            case CharacterCustomizationApplyCommand apply:
                apply.CharacterId = "Dirodevad";
                apply.Slots = new() { ["hair"] = $"hair{random.Next(12)}", ["dress"] = Dress() };
                // One time in four no colour is sent, which keeps the stored one. Otherwise both
                // numbers may fall outside 0 to 360 and 0 to 100 and have to be clamped.
                apply.Color = random.Next(4) == 0 ? null : new() { R = new(random.Next(-50, 500), random.Next(-50, 150)) };
                break;
            case InteractiveSceneMarkPoseSeenCommand pose:
                (pose.SceneId, pose.PoseId) = ("garden", Pose());
                break;
            case InteractiveSceneMarkActionSeenCommand action:
                (action.SceneId, action.PoseId, action.ActionId) = ("garden", Pose(), random.Pick("wave", "tea", ""));
                break;
            case InteractiveSceneMarkDressSeenCommand dress:
                (dress.SceneId, dress.PoseId, dress.DressId) = ("garden", Pose(), Dress());
                break;
        }

        string Pose() => random.Pick("stand", "bench");

        string Dress() => $"dress{random.Next(1, 8)}";
    }
}
