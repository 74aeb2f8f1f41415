namespace Velmorin.Client.Ui;

/// <summary>
/// Shows an asset by its address and keeps it until the next one is there, <see cref="Release"/> or its own end. Loads can be
/// awaited or left to themselves; the latest wins. It stands in a layout like what it shows, and fits around it.
/// </summary>
public abstract class AddressableAssetLoaderBase<TAsset, TTarget> : Stack where TAsset : class where TTarget : Node
{
    readonly AssetSlot<TAsset> loaded = new();
    readonly Signal created = new();
    int calls;

    protected AddressableAssetLoaderBase(TTarget target) => Add(Target = target);

    /// <summary>The view that shows it.</summary>
    [field: Unnamed]
    public TTarget Target { get; }

    /// <summary>Set by loaders of what players can dye.</summary>
    private protected ColorMapLoader? ColorMap { get; init; }

    /// <summary>True when the asset is on show; false when a later call, <see cref="Release"/> or the end of this node came first.</summary>
    /// <param name="disableOnLoad">Hides the view until the asset is there.</param>
    /// <param name="useLowRes">Shows a small copy meanwhile, if there is one.</param>
    public Task<bool> Load(string address, bool disableOnLoad = true, bool useLowRes = true) => Load(address, Life, false, disableOnLoad, useLowRes);

    /// <inheritdoc cref="Load(string, bool, bool)"/>
    /// <param name="token">Ends the load without an error; nothing new is shown then.</param>
    /// <param name="forceReload">Loads also what is on show already.</param>
    public async Task<bool> Load(string address, CancellationToken token, bool forceReload = false, bool disableOnLoad = true, bool useLowRes = true)
    {
        var call = ++calls;
        if (!await HasGame(token) || call != calls) return false;
        if (address.Length == 0)
        {
            Release();
            return false;
        }
        if (!forceReload && HasSameAsset(address))
        {
            loaded.Cancel();
            Target.Active = true;
            return true;
        }
        try
        {
            var loading = loaded.Load(Game.Assets, address, Show, token);
            if (!loading.IsCompletedSuccessfully) DisableOrSetLowRes(address, disableOnLoad, useLowRes);
            return await loading;
        }
        catch (UnknownAddressException)
        {
            LogUtil.LogError(this, $"couldn't find asset with address \"{address}\"");
            Release();
            return false;
        }
        catch (Exception e)
        {
            // Most callers don't wait, so it is said here too.
            LogUtil.LogError(this, e);
            Release();
            throw;
        }
    }

    /// <summary>Ends a running load, empties the view and gives the asset back.</summary>
    public void Release()
    {
        calls++;
        CleanupTarget();
        GiveBack();
    }

    protected abstract void SetTargetAsset(TAsset asset);

    protected abstract void CleanupTarget();

    protected abstract bool HasSameAsset(string address);

    /// <summary>True when something is on show meanwhile, such as a small copy.</summary>
    protected virtual bool TrySetLowRes(string address) => false;

    protected override void OnCreated() => created.Set();

    /// <summary>The map comes first and goes last, or one would see the colours change.</summary>
    private protected async Task<bool> LoadDyed(string address, string colorMapAddress, CancellationToken token, bool forceReload, bool disableOnLoad)
    {
        var call = ++calls;
        if (!await HasGame(token) || call != calls) return false;
        if (colorMapAddress.Length > 0) await ColorMap!.Load(Game.Assets, colorMapAddress, token);
        if (call != calls || !await Load(address, token, forceReload, disableOnLoad)) return false;
        if (colorMapAddress.Length == 0) ColorMap!.Release();
        return true;
    }

    protected override void OnDestroyed() => GiveBack();

    /// <summary>What a constructor asks for begins with the scene. False when the node or the load has ended.</summary>
    async Task<bool> HasGame(CancellationToken token)
    {
        try
        {
            if (!IsInScene) await created.Wait(token);
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        return !IsDestroyed;
    }

    void GiveBack()
    {
        loaded.Release();
        ColorMap?.Release();
    }

    void DisableOrSetLowRes(string address, bool disableOnLoad, bool useLowRes)
    {
        if (useLowRes && TrySetLowRes(address)) Target.Active = true;
        else if (disableOnLoad) Target.Active = false;
    }

    void Show(TAsset asset)
    {
        SetTargetAsset(asset);
        Target.Active = true;
    }
}
