using System.Numerics;

namespace Velmorin.Engine;

public partial class Node
{
    float? width;
    float? height;
    float grow;
    Align? alignSelf;
    bool floats;
    float minWidth;
    float minHeight;
    float maxHeight = float.PositiveInfinity;
    bool needsLayout = true;
    (int Pass, float MaxWidth, Vector2 Size) measured;

    /// <summary>A fixed width. Without one, texts and containers are as wide as what they hold.</summary>
    public float Width
    {
        get => Size.X;
        set
        {
            (width, minWidth) = (value, Math.Min(minWidth, value));
            SizeOffset = new(value, sizeOffset.Y);
            MarkLayout();
        }
    }

    /// <summary>A fixed height. Without one, texts and containers are as high as what they hold.</summary>
    public float Height
    {
        get => Size.Y;
        set
        {
            (height, minHeight) = (value, Math.Min(minHeight, value));
            SizeOffset = new(sizeOffset.X, value);
            MarkLayout();
        }
    }

    /// <summary>Lets the content decide about the width again.</summary>
    public void FreeWidth()
    {
        width = null;
        MarkLayout();
    }

    /// <summary>Lets the content decide about the height again.</summary>
    public void FreeHeight()
    {
        height = null;
        MarkLayout();
    }

    /// <summary>Share of the room that a row or column has left.</summary>
    public float Grow
    {
        get => grow;
        set => SetLayout(ref grow, value);
    }

    /// <summary>Place across a row or column, when it differs from the others.</summary>
    public Align? AlignSelf
    {
        get => alignSelf;
        set => SetLayout(ref alignSelf, value);
    }

    /// <summary>Left out by rows, columns and grids: the node places itself.</summary>
    public bool Floats
    {
        get => floats;
        set => SetLayout(ref floats, value);
    }

    /// <summary>The last word holds: a smaller width that is given afterwards lowers it. So it is with the height.</summary>
    public float MinWidth
    {
        get => minWidth;
        set => SetLayout(ref minWidth, value);
    }

    public float MinHeight
    {
        get => minHeight;
        set => SetLayout(ref minHeight, value);
    }

    public float MaxHeight
    {
        get => maxHeight;
        set => SetLayout(ref maxHeight, value);
    }

    /// <summary>True for nodes whose size follows from what they hold.</summary>
    protected virtual bool HasContentSize => false;

    /// <summary>True for nodes that place their children.</summary>
    protected virtual bool ArrangesChildren => false;

    /// <summary>The size that the content asks for, at most so wide.</summary>
    protected virtual Vector2 MeasureContent(float maxWidth) => Vector2.Zero;

    /// <summary>Places the children; called when something about them or the own size has changed.</summary>
    protected virtual void ArrangeChildren()
    {
    }

    /// <summary>The size that the node would like to have.</summary>
    public Vector2 PreferredSize(float maxWidth = float.PositiveInfinity)
    {
        var pass = game?.LayoutPass ?? 0;
        if (pass > 0 && measured.Pass == pass && measured.MaxWidth == maxWidth) return measured.Size;
        var result = new Vector2(width ?? 0, height ?? 0);
        if ((width is null || height is null) && HasContentSize)
        {
            var content = MeasuredContent(width ?? maxWidth);
            result = new(width ?? content.X, height ?? content.Y);
        }
        result = new(Math.Max(result.X, MinWidth), Math.Min(Math.Max(result.Y, MinHeight), MaxHeight));
        if (pass > 0) measured = (pass, maxWidth, result);
        return result;
    }

    /// <summary>A node that fails to measure itself takes no room, and its neighbours still get their places.</summary>
    Vector2 MeasuredContent(float maxWidth)
    {
        try
        {
            return MeasureContent(maxWidth);
        }
        catch (Exception e) when (game is not null)
        {
            game.Report(e);
            return Vector2.Zero;
        }
    }

    /// <summary>Something about the wanted size has changed: this node and those above are laid out anew before the next drawing.</summary>
    public void MarkLayout()
    {
        LooksChanged = true;
        AskForLayout();
    }

    void AskForLayout()
    {
        for (var node = this; node is { needsLayout: false }; node = node.parent) (node.needsLayout, node.measured) = (true, default);
        AskForFrame();
    }

    /// <summary>Makes all sizes below final before the next line of code.</summary>
    public void LayoutNow()
    {
        if (game is null) throw new InvalidOperationException($"{this} is in no scene yet.");
        game.LayOut(this);
    }

    /// <summary>Sets something that decides about sizes or places, and has them worked out anew if that is a change.</summary>
    protected void SetLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkLayout();
    }

    internal void LayOutTree()
    {
        if (!needsLayout) return;
        if (HasContentSize && (Floats || parent is not { ArrangesChildren: true })) FitToContent();
        try
        {
            if (ArrangesChildren) ArrangeChildren();
        }
        catch (Exception e) when (game is not null)
        {
            game.Report(e);
        }
        // Only now: children that got another size have marked all above them, up to this node, whose turn it still was.
        needsLayout = false;
        for (var i = 0; i < children.Count; i++) children[i].LayOutTree();
    }

    /// <summary>Axes between two anchors keep the size that these give.</summary>
    void FitToContent()
    {
        var wanted = PreferredSize(StretchesX ? Size.X : float.PositiveInfinity);
        var fitted = new Vector2(StretchesX ? sizeOffset.X : wanted.X, StretchesY ? sizeOffset.Y : wanted.Y);
        if (fitted == sizeOffset) return;
        sizeOffset = fitted;
        MarkSizeChanged();
    }

    /// <summary>For containers: gives a child its rectangle, measured from the container's upper left corner.</summary>
    protected static void Arrange(Node child, float x, float y, float w, float h)
    {
        var top = new Vector2(0, 1);
        var at = new Vector2(x + w * child.pivot.X, -y - h * (1 - child.pivot.Y));
        var wanted = new Vector2(w, h);
        var resized = child.sizeOffset != wanted || child.anchorMin != top || child.anchorMax != top;
        if (!resized && child.position == at) return;
        child.AskForFrame();
        child.anchorMin = child.anchorMax = top;
        child.position = at;
        child.sizeOffset = wanted;
        if (resized)
        {
            child.MarkSizeChanged();
            child.MarkLayout();
        }
        else
        {
            child.MarkMoved();
        }
    }

    void ChildrenChanged()
    {
        if (ArrangesChildren || HasContentSize) AskForLayout();
        else AskForFrame();
    }
}
