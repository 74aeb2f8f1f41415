using System.Collections;

namespace Velmorin.Engine;

/// <summary>
/// An object of the scene: a name, a place, children. What a screen shows is the tree of its nodes.
/// This file holds the tree; <c>Node.Life</c> the callbacks, <c>Node.Rectangle</c> the place,
/// <c>Node.Layout</c> the size that follows from the content, <c>Node.Looks</c> and <c>Node.Drawing</c> the drawing, <c>Node.Pointer</c> the pointer.
/// </summary>
public partial class Node : IEnumerable<Node>
{
    readonly List<Node> children = [];
    string? name;
    Node? parent;
    List<object>? extras;
    Game? game;

    public Node()
    {
    }

    public Node(string name) => this.name = name;

    /// <summary>A step of the object's path. By default the name of the field that holds the node; a node without a name is no step.</summary>
    public string Name
    {
        get => name ?? "";
        set => name = value;
    }

    public Node? Parent => parent;

    public IReadOnlyList<Node> Children => children;

    /// <summary>The game whose tree this node belongs to.</summary>
    public Game Game => game ?? throw new InvalidOperationException($"{this} is in no scene yet.");

    public bool IsInScene => game is not null;

    /// <summary>Where added children go: a list's rows, a dialog's panel. A node's own parts get there by <see cref="AddPart"/>.</summary>
    public virtual Node ContentNode => this;

    /// <summary>Adds a child to the <see cref="ContentNode"/>, on top of the others.</summary>
    public void Add(Node child)
    {
        if (ContentNode == this) AddPart(child);
        else ContentNode.Add(child);
    }

    /// <summary>Adds a child to this very node, wherever its content goes.</summary>
    protected void AddPart(Node child) => child.SetParent(this);

    /// <summary>Adds several, the last on top.</summary>
    public void Add(params ReadOnlySpan<Node> nodes)
    {
        foreach (var node in nodes) Add(node);
    }

    /// <summary>Adds several, for lists of children made by a function.</summary>
    public void Add(IEnumerable<Node> nodes)
    {
        foreach (var node in nodes.ToArray()) Add(node);
    }

    /// <summary>Moves the node under another parent; its local place stays the same.</summary>
    public void SetParent(Node? newParent, int index = -1)
    {
        if (IsDestroyed) throw new ObjectDisposedException(ToString());
        for (var node = newParent; node is not null; node = node.parent)
            if (node == this) throw new InvalidOperationException($"{this} can't be its own parent.");
        if (newParent != parent)
        {
            var newGame = newParent?.game;
            var appears = newGame is not null && parent?.game is null;
            if (game is not null && (newGame is null || !newParent!.ActiveInTree)) SetActiveInTree(false);
            parent?.children.Remove(this);
            parent?.ChildrenChanged();
            parent = newParent;
            newParent?.children.Add(this);
            // Marks stop at the first marked node: a new one must have marked all above it.
            if (needsLayout) newParent?.AskForLayout();
            MarkSizeChanged();
            if (newGame is not null) Join(newGame);
            if (appears) MarkSight(comes: true);
        }
        if (index >= 0) SiblingIndex = index;
        newParent?.ChildrenChanged();
        RefreshActiveInTree();
    }

    /// <summary>Place among the siblings; the last is drawn on top.</summary>
    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (parent is null) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.ChildrenChanged();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    /// <summary>The topmost active child, of a kind if one is given.</summary>
    public T? LastActiveChild<T>() where T : Node
    {
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i].Active && children[i] is T found) return found;
        return null;
    }

    public Node? LastActiveChild() => LastActiveChild<Node>();

    /// <summary>This node, its children, their children and so on, parents first.</summary>
    public IEnumerable<Node> Tree()
    {
        yield return this;
        foreach (var child in children)
            foreach (var node in child.Tree())
                yield return node;
    }

    /// <summary>The first of a kind in this tree, inactive ones included if asked for.</summary>
    public T? Find<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !Active) return null;
        if (this is T self) return self;
        foreach (var child in children)
            if (child.Find<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>The nearest of a kind among this node and those above it.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.parent)
            if (node is T found) return found;
        return null;
    }

    /// <summary>True for the other one itself and all below it.</summary>
    public bool IsWithin(Node other)
    {
        for (var node = this; node is not null; node = node.parent)
            if (node == other) return true;
        return false;
    }

    /// <summary>
    /// Finds a node by names joined with "/", starting below this one. Nodes without a name are passed through,
    /// so that a row around a button changes no path.
    /// </summary>
    public Node? Find(string path, bool inactiveToo = false)
    {
        var slash = path.IndexOf('/');
        var step = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (!inactiveToo && !child.Active) continue;
            if (child.Name.Length == 0)
            {
                if (child.Find(path, inactiveToo) is { } deeper) return deeper;
            }
            else if (child.Name == step)
            {
                if (slash < 0) return child;
                if (child.Find(path[(slash + 1)..], inactiveToo) is { } found) return found;
            }
        }
        return null;
    }

    /// <summary>The names from the root down to this node.</summary>
    public string Path
    {
        get
        {
            var above = parent?.Path ?? "";
            return Name.Length == 0 ? above : above.Length == 0 ? Name : above + "/" + Name;
        }
    }

    /// <summary>Something that others keep with the node, one of each kind; made when first asked for.</summary>
    public T Extra<T>() where T : class, new()
    {
        if (FindExtra<T>() is { } found) return found;
        var made = new T();
        (extras ??= []).Add(made);
        return made;
    }

    public T? FindExtra<T>() where T : class
    {
        if (extras is null) return null;
        foreach (var extra in extras)
            if (extra is T found) return found;
        return null;
    }

    public override string ToString() => Name.Length == 0 ? GetType().Name : $"{GetType().Name} \"{Path}\"";

    public IEnumerator<Node> GetEnumerator() => children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public static class NodeReferences
{
    /// <summary>True for null and for a destroyed node: whoever keeps a reference to something that may go away asks this.</summary>
    public static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this Node? node) => node is null || node.IsDestroyed;
}
