using SkiaSharp;

namespace Velmorin.Engine.Figures;

/// <summary>Still pictures of figures, drawn in the kit's own scale. Takes some 10 ms each: made on a worker, then kept.</summary>
public static class FigurePictures
{
    /// <summary>
    /// Draws what a source names (see <see cref="FigureKit.Find"/>): the whole "figure", its "bust", its "face", or the "map" that
    /// says which parts of the bust a player may recolour. Null when the kit doesn't know the source.
    /// </summary>
    public static SKImage? Draw(FigureKit kit, string kind, string source)
    {
        if (kit.Find(source) is not { } data) return null;
        var crop = kind switch
        {
            "figure" => kit.Stage,
            "bust" or "map" => kit.Portrait,
            "face" => kit.Icon,
            _ => throw new ArgumentException($"No picture of a figure is called \"{kind}\".", nameof(kind)),
        };
        return kind == "map" ? data.ColourMap(crop, (int)crop.Height) : data.Picture(crop, (int)crop.Height);
    }
}
