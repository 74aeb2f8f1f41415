namespace Velmorin.Client.Ui;

/// <summary>
/// The layer of small pop-ups beside controls. A press outside all of them closes them; a press inside one closes those that
/// were opened after it.
/// </summary>
public sealed class Tooltips : Node, IUpdates
{
    readonly Pools pools;
    readonly Dictionary<Type, TooltipStorage> storages = [];

    // The newest last.
    readonly List<TooltipView> shown = [];

    public Tooltips(Pools pools)
    {
        this.pools = pools;
        this.Fill();
    }

    /// <summary>Ends with the view when it is fully there.</summary>
    /// <param name="target">What it points at; without one it stands in the middle.</param>
    /// <param name="parentSide">Where it stands; on the opposite side if more of it can be seen there.</param>
    public async Task<TView> ShowTooltip<TView, TData>(TData data, Node? target = null, Side parentSide = Side.Top,
        float offsetX = 0, float offsetY = 0, bool instant = false) where TView : TooltipView<TData>
    {
        await Game.Frame.Next(Life);
        var storage = StorageOf<TView>();
        var view = storage.Get();
        await view.SetData(data);
        view.SetParent(this);
        (view.Scale, view.Rotation) = (Vector2.One, 0);
        view.MoveToFront();
        view.AtCenter();
        view.LayoutNow();
        Place(view, target.IsMissing() ? null : target, parentSide, new(offsetX, offsetY));
        storage.Tooltips.Add(view, target);
        shown.Add(view);
        // A key takes a window away without any press.
        target?.WhileActive.OnEnd(() =>
        {
            if (storage.Tooltips.GetValueOrDefault(view) == target) Life.Start(() => HideTooltip(view));
        });
        await view.Show(instant);
        return view;
    }

    /// <summary>False as soon as a tooltip begins to go.</summary>
    public bool IsShown(TooltipView? view) => view is not null && storages.GetValueOrDefault(view.GetType())?.Tooltips.ContainsKey(view) == true;

    public async Task HideTooltip(TooltipView? view, bool instant = false)
    {
        if (view is null) return;
        if (!storages.TryGetValue(view.GetType(), out var storage))
        {
            LogUtil.LogError(this, $"Tooltip pool for {view.GetType().Name} not found");
            return;
        }
        if (!storage.Tooltips.Remove(view))
        {
            LogUtil.LogWarning(this, $"Tooltip \"{view.Path}\" not found in storage");
            return;
        }
        shown.Remove(view);
        await view.Hide(instant);
        storage.Release(view);
    }

    public Task HideAllTooltips(bool instant = false) => Task.WhenAll(shown.ToArray().Select(view => HideTooltip(view, instant)));

    void IUpdates.Update()
    {
        if (shown.Count == 0 || Game.Input.Touches.FirstOrDefault(t => t.BeganThisFrame) is not { } press) return;
        var touched = shown.FindLastIndex(view => view.Contains(press.Position));
        foreach (var view in shown.Skip(touched + 1).ToArray()) Life.Start(() => HideTooltip(view));
    }

    TooltipStorage<TView> StorageOf<TView>() where TView : TooltipView
    {
        if (!storages.TryGetValue(typeof(TView), out var known)) storages[typeof(TView)] = known = new TooltipStorage<TView>(pools.GetPool<TView>());
        return (TooltipStorage<TView>)known;
    }

    void Place(TooltipView view, Node? target, Side side, Vector2 offset)
    {
        if (target is null)
        {
            view.StandAlone();
            return;
        }
        var layer = new Box(Size / 2, Size);
        var box = Box.Around([.. target.Corners().Select(FromCanvas)]);
        var (center, taken) = TooltipPlacement.Beside(box, view.Size, side, offset, layer);
        view.Position = center - Size / 2;
        view.PointTo(box.Center - center, taken);
    }
}
