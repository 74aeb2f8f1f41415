namespace Velmorin.Client.Ui.Assets;

/// <summary>A figure in the colours that its own material names; see <see cref="MaterialProperties"/>.</summary>
public class AddressableSkeletonDataAndTextureLoader : AddressableSkeletonDataLoader
{
    readonly ColorMapLoader colorMap;

    public AddressableSkeletonDataAndTextureLoader() => colorMap = new(Target.Material);

    public Task<bool> Load(string skeletonAddress, string textureAddress, bool forceReload = false, bool disableOnLoad = true) =>
        Load(skeletonAddress, textureAddress, Life, forceReload, disableOnLoad);

    public async Task<bool> Load(string skeletonAddress, string textureAddress, CancellationToken token, bool forceReload = false, bool disableOnLoad = true)
    {
        var figure = Load(skeletonAddress, token, forceReload, disableOnLoad);
        await colorMap.Load(Game.Assets, skeletonAddress.Length > 0 ? textureAddress : "", token);
        return await figure;
    }

    public override void Release()
    {
        base.Release();
        colorMap.Release();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        colorMap.Release();
    }
}
