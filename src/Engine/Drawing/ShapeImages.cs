using SkiaSharp;

namespace Velmorin.Engine.Drawing;

/// <summary>
/// The images of all shapes that are shown. Equal shapes share one; those that nobody shows any more are kept while
/// there is room, so that a window that opens again paints nothing.
/// </summary>
public sealed class ShapeImages : IDisposable
{
    const long SpareBytes = 48 << 20;

    readonly Dictionary<Key, Entry> entries = [];
    readonly LinkedList<Entry> spare = [];
    long spareBytes;

    /// <summary>How many images there are, in use and spare.</summary>
    public int Count => entries.Count;

    readonly record struct Key(ShapeStyle Style, float Width, float Height, float Density);

    /// <summary>One image, and the place of its upper left corner as seen from the shape's.</summary>
    public sealed class Entry
    {
        internal object Key { get; init; } = null!;
        internal int Users { get; set; }
        internal LinkedListNode<Entry>? Spare { get; set; }
        internal long Bytes => (long)Image.Width * Image.Height * 4;

        public SKImage Image { get; init; } = null!;
        public SKPoint Corner { get; init; }
    }

    /// <summary>Gives the image of a shape of that size. To be given back with <see cref="Release"/>.</summary>
    public Entry Take(ShapeStyle style, float width, float height, float density)
    {
        var key = new Key(style, width, height, density);
        if (!entries.TryGetValue(key, out var entry))
        {
            var area = SKRect.Create(width, height);
            var bounds = style.Bounds(area);
            entry = new Entry { Key = key, Corner = bounds.Location, Image = Images.Paint(bounds, density, canvas => style.Paint(canvas, area)) };
            entries.Add(key, entry);
        }
        if (entry.Spare is { } node)
        {
            spare.Remove(node);
            spareBytes -= entry.Bytes;
            entry.Spare = null;
        }
        entry.Users++;
        return entry;
    }

    public void Release(Entry entry)
    {
        if (--entry.Users > 0) return;
        entry.Spare = spare.AddLast(entry);
        spareBytes += entry.Bytes;
        while (spareBytes > SpareBytes && spare.First is { } oldest)
        {
            spare.RemoveFirst();
            spareBytes -= oldest.Value.Bytes;
            entries.Remove((Key)oldest.Value.Key);
            oldest.Value.Image.Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Image.Dispose();
        entries.Clear();
        spare.Clear();
        spareBytes = 0;
    }
}
