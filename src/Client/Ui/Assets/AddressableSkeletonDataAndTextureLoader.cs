/*
 * Loads a figure together with the colour map for its material; both overloads pass their two
 * addresses on to LoadDyed.
 */
namespace Velmorin.Client.Ui;

/// <summary>A figure in the colours that its own material names; see <see cref="MaterialProperties"/>.</summary>
public class AddressableSkeletonDataAndTextureLoader : AddressableSkeletonDataLoader
{
    /// <summary>
    /// The base constructor has made Target already, so its material exists here.
    /// </summary>
    public AddressableSkeletonDataAndTextureLoader() => ColorMap = new(Target.Material);

    public Task<bool> Load(string skeletonAddress, string textureAddress, bool forceReload = false, bool disableOnLoad = true) =>
        Load(skeletonAddress, textureAddress, Life, forceReload, disableOnLoad);

    public Task<bool> Load(string skeletonAddress, string textureAddress, CancellationToken token, bool forceReload = false, bool disableOnLoad = true) =>
        LoadDyed(skeletonAddress, textureAddress, token, forceReload, disableOnLoad);
}
