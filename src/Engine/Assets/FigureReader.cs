using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Finds people in the character kit: as living figures or as still pictures of them. Runs on workers.</summary>
public sealed class FigureReader(ContentFolder content)
{
    const string StandIn = "heroine";

    readonly Lazy<FigureKit> kit = new(() => FigureKit.Load(content.PathOf("figures")));

    /// <summary>What a dressed figure takes, roughly: its outlines are shared, its paints are not.</summary>
    public const long Bytes = 200_000;

    /// <summary>Somebody who isn't drawn yet is played by somebody else, so that the scene goes on.</summary>
    public FigureData Read(CatalogueEntry entry) => kit.Value.Find(entry.Source, entry.Address) ?? kit.Value.Find(StandIn, entry.Address)!;

    /// <summary>The whole figure, the bust, the face or the map of the bust's colours. Null for somebody who isn't drawn yet.</summary>
    public SKImage? Picture(CatalogueEntry entry) => kit.Value.Find(entry.Source) is not { } figure ? null : entry.Kind switch
    {
        "figure" => figure.Picture(kit.Value.Stage, HeightOf(kit.Value.Stage, entry.Width ?? kit.Value.Stage.Width)),
        "bust" => figure.Picture(kit.Value.Portrait, HeightOf(kit.Value.Portrait, entry.Width ?? 320)),
        "face" => figure.Picture(kit.Value.Icon, HeightOf(kit.Value.Icon, entry.Width ?? 160)),
        "map" => figure.ColourMap(kit.Value.Portrait, 320),
        _ => null,
    };

    static int HeightOf(SKRect part, float width) => (int)MathF.Round(part.Height * width / part.Width);
}
