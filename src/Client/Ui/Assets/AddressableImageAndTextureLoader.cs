namespace Velmorin.Client.Ui;

/// <summary>A picture in the colours that its material names, such as the portrait of the heroine as the player dressed her.</summary>
public sealed class AddressableImageAndTextureLoader : AddressableImageLoader, ILateUpdates
{
    Sprite? original;
    Sprite? dyed;
    bool isStale;

    public AddressableImageAndTextureLoader(string fallback = "") : base(fallback)
    {
        ColorMap = new(Material);
        Material.Changed += () => isStale = true;
    }

    /// <summary>The picture's own; see <see cref="MaterialProperties"/>.</summary>
    public Material Material { get; } = new();

    public Task<bool> Load(string mainImageAddress, string additionalTextureAddress, bool forceReload = false, bool disableOnLoad = true) =>
        Load(mainImageAddress, additionalTextureAddress, Life, forceReload, disableOnLoad);

    public Task<bool> Load(string mainImageAddress, string additionalTextureAddress, CancellationToken token, bool forceReload = false, bool disableOnLoad = true) =>
        LoadDyed(mainImageAddress, additionalTextureAddress, token, forceReload, disableOnLoad);

    protected override void SetTargetAsset(Sprite asset)
    {
        base.SetTargetAsset(asset);
        (original, isStale) = (asset, true);
        Forget();
    }

    protected override void CleanupTarget()
    {
        base.CleanupTarget();
        original = null;
        Forget();
    }

    protected override bool TrySetLowRes(string address)
    {
        if (!base.TrySetLowRes(address)) return false;
        original = null;
        Forget();
        return true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Forget();
    }

    /// <summary>Once for all changes of a frame: it goes over each pixel.</summary>
    void ILateUpdates.LateUpdate()
    {
        if (!isStale || original is null) return;
        isStale = false;
        var last = dyed;
        dyed = ColorMap!.Image is { } map && Material.GetColor("_RAfterMax").Alpha > 0
            ? new Sprite(original.Name, Recolouring.Recolour(original.Image, map, Material), original.Image.Width / original.Width)
            : null;
        Target.Sprite = dyed ?? original;
        last?.Dispose();
    }

    void Forget()
    {
        dyed?.Dispose();
        dyed = null;
    }
}
