using System.Text.Json;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Everything that a figure wears: outlines and paints by slot and key. Several threads can draw from it. Each drawing is read when it
/// first shows: a portrait needs a quarter of them.
/// </summary>
internal sealed class FigureLook
{
    readonly FigureKit kit;
    readonly FigureBone[] bones;
    readonly Dictionary<string, Lazy<FigureDrawing>>[] slots;
    readonly Func<string, SKColor> colour;
    readonly Dictionary<(string Fill, float Opacity, float Width), SKPaint> paints = [];

    public FigureLook(FigureKit kit, FigureRecipe recipe, FigureColours colours)
        : this(kit, recipe, Palette(kit, colours.Over(recipe.Colours))) { }

    /// <summary>The same person, patted by another: the hand that comes in has the visitor's skin and sleeve.</summary>
    public FigureLook(FigureLook person, FigureLook visitor)
    {
        (kit, colour, bones, slots) = (person.kit, person.colour, person.bones, [.. person.slots]);
        var hand = Array.FindIndex(kit.Slots, slot => slot.Name == "guest");
        slots[hand] = visitor.slots[hand];
    }

    FigureLook(FigureKit kit, FigureRecipe recipe, Func<string, SKColor> colour)
    {
        this.kit = kit;
        this.colour = colour;
        bones = kit.Bones(recipe.Build);

        // A later skin replaces a slot whole; the base dresses whoever has no skins in shirt and trousers.
        var worn = new JsonElement?[kit.Slots.Length];
        foreach (var name in kit.Base.Concat(recipe.Skins))
            if (kit.Skin(name, recipe.Build) is { } skin)
                foreach (var slot in skin.EnumerateObject())
                    worn[Array.FindIndex(kit.Slots, s => slot.NameEquals(s.Name))] = slot.Value;
        slots = [.. worn.Select(slot => slot?.EnumerateObject().ToDictionary(key => key.Name, key => new Lazy<FigureDrawing>(() => Read(key.Value))) ?? [])];
    }

    /// <summary>The look as a map for later recolouring: red where hair is, green the outfit, blue the accessories, else black.</summary>
    public static FigureLook ColourMap(FigureKit kit, FigureRecipe recipe) => new(kit, recipe, token => token.Split('.')[0] switch
    {
        "hair" or "brow" => SKColors.Red,
        "outfit" => SKColors.Lime,
        "acc" => SKColors.Blue,
        _ => SKColors.Black,
    });

    public void Draw(SKCanvas canvas, FigurePose pose, in SKMatrix view)
    {
        foreach (var (drawing, place) in Placed(pose, view))
        {
            canvas.SetMatrix(place);
            drawing.Draw(canvas);
        }
    }

    /// <summary>The part of the canvas that drawing this moment may touch.</summary>
    public SKRect Bounds(FigurePose pose, in SKMatrix view) =>
        Placed(pose, view).Select(part => part.Place.MapRect(part.Drawing.Bounds)).DefaultIfEmpty().Aggregate(SKRect.Union);

    /// <summary>What one moment shows, from back to front.</summary>
    public IEnumerable<(FigureDrawing Drawing, SKMatrix Place)> Placed(FigurePose pose, SKMatrix view)
    {
        var matrices = pose.Matrices(bones, view);
        foreach (int index in kit.Orders[pose.Order])
        {
            var slot = kit.Slots[index];
            var key = slot.Part < 0 ? "main" : pose.Parts[slot.Part] ?? "main";
            if (slots[index].TryGetValue(key, out var drawing) && !drawing.Value.IsEmpty) yield return (drawing.Value, matrices[slot.Bone]);
        }
    }

    static Func<string, SKColor> Palette(FigureKit kit, Dictionary<string, SKColor> colours) => token => kit.Colours.Colour(token, colours);

    FigureDrawing Read(JsonElement shapes)
    {
        lock (paints) return new([.. shapes.EnumerateArray().Select(Shape)]);
    }

    /// <summary>A fill is [path, paint, opacity], a stroke has its width as fourth. Equal paints are made once.</summary>
    (SKPath, SKPaint) Shape(JsonElement shape)
    {
        float width = shape.GetArrayLength() > 3 ? shape[3].GetSingle() : 0;
        var key = (shape[1].GetRawText(), shape[2].GetSingle(), width);
        if (!paints.TryGetValue(key, out var paint)) paints[key] = paint = Paint(shape[1], key.Item2, width);
        var outline = kit.Outline(shape[0].GetInt32());
        return (width == 0 && shape[1].ValueKind == JsonValueKind.Object ? Within(outline, shape[1]) : outline, paint);
    }

    /// <summary>A glow that fades out ends at its circle: a blush need not be worked out for the whole face, which takes five times as long.</summary>
    static SKPath Within(SKPath outline, JsonElement fill)
    {
        if (!fill.TryGetProperty("rad", out var circle) || fill.GetProperty("s").EnumerateArray().Last() is var last && (last.GetArrayLength() < 3 || last[2].GetSingle() > 0)) return outline;
        using var builder = new SKPathBuilder();
        builder.AddCircle(circle[0].GetSingle(), circle[1].GetSingle(), circle[2].GetSingle());
        using var glow = builder.Detach();
        if (glow.Bounds.Contains(outline.Bounds) || outline.Op(glow, SKPathOp.Intersect) is not { } part) return outline;
        _ = part.Bounds;
        return part;
    }

    SKPaint Paint(JsonElement fill, float opacity, float width)
    {
        var paint = new SKPaint { IsAntialias = true };
        if (width > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = width;
            paint.StrokeCap = SKStrokeCap.Round;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        if (fill.ValueKind == JsonValueKind.String) paint.Color = colour(fill.GetString()!);
        else paint.Shader = Gradient(fill);
        paint.Color = paint.Color.WithAlpha((byte)MathF.Round(opacity * 255));
        return paint;
    }

    SKShader Gradient(JsonElement fill)
    {
        var stops = fill.GetProperty("s").EnumerateArray().ToArray();
        var places = stops.Select(s => s[0].GetSingle()).ToArray();
        var colours = stops.Select(s => colour(s[1].GetString()!).WithAlpha((byte)MathF.Round((s.GetArrayLength() > 2 ? s[2].GetSingle() : 1) * 255))).ToArray();
        return fill.TryGetProperty("lin", out var line)
            ? SKShader.CreateLinearGradient(new(line[0].GetSingle(), line[1].GetSingle()), new(line[2].GetSingle(), line[3].GetSingle()), colours, places, SKShaderTileMode.Clamp)
            : SKShader.CreateRadialGradient(new(fill.GetProperty("rad")[0].GetSingle(), fill.GetProperty("rad")[1].GetSingle()), fill.GetProperty("rad")[2].GetSingle(), colours, places, SKShaderTileMode.Clamp);
    }
}
