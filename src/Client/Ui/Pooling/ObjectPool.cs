namespace Velmorin.Client.Ui;

/// <summary>Idle views of one kind.</summary>
public sealed class ObjectPool<T> where T : Node
{
    readonly Stack<T> free = [];
    readonly Node idle;
    readonly int maxSize;

    internal ObjectPool(Node idle, int maxSize) => (this.idle, this.maxSize) = (idle, maxSize);

    internal Func<T> Make { private get; set; } = null!;

    /// <summary>An active view, still in no place: give it a parent, then fill it.</summary>
    public T Get()
    {
        while (free.TryPop(out var kept))
        {
            if (kept.IsDestroyed) continue;
            kept.Active = true;
            return kept;
        }
        var made = Make();
        idle.Add(made);
        return made;
    }

    /// <summary>Takes a view back. It lets go of what it holds first. Views that were destroyed with their window are gone.</summary>
    public void Release(T view)
    {
        // Given back twice, it would later be shown in two places.
        if (view.IsDestroyed || (!view.Active && view.Parent == idle)) return;
        (view as IDisposable)?.Dispose();
        view.SetParent(idle);
        view.Active = false;
        if (free.Count < maxSize) free.Push(view);
        else view.Destroy();
    }

    /// <summary>Takes all of them back and empties the list.</summary>
    public void Release(ICollection<T> views)
    {
        foreach (var view in views) Release(view);
        views.Clear();
    }

    /// <summary>Fills a list anew: call <see cref="PoolBinder{T}.Get"/> for each row, then <see cref="PoolBinder{T}.Trim"/>.</summary>
    /// <param name="shown">The views on show; they are used again in their order.</param>
    public PoolBinder<T> Bind(List<T> shown, Node parent) => new(this, shown, parent);
}
