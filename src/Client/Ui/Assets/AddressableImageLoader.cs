namespace Velmorin.Client.Ui;

/// <summary>
/// A picture that someone waits for, or that is hidden while it loads. All others are a <see cref="Picture"/> with an address.
/// </summary>
/// <param name="fallback">Address of what it shows while it has nothing else.</param>
public class AddressableImageLoader(string fallback = "") : AddressableAssetLoaderBase<Sprite, Picture>(new Picture())
{
    public bool HasSprite() => Target.Sprite is not null;

    protected override void OnCreated()
    {
        Target.Address = fallback;
        base.OnCreated();
    }

    protected override void SetTargetAsset(Sprite asset) => Target.Sprite = asset;

    protected override void CleanupTarget()
    {
        Target.Sprite = null;
        Target.Address = fallback;
    }

    protected override bool HasSameAsset(string address) => Target.Sprite?.Name == address;

    protected override bool TrySetLowRes(string address)
    {
        if (Game.SmallCopy?.Invoke(address) is not { } small) return false;
        Target.Sprite = small;
        return true;
    }
}
