namespace Velmorin.Client.Ui;

/// <summary>One refill of a list of pooled views.</summary>
public sealed class PoolBinder<T>(ObjectPool<T> pool, List<T> shown, Node parent) where T : Node
{
    int count;

    /// <summary>The next view, last under the parent.</summary>
    public T Get()
    {
        if (count == shown.Count) shown.Add(pool.Get());
        var view = shown[count++];
        parent.Add(view);
        view.Scale = Vector2.One;
        view.MoveToFront();
        return view;
    }

    /// <summary>Gives back the views that this refill didn't need.</summary>
    public void Trim()
    {
        for (var i = shown.Count - 1; i >= count; i--)
        {
            pool.Release(shown[i]);
            shown.RemoveAt(i);
        }
    }
}
