using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Velmorin.Engine;

/// <summary>One opened font: HarfBuzz measures with it, Skia draws with it. Both read the same bytes.</summary>
internal sealed class FontFile : IDisposable
{
    // One glyph a character, so that a text can appear letter by letter.
    static readonly Feature[] features = [new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0)];

    readonly SKData data;
    readonly SKTypeface typeface;
    readonly Font shaper;
    readonly float unit;

    public FontFile(string path)
    {
        data = SKData.Create(path) ?? throw new InvalidDataException($"'{path}' is empty.");
        typeface = SKTypeface.FromData(data) ?? throw new InvalidDataException($"'{path}' is no font.");
        using var blob = new Blob(data.Data, (int)data.Size, MemoryMode.ReadOnly);
        using var face = new Face(blob, 0);
        shaper = new Font(face);
        shaper.SetFunctionsOpenType();
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        unit = 1f / face.UnitsPerEm;

        Drawer = new SKFont(typeface, 1) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        Ascent = -Drawer.Metrics.Ascent;
        Descent = Drawer.Metrics.Descent;
        CapHeight = Drawer.Metrics.CapHeight;
    }

    /// <summary>Set its size before use; blobs keep their own copy.</summary>
    public SKFont Drawer { get; }

    /// <summary>Height above and below the baseline, for size 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float CapHeight { get; }

    public bool Has(int character) => shaper.TryGetNominalGlyph((uint)character, out _);

    public void Shape(Buffer buffer) => shaper.Shape(buffer, features);

    /// <summary>The font's own units as a length for size 1.</summary>
    public float Length(int units) => units * unit;

    public void Dispose()
    {
        Drawer.Dispose();
        shaper.Dispose();
        typeface.Dispose();
        data.Dispose();
    }
}
