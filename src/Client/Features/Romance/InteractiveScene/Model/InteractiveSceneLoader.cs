namespace Velmorin.Client.Features;

/// <summary>Brings a scene's poses, and puts one of them on the stage.</summary>
public sealed class InteractiveSceneLoader(Player player, Backdrop background, AddressableSkeletonDataAndTextureLoader character,
    CustomizationSpineLoader visitor)
{
    /// <param name="PoseDataAssets">In the order of the poses. Only the first is sure to be there.</param>
    public sealed record LoadResult(InteractiveScenePoseEntry[] Poses, InteractiveScenePoseDataAsset?[] PoseDataAssets);

    IAssets Assets => character.Game.Assets;

    /// <summary>Null when the scene can't be shown; the log says why.</summary>
    public async Task<LoadResult?> LoadScene(string sceneId, CancellationToken token)
    {
        if (!player.Table<InteractiveSceneDataProvider>().TryGetPoses(sceneId, out var all))
        {
            LogUtil.LogError(this, sceneId.Length == 0 ? "LoadScene called with empty sceneId" : $"SceneId \"{sceneId}\" not found or has no poses");
            return null;
        }
        var poses = all.Take(InteractiveSceneDataProvider.MostPoses).ToArray();
        if (all.Count > poses.Length) LogUtil.LogWarning(this, $"SceneId \"{sceneId}\" has {all.Count} poses. UI supports only 2; extra poses ignored.");
        var data = await Task.WhenAll(poses.Select(pose => LoadPoseDataAsset(pose.PoseDataAssetAddress, token)));
        token.ThrowIfCancellationRequested();
        if (data[0] is not null) return new(poses, data);
        LogUtil.LogError(this, "Pose 0 PoseData is null");
        return null;
    }

    /// <summary>False when a file is damaged: then the stage stays as it was.</summary>
    public async Task<bool> LoadVisualsForPose(InteractiveScenePoseEntry pose, CancellationToken token)
    {
        var (figure, picture) = (Assets.Load<FigureData>(pose.SkeletonAddress), Assets.Load<Sprite>(pose.BackgroundAddress));
        try
        {
            // An unknown address is no damage: the view that is given it says so, and stays empty.
            if (Assets.Knows(pose.SkeletonAddress)) await figure.Wait(token);
            if (Assets.Knows(pose.BackgroundAddress)) await picture.Wait(token);
            token.ThrowIfCancellationRequested();
            await character.Load(pose.SkeletonAddress, CustomizedLook.ColorMapOf(pose.SkeletonAddress), token);
            token.ThrowIfCancellationRequested();
            background.Address = pose.BackgroundAddress;
            await visitor.ShowHeroine(player);
            visitor.ReachFor(character.Target);
            return true;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            LogUtil.LogError(this, e);
            return false;
        }
        finally
        {
            figure.Release();
            picture.Release();
        }
    }

    public void Release()
    {
        background.Address = "";
        character.Release();
        visitor.Release();
    }

    async Task<InteractiveScenePoseDataAsset?> LoadPoseDataAsset(string address, CancellationToken token)
    {
        try
        {
            var data = await InteractiveScenePoseDataAsset.Load(Assets, address, token);
            if (data is null && !token.IsCancellationRequested) LogUtil.LogError(this, $"Pose data asset is null for address \"{address}\"");
            return data;
        }
        catch (Exception e)
        {
            LogUtil.LogError(this, e is UnknownAddressException ? $"Couldn't find pose data asset with address \"{address}\"" : e.ToString());
            return null;
        }
    }
}
