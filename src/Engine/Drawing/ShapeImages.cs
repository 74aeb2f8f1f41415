using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// The images of all shapes that are shown. Equal shapes share one; those that nobody shows any more are kept while
/// there is room, so that a window that opens again paints nothing.
/// </summary>
/// <param name="painted">Runs when an image has come that somebody waits for.</param>
public sealed class ShapeImages(Background background, Action painted) : IDisposable
{
    const long SpareBytes = 16 << 20;

    readonly Dictionary<Key, Entry> entries = [];
    readonly LinkedList<Entry> spare = [];
    readonly HashSet<Key> coming = [];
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
        internal bool IsStale { get; set; }
        internal long Bytes => (long)Image.Width * Image.Height * 4;

        public SKImage Image { get; init; } = null!;
        public SKPoint Corner { get; init; }
    }

    /// <summary>Gives the image of a shape of that size. To be given back with <see cref="Release"/>.</summary>
    /// <param name="canWait">An image that isn't there yet is painted aside, and whoever asks gets null until it has come.</param>
    public Entry? Take(ShapeStyle style, float width, float height, float density, bool canWait)
    {
        var key = new Key(style, width, height, density);
        if (canWait && !entries.ContainsKey(key) && coming.Add(key)) background.Run(() => Paint(key), done => Keep(key, done), _ => coming.Remove(key));
        if (coming.Contains(key)) return null;
        if (!entries.TryGetValue(key, out var entry)) entries.Add(key, entry = Paint(key));
        if (entry.Spare is { } node)
        {
            spare.Remove(node);
            spareBytes -= entry.Bytes;
            entry.Spare = null;
        }
        entry.Users++;
        return entry;
    }

    void Keep(Key key, Entry entry)
    {
        coming.Remove(key);
        entries.Add(key, entry);
        MarkSpare(entry);
        painted();
    }

    static Entry Paint(Key key)
    {
        var bounds = key.Style.Bounds(SKRect.Create(key.Width, key.Height));
        return new Entry { Key = key, Corner = bounds.Location, Image = Paint(key.Style, key.Width, key.Height, bounds, key.Density) };
    }

    /// <summary>Blur and gradients cost by the pixel: of a wide shape only its ends are painted, and one column between them repeated.</summary>
    static SKImage Paint(ShapeStyle style, float width, float height, SKRect bounds, float density)
    {
        var spare = (int)((width - 2 * style.EvenFrom(height) - 4) * density);
        if (spare < 64) return Images.Paint(bounds, density, canvas => style.Paint(canvas, SKRect.Create(width, height)));

        var less = spare / density;
        var ends = new SKRect(bounds.Left, bounds.Top, bounds.Right - less, bounds.Bottom);
        using var painted = Images.Paint(ends, density, canvas => style.Paint(canvas, SKRect.Create(width - less, height)));
        using var wide = Images.NewSurface(painted.Width + spare, painted.Height);
        using var from = painted.PeekPixels();
        using var to = wide.PeekPixels();
        var middle = (int)(((width - less) / 2 - bounds.Left) * density);
        for (var y = 0; y < painted.Height; y++)
        {
            var source = from.GetPixelSpan<uint>().Slice(y * from.RowBytes / 4, painted.Width);
            var target = to.GetPixelSpan<uint>().Slice(y * to.RowBytes / 4, painted.Width + spare);
            source[..middle].CopyTo(target);
            target.Slice(middle, spare).Fill(source[middle]);
            source[middle..].CopyTo(target[(middle + spare)..]);
        }
        return wide.Snapshot();
    }

    public void Release(Entry entry)
    {
        if (--entry.Users == 0) MarkSpare(entry);
    }

    void MarkSpare(Entry entry)
    {
        (entry.Spare, entry.IsStale) = (spare.AddLast(entry), false);
        spareBytes += entry.Bytes;
        while (spareBytes > SpareBytes && spare.First is { } oldest) Drop(oldest.Value);
    }

    /// <summary>Drops the images that are that large and weren't shown since the sweep before.</summary>
    internal void Sweep(long leastBytes)
    {
        foreach (var entry in spare.Where(entry => entry.IsStale && entry.Bytes >= leastBytes).ToArray()) Drop(entry);
        foreach (var entry in spare) entry.IsStale = true;
    }

    void Drop(Entry entry)
    {
        spare.Remove(entry.Spare!);
        spareBytes -= entry.Bytes;
        entries.Remove((Key)entry.Key);
        entry.Image.Dispose();
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Image.Dispose();
        entries.Clear();
        spare.Clear();
        spareBytes = 0;
    }
}
