using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Velmorin.SharedRules;

/// <summary>
/// How profiles, commands and server records are written: public fields and properties under their own names,
/// nulls included, enumerations as numbers, no blanks. Unknown keys are ignored; a missing key keeps what the
/// constructor set, and so does a null for what can't be null, as a server may store an empty collection.
/// </summary>
public static class RulesJson
{
    public static readonly JsonSerializerOptions Options = MakeOptions();

    static readonly JsonSerializerOptions inLines = new(Options) { WriteIndented = true };

    public static string Write<T>(T value, bool indented = false) =>
        JsonSerializer.Serialize(value, value?.GetType() ?? typeof(T), indented ? inLines : Options);

    /// <summary>In place of what the buffer held: for what is written so often, or is so long, that each text would be a burden.</summary>
    public static void Write<T>(T value, ArrayBufferWriter<byte> buffer)
    {
        buffer.ResetWrittenCount();
        using var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions { Encoder = Options.Encoder, SkipValidation = true });
        JsonSerializer.Serialize(writer, value, Options);
    }

    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options);

    /// <summary>For records in sheet cells: an empty cell is a new record.</summary>
    public static T ReadOrNew<T>(string? json) where T : new() =>
        string.IsNullOrEmpty(json) ? new T() : Read<T>(json) ?? new T();

    public static object? Read(string json, Type type) => JsonSerializer.Deserialize(json, type, Options);

    /// <summary>A copy that shares nothing with the original, for previews that must not touch the profile.</summary>
    public static T Copy<T>(T value) where T : notnull => (T)Read(Write(value), value.GetType())!;

    static JsonSerializerOptions MakeOptions()
    {
        var options = new JsonSerializerOptions
        {
            IncludeFields = true,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutComputedProperties, KeepOnNull } },
        };
        options.MakeReadOnly();
        options = new(options) { Converters = { new AmbassadorJson(options) } };
        options.MakeReadOnly();
        return options;
    }

    /// <summary>What can't be set, neither directly nor by the constructor, is computed and not stored.</summary>
    static void LeaveOutComputedProperties(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var property = type.Properties[i];
            if (property.Set is null && property.AssociatedParameter is null) type.Properties.RemoveAt(i);
        }
    }

    static void KeepOnNull(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        foreach (var property in type.Properties)
        {
            if (property is { IsSetNullable: false, PropertyType.IsValueType: false, Set: { } set })
            {
                property.Set = (record, value) =>
                {
                    if (value is not null) set(record, value);
                };
            }
        }
    }
}
