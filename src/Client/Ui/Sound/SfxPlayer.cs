namespace Velmorin.Client.Ui;

/// <summary>A sound that belongs to a node, such as the one of a tab or of a window that opens.</summary>
public sealed class SfxPlayer(Node owner, string sfxName = "")
{
    /// <summary>An effect of the library or a clip's address; empty: nothing sounds.</summary>
    public string SfxName { get; set; } = sfxName;

    public Task<SfxHandle> Play()
    {
        if (ControlServices.Of(owner.Game).Sound is { } sound) return sound.PlaySFXByName(SfxName);
        LogUtil.LogWarning(this, "SoundManager is not initialized");
        return Task.FromResult(SfxHandle.None);
    }
}
