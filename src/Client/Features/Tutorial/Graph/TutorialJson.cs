using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Velmorin.Client.Features;

/// <summary>The JSON of a node's cells: objects name their class in "$type", enums are names or numbers, and a null counts as left out.</summary>
static class TutorialJson
{
    static readonly Type[] writtenInSmallLetters = [typeof(ScreenRect01), typeof(Padding), typeof(CircleParams), typeof(RoundedRectParams)];

    static readonly JsonSerializerOptions options = new(RulesJson.Options)
    {
        PropertyNameCaseInsensitive = true,
        TypeInfoResolver = RulesJson.Options.TypeInfoResolver!.WithAddedModifier(UseSmallLetters),
        Converters = { new RestrictedTypesBinder(typeof(TutorialAction), typeof(TutorialNodeCondition)), new JsonStringEnumConverter(), new XY() },
    };

    public static T Read<T>(string? json) where T : new() =>
        string.IsNullOrWhiteSpace(json) ? new() : Without(JsonNode.Parse(json), member => member.Value is null).Deserialize<T>(options) ?? new();

    public static string Write<T>(T value, bool pretty, bool withTypes) =>
        RulesJson.Write(Without(JsonSerializer.SerializeToNode(value, options), member => member.Value is null || (!withTypes && member.Key == "$type")), pretty);

    static JsonNode? Without(JsonNode? json, Func<KeyValuePair<string, JsonNode?>, bool> isLeftOut)
    {
        if (json is JsonArray items)
            foreach (var item in items) Without(item, isLeftOut);
        if (json is not JsonObject members) return json;
        foreach (var member in members.ToArray())
        {
            if (isLeftOut(member)) members.Remove(member.Key);
            else Without(member.Value, isLeftOut);
        }
        return json;
    }

    static void UseSmallLetters(JsonTypeInfo type)
    {
        if (!writtenInSmallLetters.Contains(type.Type)) return;
        foreach (var property in type.Properties) property.Name = JsonNamingPolicy.CamelCase.ConvertName(property.Name);
    }

    sealed class XY() : JsonVectorConverter<Vector2>("xy", value => [value.X, value.Y], parts => new(parts[0], parts[1]));
}
