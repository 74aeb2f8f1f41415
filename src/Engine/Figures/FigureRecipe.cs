using System.Text.Json;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Which skins and colours make one person, as the lists of characters have it.</summary>
internal sealed record FigureRecipe
{
    public required string Id { get; init; }
    public required string Build { get; init; }
    public required string Pose { get; init; }
    public required string RestMouth { get; init; }
    public required int Age { get; init; }
    public required IReadOnlyList<string> Skins { get; init; }
    public required IReadOnlyDictionary<string, SKColor> Colours { get; init; }

    /// <summary>The things this person holds: part, then name ("propF", "bouquet").</summary>
    public required IReadOnlyDictionary<string, string> Hold { get; init; }

    /// <summary>The wardrobe by kind: "everyday", "festive", "work", "travel", "winter", "evening".</summary>
    public required IReadOnlyDictionary<string, FigureOutfit> Outfits { get; init; }

    public static FigureRecipe Read(JsonElement json) => new()
    {
        Id = json.GetProperty("id").GetString()!,
        Build = json.GetProperty("build").GetString()!,
        Pose = json.GetProperty("pose").GetString()!,
        RestMouth = json.GetProperty("restMouth").GetString()!,
        Age = json.GetProperty("age").GetInt32(),
        Skins = [.. json.GetProperty("skins").Strings()],
        Colours = FigureTones.ReadColours(json.GetProperty("colours")),
        Hold = json.TryGetProperty("hold", out var hold)
            ? hold.EnumerateObject().ToDictionary(h => h.Name, h => h.Value.GetString()!) : [],
        Outfits = json.TryGetProperty("wardrobe", out var wardrobe)
            ? wardrobe.GetProperty("outfits").EnumerateArray().ToDictionary(o => o.GetProperty("kind").GetString()!, FigureOutfit.Read) : [],
    };

    /// <summary>The same person in an outfit of the wardrobe, with its hair and accessories.</summary>
    public FigureRecipe Wearing(FigureOutfit outfit) =>
        WithSkins([outfit.Skin, outfit.Hair, .. outfit.Accessories]) with { Colours = Dyed(outfit) };

    /// <summary>
    /// The same person with other skins. Each replaces the one of its kind ("hair/bob" the hair); accessories are worn only
    /// when they are in the list, but a beard stays. An outfit of the wardrobe brings its own colours.
    /// </summary>
    public FigureRecipe WithSkins(IReadOnlyCollection<string> names)
    {
        var kinds = names.Select(Kind).ToHashSet();
        var kept = Skins.Where(skin => Kind(skin) == "acc" ? beards.Contains(skin) && !names.Any(beards.Contains) : !kinds.Contains(Kind(skin)));
        var worn = Outfits.Values.FirstOrDefault(outfit => names.Contains(outfit.Skin));
        // A seat hides the legs of any outfit, so it comes last; who sits has the arms on the table.
        string[] skins = [.. kept.Concat(names).OrderBy(skin => Kind(skin) == "seat")];
        var sits = skins is [.., var last] && Kind(last) == "seat";
        return this with { Skins = skins, Pose = sits ? "table" : Pose, Colours = worn is null ? Colours : Dyed(worn) };

        static string Kind(string skin) => skin.Split('/')[0];
    }

    static readonly string[] beards = ["acc/beard", "acc/longbeard", "acc/moustache", "acc/goatee", "acc/stubble"];

    Dictionary<string, SKColor> Dyed(FigureOutfit outfit)
    {
        var colours = new Dictionary<string, SKColor>(Colours);
        foreach (var (channel, colour) in outfit.Colours) colours[channel] = colour;
        return colours;
    }
}

/// <summary>One outfit of a wardrobe.</summary>
internal sealed record FigureOutfit(string Skin, string Hair, string[] Accessories, IReadOnlyDictionary<string, SKColor> Colours)
{
    public static FigureOutfit Read(JsonElement json) => new(
        json.GetProperty("skin").GetString()!,
        json.GetProperty("hair").GetString()!,
        [.. json.GetProperty("accessories").Strings()],
        FigureTones.ReadColours(json.GetProperty("colours")));
}
