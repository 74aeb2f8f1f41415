namespace Velmorin.Client.Ui;

public interface ISoundProvider
{
    /// <summary>The clip of that address; null, never an error, when there is none.</summary>
    Task<SoundClip?> GetClipAsync(string key);

    /// <summary>Gives all clips back.</summary>
    void ReleaseAll();
}
