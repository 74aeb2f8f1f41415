using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Velmorin.ContentTool;

/// <summary>Turns an SVG drawing into a picture. That takes milliseconds each, so the game ships the pictures.</summary>
static class Drawing
{
    /// <summary>Draws the whole drawing, or only the top-level group with the id <paramref name="layer"/>.</summary>
    public static SKImage Render(string svgText, float scale = 1, string? layer = null)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(layer is null ? svgText : OnlyLayer(svgText, layer))
            ?? throw new InvalidDataException("The drawing is empty.");
        var width = (int)MathF.Round(picture.CullRect.Width * scale);
        var height = (int)MathF.Round(picture.CullRect.Height * scale);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear();
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(picture);
        return surface.Snapshot();
    }

    /// <summary>Draws it so that its longer side has the given length in pixels.</summary>
    public static SKImage RenderToFit(string svgText, int longerSide)
    {
        var (width, height) = Size(svgText);
        return Render(svgText, longerSide / MathF.Max(width, height));
    }

    /// <summary>The ids of the top-level groups, back to front: parts that can move on their own.</summary>
    public static IReadOnlyList<string> Layers(string svgText) =>
        [.. XDocument.Parse(svgText).Root!.Elements().Where(IsLayer).Select(group => group.Attribute("id")!.Value)];

    static bool IsLayer(XElement element) => element.Name.LocalName == "g" && element.Attribute("id") != null;

    static (float Width, float Height) Size(string svgText)
    {
        var root = XDocument.Parse(svgText).Root!;
        var box = root.Attribute("viewBox")!.Value.Split(' ');
        return (float.Parse(box[2], System.Globalization.CultureInfo.InvariantCulture),
            float.Parse(box[3], System.Globalization.CultureInfo.InvariantCulture));
    }

    static string OnlyLayer(string svgText, string layer)
    {
        var drawing = XDocument.Parse(svgText);
        var others = drawing.Root!.Elements()
            .Where(element => element.Name.LocalName != "defs" && element.Attribute("id")?.Value != layer).ToList();
        foreach (var other in others) other.Remove();
        return drawing.ToString(SaveOptions.DisableFormatting);
    }
}
