namespace Velmorin.Client.Ui;

/// <summary>One thing about a node (whether it shows, its colour, its place) and what it is in each state.</summary>
public abstract class UIStateElementBase(Node target)
{
    public Node Target => target;

    public abstract void SetStateInstant(string state);

    /// <summary>Brings the target there in that time. What switches does so at the end, unless the token was cancelled by then.</summary>
    public abstract Tween SetState(string state, float time, Ease ease, CancellationToken token = default);

    protected Tween SwitchAtEnd(string state, float time, CancellationToken token) => new TweenSequence().CallAt(time, () =>
    {
        if (!token.IsCancellationRequested) SetStateInstant(state);
    }).For(target);
}

/// <summary>Has one value for each state that it knows, and <see cref="Default"/> for all others.</summary>
public abstract class StateValues<T>(Node target, T byDefault) : UIStateElementBase(target)
{
    public Dictionary<string, T> States { get; } = new(StringComparer.Ordinal);

    public T Default { get; set; } = byDefault;

    protected T ValueIn(string state) => States.TryGetValue(state, out var value) ? value : Default;

    /// <summary>No state: the default.</summary>
    internal void Set(string? state, T value)
    {
        if (state is null) Default = value;
        else States[state] = value;
    }
}

/// <summary>The elements that a layout gave to a node without naming a changer.</summary>
sealed class StateElements
{
    public List<UIStateElementBase> Elements { get; } = [];

    /// <summary>Set at the root of a widget that has a changer of its own: what lies below belongs to that one.</summary>
    public bool HasOwnChanger { get; set; }

    /// <summary>Everything below a widget's root, without what belongs to the widgets inside.</summary>
    public static void Collect(Node root, List<UIStateElementBase> found)
    {
        foreach (var child in root.Children)
        {
            var own = child.FindExtra<StateElements>();
            if (own is not null) found.AddRange(own.Elements);
            if (own is not { HasOwnChanger: true }) Collect(child, found);
        }
    }
}
