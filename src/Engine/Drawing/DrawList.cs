using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// What a frame draws, from back to front. Compared with the last frame's list it tells which pixels have changed, so that only
/// those are drawn: a still screen costs a walk through its tree, however much lies on it.
/// </summary>
/// <param name="usesWorkers">False in tests: then all is drawn at once, on the game's thread.</param>
sealed class DrawList(Action<Exception> onError, FrameCaptures captures, bool usesWorkers) : IDisposable
{
    /// <summary>Smoothing and rounding to whole pixels reach this far.</summary>
    const int Fringe = 2;

    /// <summary>Small movements come in steps of two frames or more. Smoothing what stands between two of them would double the work.</summary>
    const double SecondsUntilRest = 0.07;

    readonly Damage damage = new();
    readonly Recording recording = new(onError);
    readonly SKRegion region = new();
    readonly List<Node> clippers = [];
    List<Entry> entries = [];
    List<Entry> before = [];
    bool isCovered;

    /// <summary>One call of a node's drawing. <c>Clipper</c> is the nearest node that cuts it off, <c>Visible</c> what all of those leave.</summary>
    internal record struct Entry(Node Node, bool IsOver, SKMatrix Matrix, SKSize Size, float Opacity, Node? Clipper, SKRect Visible)
    {
        public SKRectI Area;
        public Movement Movement;
        double movedAt;
        public bool IsStillThere;

        public readonly bool StandsLike(in Entry other) =>
            Matrix == other.Matrix && Size == other.Size && Opacity == other.Opacity && Clipper == other.Clipper && Visible == other.Visible;

        public void Move(in Entry last, float pixelScale, double now)
        {
            (Movement, movedAt) = (MovementSince(last, pixelScale), now);
            if (Matrix == last.Matrix && Size == last.Size && now - last.movedAt < SecondsUntilRest) (Movement, movedAt) = (last.Movement, last.movedAt);
        }

        readonly Movement MovementSince(in Entry last, float pixelScale)
        {
            var before = last.Matrix;
            if (Matrix.SkewX != before.SkewX) return Movement.Turning;
            // What has just reached its own scale rests there.
            if (Size != last.Size || (Matrix.ScaleX != before.ScaleX && Matrix.ScaleX != pixelScale)) return Movement.Growing;
            var way = SKPoint.Distance(new(Matrix.TransX, Matrix.TransY), new(before.TransX, before.TransY));
            return way is > 0 and < 1 ? Movement.Drifting : Movement.AtRest;
        }

        /// <summary>As it would stand upright and unscaled: what has just come is compared with that.</summary>
        public readonly Entry Unmoved(float pixelScale) => this with { Matrix = Matrix with { ScaleX = pixelScale, SkewX = 0 } };
    }

    /// <summary>The pixels that were drawn last.</summary>
    public IReadOnlyList<SKRectI> Drawn => damage.Areas;

    /// <summary>Something on the last frame moves, or has only just come to rest.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>While this is true, what has faded out is listed too.</summary>
    public bool IsRehearsal { get; private set; }

    public int Count => entries.Count;

    public void Add(in Entry entry) => entries.Add(entry);

    public bool Has(Node node) => node.ListedAt >= 0 && node.ListedAt < entries.Count && entries[node.ListedAt].Node == node;

    /// <summary>What comes next hides all that came before, or since a place in the list.</summary>
    public void Cover(int? since)
    {
        entries.RemoveRange(since ?? 0, entries.Count - (since ?? 0));
        isCovered |= since is null;
    }

    /// <param name="everything">False when the canvas still holds the last frame.</param>
    /// <param name="now">In seconds; null for a picture by itself, on which nothing moves.</param>
    public void Draw(Node root, Canvas canvas, SKRect viewport, bool everything, double? now)
    {
        (before, entries) = (entries, before);
        isCovered = false;
        root.List(this, 1, null, viewport);
        damage.Clear();
        if (everything) damage.Add(canvas.Skia.DeviceClipBounds);
        Compare(SKRectI.Ceiling(viewport, true), everything, canvas.PixelScale, canvas.IsGpu ? null : now);
        before.Clear();
        damage.Simplify(canvas.IsGpu ? 1 : 0.7);
        if (damage.Areas.Count == 0) return;

        region.SetEmpty();
        for (var i = 0; i < damage.Areas.Count; i++) region.Op(damage.Areas[i], SKRegionOperation.Union);
        var start = 0;
        for (var i = 0; i < entries.Count; i++)
        {
            // Who reads the pixels behind it needs them finished, and the surface itself.
            var node = entries[i].Node;
            if (!node.ReadsBehind && !captures.WaitBehind(node)) continue;
            DrawByAllCores(start..i);
            start = i;
            captures.TakeFrom(canvas.Skia, viewport, node);
            if (node.ReadsBehind) DrawPart(i..++start, canvas, viewport, everything);
        }
        DrawByAllCores(start..);

        void DrawByAllCores(Range part)
        {
            var surface = usesWorkers && !canvas.IsGpu ? canvas.Skia.Surface : null;
            if (surface is not null) recording.Begin(canvas, canvas.Skia.DeviceClipBounds);
            DrawPart(part, canvas, viewport, everything);
            if (surface is not null) recording.Play(canvas, surface, damage);
        }
    }

    /// <summary>Draws a part of the scene for nobody, and leaves the last frame's list as it is.</summary>
    /// <returns>The paintings that it needs and that aren't finished, and whether any of its nodes still waits for what it shows.</returns>
    public (Painting[] Unfinished, bool IsComing) Rehearse(Node part, Canvas canvas, SKRect viewport)
    {
        recording.Begin(canvas, viewport);
        var isComing = false;
        Rehearse(part, canvas, viewport, entry =>
        {
            Draw(entry with { Clipper = null }, canvas, unclipped: 1);
            isComing |= entry.Node.IsComing;
        });
        return (recording.Drop(canvas), isComing);
    }

    /// <summary>Draws a part of the scene aside, so that the GPU has its images and programs when the player sees it first.</summary>
    public void RehearseOnGpu(Node part, Canvas canvas, SKRect viewport)
    {
        using var surface = Images.NewSurface((int)viewport.Right, (int)viewport.Bottom, canvas.Gpu);
        canvas.Skia = surface.Canvas;
        // Fading pictures have other programs than those at rest; drawn side by side, both would share one.
        foreach (var opacity in new[] { 0.5f, 1 })
        {
            Rehearse(part, canvas, viewport, entry => Draw(entry with { Opacity = opacity }, canvas, unclipped: 1));
            ClipTo(null, canvas);
            surface.Flush();
        }
    }

    void Rehearse(Node part, Canvas canvas, SKRect viewport, Action<Entry> draw)
    {
        (before, entries) = (entries, before);
        IsRehearsal = canvas.IsRehearsal = true;
        part.List(this, 1, null, viewport);
        foreach (var entry in entries)
            if (!AreaOf(entry).IsEmpty) draw(entry);
        IsRehearsal = canvas.IsRehearsal = false;
        entries.Clear();
        (before, entries) = (entries, before);
    }

    void DrawPart(Range part, Canvas canvas, SKRect viewport, bool everything)
    {
        if (!canvas.IsGpu) DrawPart(part, canvas, viewport, everything, null);
        // Behind a clip of several rectangles a GPU paints everything twice.
        else foreach (var area in damage.Areas) DrawPart(part, canvas, viewport, everything, area);
    }

    void DrawPart(Range part, Canvas canvas, SKRect viewport, bool everything, SKRectI? only)
    {
        var skia = canvas.Skia;
        var outside = skia.Save();
        skia.ResetMatrix();
        if (only is { } area) skia.ClipRect(area);
        else if (!everything) skia.ClipRegion(region);
        if (part.Start.Value == 0 && (everything || !isCovered)) skia.Clear(SKColors.Black);
        skia.ClipRect(viewport);
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries)[part])
            if (only?.IntersectsWith(entry.Area) ?? damage.Touches(entry.Area)) Draw(entry, canvas, outside + 1);
        clippers.Clear();
        skia.RestoreToCount(outside);
    }

    /// <param name="time">Null where all is drawn as at rest.</param>
    void Compare(SKRectI screen, bool everything, float pixelScale, double? time)
    {
        var now = CollectionsMarshal.AsSpan(entries);
        var last = CollectionsMarshal.AsSpan(before);
        var (foremost, readsBehind) = (-1, false);
        IsMoving = false;
        for (var i = 0; i < now.Length; i++)
        {
            ref var entry = ref now[i];
            var node = entry.Node;
            readsBehind |= node.ReadsBehind;
            ref var place = ref entry.IsOver ? ref node.ListedOverAt : ref node.ListedAt;
            var wasThere = place >= 0 && place < last.Length && last[place].Node == node && last[place].IsOver == entry.IsOver;
            if (time is { } seconds) entry.Move(wasThere ? last[place] : entry.Unmoved(pixelScale), pixelScale, seconds);
            // One that now lies before what it lay behind counts as gone and come anew.
            var isSame = wasThere && place > foremost && !everything && !node.LooksChanged && entry.StandsLike(last[place]) && entry.Movement == last[place].Movement;
            if (isSame) (entry.Area, last[place].IsStillThere, foremost) = (last[place].Area, true, place);
            else damage.Add(entry.Area = AreaOf(entry));
            IsMoving |= entry.Movement != Movement.AtRest && !entry.Area.IsEmpty;
            if (node.ChangedParts is { } parts) AddParts(entry, parts);
            place = i;
        }
        foreach (ref readonly var entry in now) (entry.Node.LooksChanged, entry.Node.ChangedParts) = (false, null);
        foreach (ref readonly var entry in last)
            if (!entry.IsStillThere && !everything) damage.Add(entry.Area);
        if (readsBehind && damage.Areas.Count > 0) damage.Add(screen);
    }

    void AddParts(in Entry entry, List<SKRect> parts)
    {
        foreach (var part in parts)
            damage.Add(SKRectI.Intersect(entry.Area, SKRectI.Ceiling(SKRect.Inflate(entry.Matrix.MapRect(part), Fringe, Fringe), true)));
    }

    SKRectI AreaOf(in Entry entry)
    {
        var area = entry.Visible;
        try
        {
            area.Intersect(SKRect.Inflate(entry.Matrix.MapRect(entry.Node.AreaOfDrawing), Fringe, Fringe));
        }
        catch (Exception e)
        {
            onError(e);
        }
        return SKRectI.Ceiling(area, true);
    }

    /// <summary>A node that fails is missing from the picture; all others are there.</summary>
    void Draw(in Entry entry, Canvas canvas, int unclipped)
    {
        ClipTo(entry.Clipper, canvas);
        canvas.Skia.SetMatrix(entry.Matrix);
        (canvas.Alpha, canvas.Movement, canvas.IsWaiting) = (entry.Opacity, entry.Movement, false);
        try
        {
            entry.Node.DrawItself(canvas, entry.IsOver);
        }
        catch (Exception e)
        {
            canvas.Skia.RestoreToCount(unclipped + clippers.Count);
            onError(e);
        }
        if (canvas.IsWaiting) entry.Node.Invalidate();
    }

    /// <summary>Leaves and enters clips until the canvas is inside of this node's, and of those around it.</summary>
    void ClipTo(Node? clipper, Canvas canvas)
    {
        var depth = clipper is null ? 0 : clippers.IndexOf(clipper) + 1;
        if (clipper is not null && depth == 0)
        {
            ClipTo(clipper.OuterClipper, canvas);
            canvas.Skia.Save();
            clipper.ApplyClip(canvas);
            clippers.Add(clipper);
            return;
        }
        for (; clippers.Count > depth; clippers.RemoveAt(clippers.Count - 1)) canvas.Skia.Restore();
    }

    public void Dispose()
    {
        region.Dispose();
        recording.Dispose();
    }
}
