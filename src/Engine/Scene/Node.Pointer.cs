using System.Numerics;

namespace Velmorin.Engine;

public partial class Node
{
    /// <summary>What the node does with the pointer. Events go to the nearest node, from the touched one upwards, that has a use for them.</summary>
    protected internal virtual PointerUse Uses => PointerUse.None;

    /// <summary>The mouse came over the node (true) or left it (false). A node that somebody listens to notices the mouse.</summary>
    public event Action<bool>? Hovered;

    internal PointerUse AllUses => Hovered is null ? Uses : Uses | PointerUse.Hover;

    /// <summary>True when this very node has such a use for the pointer.</summary>
    public bool Takes(PointerUse use) => (Uses & use) != 0;

    internal void Hover(PointerEvent e, bool over)
    {
        if (over) PointerEntered(e);
        else PointerExited(e);
        Hovered?.Invoke(over);
    }

    /// <summary>True for whatever stops the pointer, such as a window's panel. Nodes that use the pointer always stop it.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>True while neither this node nor one above it is switched off.</summary>
    public bool IsInteractable
    {
        get
        {
            for (var node = this; node is not null; node = node.parent)
                if (!node.Interactable) return false;
            return true;
        }
    }

    protected internal virtual void PointerPressed(PointerEvent e)
    {
    }

    protected internal virtual void PointerReleased(PointerEvent e)
    {
    }

    protected internal virtual void PointerClicked(PointerEvent e)
    {
    }

    protected internal virtual void PointerEntered(PointerEvent e)
    {
    }

    protected internal virtual void PointerExited(PointerEvent e)
    {
    }

    protected internal virtual void DragBegan(PointerEvent e)
    {
    }

    protected internal virtual void Dragged(PointerEvent e)
    {
    }

    protected internal virtual void DragEnded(PointerEvent e)
    {
    }

    protected internal virtual void PointerScrolled(PointerEvent e)
    {
    }

    /// <summary>For shapes that don't fill their rectangle; the point is in the node's own space.</summary>
    protected virtual bool HitsShape(Vector2 local) => true;

    /// <summary>The topmost node of this tree that stops the pointer at a point of the canvas.</summary>
    public Node? HitTest(Vector2 point)
    {
        if (!active || !BlocksPointer) return null;
        var inside = Contains(point);
        if (clip && !inside) return null;
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i].HitTest(point) is { } hit) return hit;
        return inside && (TakesPointer || AllUses != PointerUse.None) && HitsShape(FromCanvas(point)) ? this : null;
    }
}
