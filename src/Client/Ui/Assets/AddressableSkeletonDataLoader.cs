namespace Velmorin.Client.Ui;

/// <summary>A living figure, by its address.</summary>
public class AddressableSkeletonDataLoader() : AddressableAssetLoaderBase<FigureData, Figure>(new Figure())
{
    Vector2 offset;

    /// <summary>Loads a figure and stands it as a sheet says; see <see cref="SpineView"/>.</summary>
    public Task<bool> LoadWithView(string address, string? view, bool disableOnLoad = true, bool useLowRes = true) =>
        LoadWithView(address, view, Life, false, disableOnLoad, useLowRes);

    public async Task<bool> LoadWithView(string address, string? view, CancellationToken token, bool forceReload = false, bool disableOnLoad = true, bool useLowRes = true)
    {
        // Overtaken: then the view of the later one holds.
        if (!await Load(address, token, forceReload, disableOnLoad, useLowRes)) return false;
        ApplyView(SpineView.Parse(view));
        return true;
    }

    public void ApplyView(SpineView view)
    {
        Target.Scale = new(view.Scale);
        Target.Mirrored = view.FlipX;
        offset = view.Offset;
        MarkLayout();
        if (view.Animation.Length > 0 && Target.HasAnimation(view.Animation)) Target.Play(view.Animation, loop: true);
    }

    public void ResetView() => ApplyView(SpineView.Default);

    protected override void SetTargetAsset(FigureData asset) => Target.Data = asset;

    protected override void CleanupTarget() => Target.Data = null;

    protected override bool HasSameAsset(string address) => Target.Data?.Name == address;

    /// <summary>Whoever stands there stays until the next one comes, or the place would be empty for a moment.</summary>
    protected override bool TrySetLowRes(string address) => Target.IsOnShow;

    /// <summary>The offset counts from wherever the layout puts the figure.</summary>
    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        Target.Position += offset;
    }
}
