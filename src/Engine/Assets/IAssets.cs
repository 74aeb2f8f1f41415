namespace Velmorin.Engine;

/// <summary>
/// Everything that is loaded by address: pictures, figures, sounds, clips, texts. The type asked for is the kind.
/// What is loaded twice exists once; it goes some time after all handles are back.
/// </summary>
public interface IAssets
{
    /// <summary>Starts loading and gives a handle at once. Each handle must be released.</summary>
    AssetHandle<T> Load<T>(string address) where T : class;

    /// <summary>Loads everything that the catalogue lists under a label.</summary>
    IReadOnlyList<AssetHandle<T>> LoadAll<T>(string label) where T : class;

    /// <summary>True when the catalogue knows the address.</summary>
    bool Knows(string address);

    /// <summary>Handles that were not released yet.</summary>
    int OpenHandles { get; }
}
