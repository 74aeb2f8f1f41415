using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Velmorin.Engine;

// How a node gets into the frame's DrawList.
public partial class Node
{
    /// <summary>How far shadows, tags and dots may reach out of a container's child.</summary>
    const float Overhang = 90;

    const int MostChangedParts = 32;

    static readonly ConcurrentDictionary<Type, bool> drawingClasses = new();

    bool? draws;
    float listedRadius;

    internal bool LooksChanged;
    internal List<SKRect>? ChangedParts;
    internal int ListedAt = -1;
    internal int ListedOverAt = -1;

    /// <summary>True while its drawing reads the pixels behind it, which must then all be fresh.</summary>
    internal virtual bool ReadsBehind => false;

    /// <summary>True while what it is to show is being loaded or painted aside. A window that is about to appear waits a moment for that.</summary>
    protected internal virtual bool IsComing => false;

    internal SKRect AreaOfDrawing => DrawnArea;

    internal Node? OuterClipper { get; private set; }

    /// <param name="group">Where the innermost fading or clipped node's children begin in the list: a cover hides nothing before that.</param>
    internal void List(DrawList list, float above, Node? clipper, SKRect visible, bool clipChanged = false, int? group = null)
    {
        var opacity = list.IsRehearsal ? 1 : above * alpha;
        if (opacity < 0.002f || IsShelved) return;
        RefreshPlace();
        if (clip)
        {
            (OuterClipper, clipper) = (clipper, this);
            visible.Intersect(drawMatrix.MapRect(OwnArea));
            if (visible.Width <= 0 || visible.Height <= 0) return;
            clipChanged |= listedRadius != clipRadius;
            listedRadius = clipRadius;
        }
        LooksChanged |= clipChanged;
        if (alpha >= 1 && !clip && CoversCanvas && world.IsIdentity) list.Cover(group);
        draws ??= drawingClasses.GetOrAdd(GetType(), Draws);
        if (draws.Value) list.Add(new(this, false, drawMatrix, new(size.X, size.Y), opacity, clipper, visible));
        if (alpha < 1 || clip) group = list.Count;
        // A container leaves out what lies beyond the visible part, so that a long list costs as much as a short one.
        var near = this is Container ? NearPart(visible) : (SKRect?)null;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.active && (near is not { } part || child.MayReach(part))) child.List(list, opacity, clipper, visible, clipChanged, group);
        }
        if (DrawsOver) list.Add(new(this, true, drawMatrix, new(size.X, size.Y), opacity, clipper, visible));
    }

    internal void DrawItself(Canvas canvas, bool over)
    {
        if (over) DrawOver(canvas);
        else Draw(canvas);
    }

    internal void ApplyClip(Canvas canvas)
    {
        var (skia, isTurned) = (canvas.Skia, Images.IsTurned(drawMatrix));
        skia.SetMatrix(drawMatrix);
        if (clipRadius <= 0)
        {
            skia.ClipRect(OwnArea, SKClipOperation.Intersect, isTurned);
            return;
        }
        var (area, radius) = (OwnArea, clipRadius);
        if (!isTurned)
        {
            skia.ResetMatrix();
            (area, radius) = (drawMatrix.MapRect(area), radius * Math.Abs(drawMatrix.ScaleX));
        }
        skia.ClipRoundRect(canvas.Rounded(area, radius), SKClipOperation.Intersect, true);
    }

    SKRect? NearPart(SKRect visible) => drawMatrix.TryInvert(out var back) ? SKRect.Inflate(back.MapRect(visible), Overhang, Overhang) : null;

    bool MayReach(SKRect part)
    {
        if (floats || scale != Vector2.One || rotation != 0) return true;
        var (left, top) = (position.X - sizeOffset.X * pivot.X, -position.Y - sizeOffset.Y * (1 - pivot.Y));
        return left <= part.Right && left + sizeOffset.X >= part.Left && top <= part.Bottom && top + sizeOffset.Y >= part.Top;
    }

    /// <summary>Containers and other nodes without a drawing of their own needn't be listed.</summary>
    static bool Draws(Type type) =>
        type.GetMethod(nameof(Draw), BindingFlags.Instance | BindingFlags.NonPublic, [typeof(Canvas)])!.DeclaringType != typeof(Node);
}
