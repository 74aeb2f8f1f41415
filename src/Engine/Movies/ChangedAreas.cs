using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A few rectangles around many. Of too many it joins the two with the least room between them: more work than
/// <see cref="Damage"/> can afford in a frame, and far fewer pixels to stretch.
/// </summary>
sealed class ChangedAreas
{
    const int MostAreas = 12;

    readonly List<SKRectI> areas = [];

    public void Add(SKRectI area)
    {
        areas.Add(area);
        if (areas.Count <= MostAreas) return;
        var (one, other, leastWaste) = (0, 0, int.MaxValue);
        for (var i = 0; i < areas.Count; i++)
        {
            for (var j = 0; j < i; j++)
            {
                var waste = Pixels(SKRectI.Union(areas[i], areas[j])) - Pixels(areas[i]) - Pixels(areas[j]);
                if (waste < leastWaste) (one, other, leastWaste) = (i, j, waste);
            }
        }
        areas[other] = SKRectI.Union(areas[one], areas[other]);
        areas.RemoveAt(one);
    }

    public SKRectI[] ToArray() => [.. areas];

    static int Pixels(SKRectI area) => area.Width * area.Height;
}
