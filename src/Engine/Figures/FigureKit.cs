using System.Text.Json;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// The drawn parts of which every character is put together: bones, slots, skins, poses, expressions, animations.
/// Loaded once, never changed, used by all threads. Drawings are read when a figure first wears them.
/// </summary>
public sealed class FigureKit
{
    /// <summary>What a pose, an expression or an animation can exchange: the face, the hands, things in them, a visitor.</summary>
    internal static readonly string[] Parts = ["eyes", "brows", "mouth", "handN", "handF", "propN", "propF", "guest", "spark"];

    readonly JsonElement skins;
    readonly FigurePaths paths;
    readonly Dictionary<string, FigureRecipe> recipes = [];
    readonly Dictionary<string, FigureBone[]> bones = [];
    readonly Dictionary<string, FigureStance> stances = [];
    readonly Dictionary<string, FigureExpression> expressions = [];
    readonly Dictionary<string, FigureAnimation> animations = [];

    FigureKit(JsonElement root, FigurePaths paths)
    {
        this.paths = paths;
        skins = root.GetProperty("skins");
        Stage = Rect(root.GetProperty("stage"));
        Portrait = Rect(root.GetProperty("portrait"));
        Icon = Rect(root.GetProperty("icon"));
        Colours = new FigureTones(root);
        Base = [.. root.GetProperty("base").Strings()];

        foreach (var build in root.GetProperty("bones").EnumerateObject()) bones[build.Name] = FigureBone.ReadAll(build.Value);
        BoneNames = [.. bones.Values.First().Select(b => b.Name)];
        Slots = [.. root.GetProperty("slots").EnumerateArray().Select(ReadSlot)];
        Orders = DrawOrders(root.GetProperty("front"));

        foreach (var pose in root.GetProperty("poses").EnumerateObject())
            foreach (var build in pose.Value.EnumerateObject())
                stances[$"{pose.Name}@{build.Name}"] = FigureStance.Read(build.Value, this);
        foreach (var expression in root.GetProperty("expressions").EnumerateObject())
            expressions[expression.Name] = FigureExpression.Read(expression.Value, this);
        foreach (var animation in root.GetProperty("animations").EnumerateObject())
            animations[animation.Name] = FigureAnimation.Read(animation.Name, animation.Value, this);
    }

    /// <summary>The room a standing figure is drawn in, in the kit's own units, y down.</summary>
    public SKRect Stage { get; }

    /// <summary>The stage with room for tall hats and raised arms. Below, people end where the stage does.</summary>
    public SKRect Reach => new(Stage.Left - 240, Stage.Top - 180, Stage.Right + 240, Stage.Bottom);

    /// <summary>The part of the stage that a portrait shows.</summary>
    public SKRect Portrait { get; }

    /// <summary>The part of the stage that a small round icon shows.</summary>
    public SKRect Icon { get; }

    /// <summary>The ids of everybody who can be drawn.</summary>
    public IEnumerable<string> Ids => recipes.Keys;

    /// <summary>The names of all expressions.</summary>
    public IEnumerable<string> Expressions => expressions.Keys;

    /// <summary>The names of all animations.</summary>
    public IEnumerable<string> Animations => animations.Keys.Where(name => !name.Contains('@'));

    internal string[] BoneNames { get; }
    internal FigureSlot[] Slots { get; }
    internal string[] Base { get; }
    internal FigureTones Colours { get; }

    /// <summary>Slots in drawing order: as listed, near arm in front, far arm, near then far, far then near.</summary>
    internal int[][] Orders { get; }

    /// <summary>Reads the kit and everybody's recipes from the folder of the game's figures.</summary>
    public static FigureKit Load(string folder)
    {
        var kit = new FigureKit(Json("kit.json"), new FigurePaths(Path.Combine(folder, "paths.txt")));
        foreach (var file in (string[])["characters.json", "ambassadors.json", "other-players.json"])
            foreach (var recipe in Json(file).EnumerateArray().Select(FigureRecipe.Read))
                kit.recipes.Add(recipe.Id, recipe);
        return kit;

        // The root keeps the whole document alive; skins are read from it when somebody wears them.
        JsonElement Json(string file)
        {
            var path = Path.Combine(folder, file);
            try
            {
                return JsonDocument.Parse(File.ReadAllBytes(path)).RootElement;
            }
            catch (JsonException error)
            {
                throw new InvalidDataException($"'{path}' is damaged: {error.Message}", error);
            }
        }
    }

    /// <summary>
    /// The figure that a source names, or null: "tamsin", "tamsin/festive" (an outfit of her wardrobe),
    /// "heroine with hair/bob, acc/scarf" (other skins on top) or "heroine with nothing" (no accessories).
    /// </summary>
    /// <param name="name">The name that the figure shall bear; without one, its source.</param>
    public FigureData? Find(string source, string? name = null)
    {
        var (who, with) = Cut(source, " with ");
        var (id, outfit) = Cut(who, "/");
        if (!recipes.TryGetValue(id, out var recipe)) return null;
        if (outfit is not null)
        {
            if (!recipe.Outfits.TryGetValue(outfit, out var worn)) return null;
            recipe = recipe.Wearing(worn);
        }
        if (with is not null) recipe = recipe.WithSkins(with.Split(',', StringSplitOptions.TrimEntries));
        return new FigureData(this, name ?? source, recipe);

        static (string, string?) Cut(string text, string mark)
        {
            int at = text.IndexOf(mark, StringComparison.Ordinal);
            return at < 0 ? (text.Trim(), null) : (text[..at].Trim(), text[(at + mark.Length)..].Trim());
        }
    }

    /// <summary>Whether there is a skin of this name for at least one build.</summary>
    public bool HasSkin(string name) => skins.TryGetProperty(name, out _) || skins.TryGetProperty($"{name}@slim", out _);

    internal JsonElement? Skin(string name, string build) =>
        skins.TryGetProperty(name, out var skin) || skins.TryGetProperty($"{name}@{build}", out skin) ? skin : null;

    internal SKPath Outline(int index) => paths[index];
    internal FigureBone[] Bones(string build) => bones[build];
    internal FigureStance Stance(string pose, string build) => stances[$"{pose}@{build}"];
    internal FigureExpression? Expression(string name) => expressions.GetValueOrDefault(name);

    internal FigureAnimation? Animation(string name, string build) =>
        animations.GetValueOrDefault($"{name}@{build}") ?? animations.GetValueOrDefault(name);

    internal int Bone(string name) => Array.IndexOf(BoneNames, name) is >= 0 and var i ? i : throw new InvalidDataException($"Figure kit: no bone {name}");
    internal static int Part(string name) => Array.IndexOf(Parts, name);

    FigureSlot ReadSlot(JsonElement slot)
    {
        var name = slot.GetProperty("name").GetString()!;
        // A hand and its outline change together; a thing in the hand has pieces behind and before the fingers; and what the hand
        // has taken up has left its place.
        var part = slot.TryGetProperty("part", out var follows) ? follows.GetString()!
            : name.StartsWith("armN_h") ? "handN" : name.StartsWith("armF_h") ? "handF" : name.Replace("_top", "");
        return new FigureSlot(name, Bone(slot.GetProperty("bone").GetString()!), Part(part));
    }

    int[][] DrawOrders(JsonElement front)
    {
        var listed = Enumerable.Range(0, Slots.Length).ToArray();
        return [listed, Forward(listed, "armN"), Forward(listed, "armF"),
            Forward(Forward(listed, "armN"), "armF"), Forward(Forward(listed, "armF"), "armN")];

        int[] Forward(int[] order, string arm)
        {
            var ahead = front.GetProperty(arm).Strings().Select(name => Array.FindIndex(Slots, s => s.Name == name)).ToArray();
            return [.. order.Except(ahead), .. ahead];
        }
    }

    static SKRect Rect(JsonElement box) =>
        SKRect.Create(box[0].GetSingle(), box[1].GetSingle(), box[2].GetSingle(), box[3].GetSingle());
}

/// <summary>A place in the drawing order that follows a bone; <c>Part</c> says what exchanges its picture, or is -1.</summary>
internal sealed record FigureSlot(string Name, int Bone, int Part);

internal static class FigureJson
{
    public static IEnumerable<string> Strings(this JsonElement list) => list.EnumerateArray().Select(e => e.GetString()!);

    public static float Number(this JsonElement from, string name, float otherwise) =>
        from.TryGetProperty(name, out var value) ? value.GetSingle() : otherwise;
}
