namespace Velmorin.Engine;

/// <summary>A node that does something in each frame while it is active.</summary>
public interface IUpdates
{
    void Update();
}

/// <summary>A node that follows what the others did in this frame.</summary>
public interface ILateUpdates
{
    void LateUpdate();
}

public partial class Node
{
    bool active = true;
    bool created;
    bool started;
    Lifetime? life;
    Lifetime? whileActive;

    /// <summary>The node's own switch. Changing it runs the callbacks of the whole subtree inside the call.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            MarkSight(value);
            parent?.ChildrenChanged();
            RefreshActiveInTree();
        }
    }

    /// <summary>True while this node and all above it are active and belong to a scene.</summary>
    public bool ActiveInTree { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Ends when the node is destroyed; also there before the node was ever active.</summary>
    public Lifetime Life => life ??= IsDestroyed ? Lifetime.Over : new Lifetime(this);

    /// <summary>Ends when the node, or one above it, is next switched off. For what <see cref="OnEnabled"/> starts.</summary>
    public Lifetime WhileActive => ActiveInTree ? whileActive ??= Life.Nested() : Lifetime.Over;

    /// <summary>What the node shows, made once when it joins a scene. Null when its children are added from outside.</summary>
    protected virtual Node? Layout() => null;

    /// <summary>Once, when the node has joined a scene with all its children, before it is ever enabled.</summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    /// <summary>Once, at the beginning of the first frame after the node was enabled, before any update.</summary>
    protected virtual void OnStarted()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>Takes the node out of the scene at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (game is null) DestroyNow();
        else game.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        SetActiveInTree(false);
        DestroyTree();
        var above = parent;
        parent = null;
        if (above is null) return;
        above.children.Remove(this);
        above.ChildrenChanged();
    }

    void DestroyTree()
    {
        foreach (var child in children.ToArray()) child.DestroyTree();
        if (IsDestroyed) return;
        IsDestroyed = true;
        life?.End();
        if (created) Guarded(OnDestroyed);
    }

    /// <summary>An error in one node's callback is reported, and all others still have theirs.</summary>
    protected internal void Guarded(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception e) when (game is not null)
        {
            game.Report(e);
        }
    }

    /// <summary>Builds the whole tree first, children before parents; only then it is enabled.</summary>
    void Join(Game newGame)
    {
        if (game is not null && game != newGame) throw new InvalidOperationException($"{this} belongs to another game.");
        game = newGame;
        if (!created && Layout() is { } content && content != this && content.parent != ContentNode) Add(content);
        FieldNames.Apply(this);
        for (var i = 0; i < children.Count; i++) children[i].Join(newGame);
        if (created) return;
        created = true;
        OnCreated();
    }

    void RefreshActiveInTree()
    {
        if (created) SetActiveInTree(active && (parent is null ? game!.Root == this : parent.ActiveInTree));
    }

    void SetActiveInTree(bool value)
    {
        if (ActiveInTree == value) return;
        (ActiveInTree, IsShelved) = (value, false);
        LooksChanged = true;
        Game.AskForFrame();
        var ending = whileActive;
        whileActive = null;
        ending?.End();
        if (value)
        {
            Game.Enabled(this, first: !started);
            Guarded(OnEnabled);
        }
        // A callback may change the tree; whoever was switched meanwhile has had its own callbacks.
        for (var i = 0; i < children.Count && ActiveInTree == value; i++)
            if (children[i].active || !value) children[i].SetActiveInTree(value);
        if (!value)
        {
            Game.Disabled(this);
            Guarded(OnDisabled);
        }
    }

    internal void Start()
    {
        if (started || IsDestroyed) return;
        started = true;
        OnStarted();
    }

    /// <summary>Makes this node the top of a game's scene.</summary>
    internal void JoinAsRoot(Game newGame)
    {
        Join(newGame);
        RefreshActiveInTree();
    }
}
