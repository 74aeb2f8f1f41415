namespace Velmorin.Client.Ui;

/// <summary>The shown tooltips of one kind, each with what it points at, and the pool of the others.</summary>
abstract class TooltipStorage
{
    public Dictionary<TooltipView, Node?> Tooltips { get; } = [];

    public abstract void Release(TooltipView view);
}

sealed class TooltipStorage<TView>(ObjectPool<TView> pool) : TooltipStorage where TView : TooltipView
{
    public TView Get() => pool.Get();

    public override void Release(TooltipView view) => pool.Release((TView)view);
}
