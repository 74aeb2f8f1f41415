/*
 * Stores DSEPresetName values as JSON strings. The two sealed converters only supply the
 * constructor call for their type, while the generic base does the reading and writing. On
 * reading, it reduces whatever token it meets to one text and hands that to make.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

public sealed class TransitionPresetNameConverter() : DSEPresetNameConverter<TransitionPresetName>(text => new(text));

public sealed class FadePresetNameConverter() : DSEPresetNameConverter<FadePresetName>(text => new(text));

/// <summary>Writes a preset as its bare name. Reads also the object {"Value": name}, in which older tables keep it.</summary>
public abstract class DSEPresetNameConverter<T>(Func<string, T> make) : JsonConverter<T> where T : DSEPresetName
{
    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.Value);

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        using var json = JsonDocument.ParseValue(ref reader);
        var value = json.RootElement;
        // Other tokens become names too: true gives "True", 12 gives "12", and an object without a
        // usable name gives its own JSON text.
        return make(value.ValueKind switch
        {
            JsonValueKind.String => value.GetString()!,
            JsonValueKind.Object => NameInside(value) ?? JsonSerializer.Serialize(value, RulesJson.Options),
            JsonValueKind.True => bool.TrueString,
            JsonValueKind.False => bool.FalseString,
            _ => value.GetRawText(),
        });
    }

    /// <summary>
    /// Takes the first member called Value, in any letter case, that holds a string.
    /// {"value":"Fade"} gives "Fade"; {"Value":5} gives null, and Read then falls back to the whole
    /// object.
    /// </summary>
    static string? NameInside(JsonElement preset) => preset.EnumerateObject()
        .Where(member => member.Name.Equals(nameof(DSEPresetName.Value), StringComparison.OrdinalIgnoreCase) &&
            member.Value.ValueKind == JsonValueKind.String)
        .Select(member => member.Value.GetString())
        .FirstOrDefault();
}
