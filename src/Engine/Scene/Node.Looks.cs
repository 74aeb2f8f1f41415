using SkiaSharp;

namespace Velmorin.Engine;

public partial class Node
{
    float alpha = 1;
    bool clip;
    float clipRadius;
    int firstDrawn;

    /// <summary>Opacity of the node and all below it.</summary>
    public float Alpha
    {
        get => alpha;
        set => Look(ref alpha, value);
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

    /// <summary>False for children that need not be drawn now, such as rows beyond a list's window.</summary>
    protected virtual bool Shows(Node child) => true;

    /// <summary>Something visible has changed: the next frame is drawn.</summary>
    public void Invalidate()
    {
        if (ActiveInTree) game!.Invalidate();
    }

    /// <summary>Sets what the node looks like and draws a frame if that is a change.</summary>
    protected void Look<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Invalidate();
    }

    /// <summary>True while the node itself would fill the whole canvas with opaque pixels: at its place nothing behind it is drawn.</summary>
    protected virtual bool CoversCanvas => false;

    /// <summary>Finds the topmost cover below this node, and leaves out all that lies behind it.</summary>
    internal bool FindCover()
    {
        firstDrawn = 0;
        if (!active) return false;
        var covers = CoversCanvas && World.IsIdentity;
        for (var i = children.Count - 1; i >= 0 && firstDrawn == 0; i--)
            if (children[i].FindCover()) (firstDrawn, covers) = (i, true);
        return covers && alpha >= 1 && !clip;
    }

    internal void DrawTree(Canvas canvas, float above)
    {
        var opacity = above * alpha;
        if (opacity < 0.002f) return;
        RefreshPlace();
        var skia = canvas.Skia;
        if (clip) skia.Save();
        skia.SetMatrix(drawMatrix);
        if (clip && clipRadius > 0) skia.ClipRoundRect(canvas.Rounded(size.X, size.Y, clipRadius), SKClipOperation.Intersect, true);
        else if (clip) skia.ClipRect(new SKRect(0, 0, size.X, size.Y));
        canvas.Alpha = opacity;
        Draw(canvas);
        for (var i = firstDrawn; i < children.Count; i++)
        {
            var child = children[i];
            if (child.active && Shows(child)) child.DrawTree(canvas, opacity);
        }
        if (DrawsOver)
        {
            skia.SetMatrix(drawMatrix);
            canvas.Alpha = opacity;
            DrawOver(canvas);
        }
        if (clip) skia.Restore();
    }

    /// <summary>True for nodes that override <see cref="DrawOver"/>.</summary>
    protected virtual bool DrawsOver => false;
}
