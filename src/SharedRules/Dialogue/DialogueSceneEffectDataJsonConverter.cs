/*
 * Buffers the whole effect first, so its "Type" may stand anywhere among the members, then reads
 * it again as the class found for that type.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>Reads an effect as the class that its member "Type" names.</summary>
public sealed class DialogueSceneEffectDataJsonConverter : JsonConverter<DialogueSceneEffectData>
{
    /// <summary>
    /// Without this the serializer would turn a null into a null effect by itself; now it reaches
    /// Read, which rejects it.
    /// </summary>
    public override bool HandleNull => true;

    public override DialogueSceneEffectData Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        using var json = JsonDocument.ParseValue(ref reader);
        var effect = json.RootElement;
        if (effect.ValueKind != JsonValueKind.Object || !effect.TryGetProperty(nameof(DialogueSceneEffectData.Type), out var type))
        {
            throw new JsonException("An effect has no \"Type\".");
        }

        var record = DialogueSceneEffectData.GetEffectDataType(EnumParser<DialogueSceneEffectType>.Convert(type.ToString()));
        return (DialogueSceneEffectData)effect.Deserialize(record, options)!;
    }

    /// <summary>
    /// Serializing by the runtime type writes the kind's own fields and doesn't lead back into this
    /// converter, which handles just the base class.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, DialogueSceneEffectData value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, value.GetType(), options);
}
