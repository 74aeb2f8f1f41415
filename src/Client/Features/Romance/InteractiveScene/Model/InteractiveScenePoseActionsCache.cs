/*
 * Loads the data files of the shown poses side by side and keeps their action lists under scene
 * and pose id, so that a later lookup is a plain dictionary read.
 */
using static Velmorin.Client.Features.InteractiveScenePoseDataAsset;

namespace Velmorin.Client.Features;

/// <summary>The actions of all poses, read while the game loads, so that a dot never waits for a file.</summary>
public sealed class InteractiveScenePoseActionsCache(Player player, ScopeNode scope)
{
    readonly Dictionary<string, List<ActionData>> actionsByPose = [];

    public bool IsLoaded { get; private set; }

    public async Task Preload()
    {
        await Task.WhenAll(player.Table<InteractiveSceneDataProvider>().GetShownPoses().Select(LoadPose));
        // Set once each load has ended, well or badly: LoadPose logs its exceptions instead of
        // passing them on. A pose that failed or gave no data has no entry, and TryGetActions
        // returns false for it.
        IsLoaded = true;
    }

    public bool TryGetActions(InteractiveScenePoseEntry pose, [NotNullWhen(true)] out List<ActionData>? actions) =>
        actionsByPose.TryGetValue(Key(pose), out actions);

    static string Key(InteractiveScenePoseEntry pose) => $"{pose.SceneId}/{pose.PoseId}";

    async Task LoadPose(InteractiveScenePoseEntry pose)
    {
        try
        {
            if (await Load(scope.Game.Assets, pose.PoseDataAssetAddress, scope.Life) is { } data) actionsByPose[Key(pose)] = data.Actions;
        }
        catch (Exception e)
        {
            LogUtil.LogError(this, $"Failed to preload pose data \"{pose}\" ({pose.PoseDataAssetAddress}): {e}");
        }
    }
}
