using SkiaSharp;

namespace Velmorin.Engine;

public partial class Node
{
    float alpha = 1;
    bool clip;
    float clipRadius;

    /// <summary>Opacity of the node and all below it.</summary>
    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha < Faint != value < Faint) MarkSight(value >= Faint);
            Look(ref alpha, value);
        }
    }

    /// <summary>Hides what reaches beyond the own rectangle.</summary>
    public bool Clip
    {
        get => clip;
        set => Look(ref clip, value);
    }

    /// <summary>Radius of the clip's corners.</summary>
    public float ClipRadius
    {
        get => clipRadius;
        set => Look(ref clipRadius, value);
    }

    /// <summary>Off: this subtree takes no pointer input, though it still stops it.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: the pointer passes through this subtree.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Draws the node itself, in its own space. Children follow on top.</summary>
    protected virtual void Draw(Canvas canvas)
    {
    }

    /// <summary>Draws over the children.</summary>
    protected virtual void DrawOver(Canvas canvas)
    {
    }

    /// <summary>
    /// Where <see cref="Draw"/> and <see cref="DrawOver"/> stay, in their own space: what lies beyond is not drawn anew when the node
    /// changes. A class that draws out of its rectangle says how far.
    /// </summary>
    protected virtual SKRect DrawnArea => OwnArea;

    /// <summary>The node's rectangle as its drawing sees it.</summary>
    protected SKRect OwnArea => new(0, 0, Size.X, Size.Y);

    /// <summary>What the node itself draws has changed: the next frame draws it anew.</summary>
    public void Invalidate()
    {
        LooksChanged = true;
        AskForFrame();
    }

    /// <summary>Only this part of its own drawing has changed.</summary>
    protected void Invalidate(SKRect part)
    {
        (ChangedParts ??= []).Add(part);
        // Nobody collects them from a node that is out of sight.
        if (ChangedParts.Count > MostChangedParts) (ChangedParts, LooksChanged) = (null, true);
        AskForFrame();
    }

    /// <summary>Enough for places, sizes, opacity and order: the frame finds those changes by itself.</summary>
    void AskForFrame()
    {
        if (ActiveInTree) game!.AskForFrame();
    }

    /// <summary>Sets what the node looks like and draws a frame if that is a change.</summary>
    protected void Look<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Invalidate();
    }

    /// <summary>True while the node, or all below it together, would fill the whole canvas with opaque pixels: at its place nothing behind it is drawn.</summary>
    protected virtual bool CoversCanvas => false;

    /// <summary>True for nodes that override <see cref="DrawOver"/>.</summary>
    protected virtual bool DrawsOver => false;
}
