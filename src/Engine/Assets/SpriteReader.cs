using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Makes sprites: decodes pictures and has figures drawn. Runs on workers.
/// A source may be two pictures in one: "ball.webp under ring" lays the picture at the address "ring" over it,
/// "amara.webp in fragment" cuts it to the drawing "fragment-shape" and lays "fragment-frame" over it.
/// </summary>
public sealed class SpriteReader(ContentFolder content, Catalogue catalogue, FigureReader figures)
{
    static readonly SKColor behindPortrait = new(0x7C, 0xC7, 0xC4);

    /// <summary>Here, and not in the middle of the frame that first draws a picture.</summary>
    public bool DecodesAtOnce { get; init; } = true;

    public Sprite Read(CatalogueEntry entry)
    {
        var words = entry.Source.Split(' ');
        var isComposed = words is [_, "under" or "in", _];
        var found = ReadOne(isComposed ? entry with { Source = words[0], Width = null } : entry);
        var image = found ?? StandIn.Draw(entry.Address, content);
        if (isComposed) image = words[1] == "under" ? Under(image, Picture(words[2])) : Framed(image, words[2]);
        return new(entry.Address, image, !isComposed && entry.Source.Contains("@2x") ? 2 : 1) { IsStandIn = found is null };
    }

    SKImage Picture(string address) => Read(catalogue.Find(address) ?? throw new UnknownAddressException(address)).Image;

    SKImage? ReadOne(CatalogueEntry entry) => entry.Kind switch
    {
        "own" or "fluent" or "phosphor" => Icon(entry),
        "picture" => File(entry.Source, entry.Width),
        _ => figures.Picture(entry),
    };

    /// <summary>A colour behind the name paints a white sign, for places that give it no tint.</summary>
    SKImage? Icon(CatalogueEntry entry)
    {
        var words = entry.Source.Split(' ');
        var icon = File($"pictures/icons/{entry.Kind}/{words[0]}.webp", entry.Width);
        if (icon is null || words.Length == 1) return icon;
        using var filter = Sprite.TintFilter(SKColor.Parse(words[1]));
        using var paint = new SKPaint { ColorFilter = filter };
        return Compose(icon.Width, icon.Height, (canvas, _) => canvas.DrawImage(icon, 0, 0, Sampling.Smooth, paint), icon);
    }

    SKImage? File(string file, int? width = null)
    {
        if (!content.Has(file)) return null;
        var path = content.PathOf(file);
        return (DecodesAtOnce ? Decode(path, width) : SKImage.FromEncodedData(path)) ?? throw new InvalidDataException($"{file} is no picture.");
    }

    static SKImage? Decode(string path, int? width)
    {
        using var encoded = SKData.Create(path);
        using var codec = encoded is null ? null : SKCodec.Create(encoded);
        if (codec is null) return null;
        var alpha = codec.Info.AlphaType == SKAlphaType.Opaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        var size = width < codec.Info.Width ? codec.GetScaledDimensions((float)width / codec.Info.Width) : codec.Info.Size;
        var info = new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, alpha);
        var (image, pixels) = PixelMemory.NewImage(info);
        if (codec.GetPixels(info, pixels) is SKCodecResult.Success or SKCodecResult.IncompleteInput) return image;
        image.Dispose();
        return null;
    }

    /// <summary>Both with the same centre, as large as the larger.</summary>
    static SKImage Under(SKImage picture, SKImage over) =>
        Compose(Math.Max(picture.Width, over.Width), Math.Max(picture.Height, over.Height), (canvas, area) =>
        {
            canvas.DrawImage(picture, area.MidX - picture.Width / 2f, area.MidY - picture.Height / 2f, Sampling.Smooth);
            canvas.DrawImage(over, area.MidX - over.Width / 2f, area.MidY - over.Height / 2f, Sampling.Smooth);
        }, picture, over);

    SKImage Framed(SKImage picture, string frame)
    {
        var (shape, edge) = (Picture(frame + "-shape"), Picture(frame + "-frame"));
        return Compose(edge.Width, edge.Height, (canvas, area) =>
        {
            var scale = Math.Max(area.Width / picture.Width, area.Height / picture.Height);
            var size = new SKSize(picture.Width * scale, picture.Height * scale);
            using var cut = new SKPaint { BlendMode = SKBlendMode.SrcATop };
            canvas.DrawImage(shape, area, Sampling.Smooth);
            canvas.DrawColor(behindPortrait, SKBlendMode.SrcATop);
            canvas.DrawImage(picture, SKRect.Create(area.MidX - size.Width / 2, area.Height - size.Height, size.Width, size.Height), Sampling.Smooth, cut);
            canvas.DrawImage(edge, area, Sampling.Smooth);
        }, picture, shape, edge);
    }

    static SKImage Compose(int width, int height, Action<SKCanvas, SKRect> draw, params ReadOnlySpan<SKImage> parts)
    {
        using var surface = Images.NewSurface(width, height);
        surface.Canvas.Clear();
        draw(surface.Canvas, new SKRect(0, 0, width, height));
        foreach (var part in parts) part.Dispose();
        return surface.Snapshot();
    }
}
