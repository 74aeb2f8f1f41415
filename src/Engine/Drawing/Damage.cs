using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>The parts of the window that must be drawn anew, as a few rectangles of whole pixels.</summary>
sealed class Damage
{
    /// <summary>Each further one makes every drawing call a little slower.</summary>
    const int MostAreas = 12;

    readonly List<SKRectI> areas = [];

    public IReadOnlyList<SKRectI> Areas => areas;

    public SKRectI Bounds => areas.Aggregate(SKRectI.Union);

    public long Pixels => areas.Sum(PixelsOf);

    public void Clear() => areas.Clear();

    public void Add(SKRectI area)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        var (nearest, leastWaste) = (-1, long.MaxValue);
        for (var i = 0; i < areas.Count; i++)
        {
            if (areas[i].Contains(area)) return;
            var waste = PixelsOf(SKRectI.Union(areas[i], area)) - PixelsOf(areas[i]) - PixelsOf(area);
            if (waste < leastWaste) (nearest, leastWaste) = (i, waste);
        }
        if (leastWaste > 0 && areas.Count < MostAreas)
        {
            areas.Add(area);
            return;
        }
        var joined = SKRectI.Union(areas[nearest], area);
        areas.RemoveAt(nearest);
        Add(joined);
    }

    /// <summary>Makes one rectangle of them where little lies between: the processor is fastest with a plain clip. A GPU draws each by itself, and there only pixels count.</summary>
    /// <param name="share">So much of it they must fill.</param>
    public void Simplify(double share)
    {
        if (areas.Count < 2) return;
        var all = Bounds;
        if (Pixels < PixelsOf(all) * share) return;
        areas.Clear();
        areas.Add(all);
    }

    public bool Touches(SKRectI area)
    {
        foreach (var damaged in areas)
            if (damaged.IntersectsWith(area)) return true;
        return false;
    }

    static long PixelsOf(SKRectI area) => (long)area.Width * area.Height;
}
