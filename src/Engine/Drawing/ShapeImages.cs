using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// The images of all shapes that are shown. Equal shapes share one; those that nobody shows any more are kept while there is room.
/// </summary>
public sealed class ShapeImages : IDisposable
{
    readonly Dictionary<Key, Entry> entries = [];
    readonly Spares<Entry> spare;

    public ShapeImages() => spare = new(12 << 20, static entry => entry.Bytes, Drop);

    readonly record struct Key(ShapeStyle Style, float Width, float Height, float Density);

    /// <summary>One image, and the place of its upper left corner as seen from the shape's.</summary>
    public sealed class Entry
    {
        internal object Key { get; init; } = null!;
        internal int Users { get; set; }
        internal long Bytes => Image.Bytes;

        public Painting Image { get; init; } = null!;
        public SKPoint Corner { get; init; }
    }

    /// <summary>Gives the image of a shape of that size. To be given back with <see cref="Release"/>.</summary>
    public Entry Take(ShapeStyle style, float width, float height, float density)
    {
        var key = new Key(style, width, height, density);
        if (!entries.TryGetValue(key, out var entry)) entries.Add(key, entry = Paint(key));
        if (entry.Users++ == 0) spare.TakeOut(entry);
        return entry;
    }

    static Entry Paint(Key key)
    {
        var bounds = key.Style.Bounds(SKRect.Create(key.Width, key.Height));
        var image = Painting.Of(bounds, key.Density, canvas => Paint(canvas, key, bounds), inBands: true);
        return new Entry { Key = key, Corner = bounds.Location, Image = image };
    }

    /// <summary>Blur and gradients cost by the pixel: of a wide shape only its ends are painted, and one column between them repeated.</summary>
    static void Paint(SKCanvas canvas, Key key, SKRect bounds)
    {
        var (style, width, height, density) = key;
        var spare = (int)((width - 2 * style.EvenFrom(height) - 4) * density);
        if (spare < 64) spare = 0;
        var narrow = width - spare / density;
        style.Paint(canvas, SKRect.Create(narrow, height));
        if (spare == 0) return;

        using var pixels = canvas.Surface!.PeekPixels();
        var middle = (int)((narrow / 2 - bounds.Left) * density);
        var band = canvas.DeviceClipBounds;
        for (var y = band.Top; y < band.Bottom; y++)
        {
            var row = pixels.GetPixelSpan<uint>().Slice(y * pixels.Width, pixels.Width);
            row[middle..^spare].CopyTo(row[(middle + spare)..]);
            row.Slice(middle, spare).Fill(row[middle]);
        }
    }

    public void Release(Entry entry)
    {
        if (--entry.Users == 0) spare.Add(entry);
    }

    /// <inheritdoc cref="Spares{T}.Sweep"/>
    internal void Sweep(long leastBytes, bool evenFresh = false) => spare.Sweep(leastBytes, evenFresh);

    void Drop(Entry entry)
    {
        entries.Remove((Key)entry.Key);
        entry.Image.Dispose();
    }

    public void Dispose()
    {
        spare.Clear();
        foreach (var entry in entries.Values.ToArray()) Drop(entry);
    }
}
