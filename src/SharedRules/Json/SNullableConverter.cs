/*
 * Reads and writes SerializableNullable wrappers as the bare value or null. The factory recognises
 * any closed form of the wrapper and creates the nested Converter for its value type by
 * reflection.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>For tools whose files know no wrappers: writes an optional value like a plain one, and an empty or absent one as null.</summary>
public sealed class SNullableConverter : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsGenericType && typeToConvert.GetGenericTypeDefinition() == typeof(SerializableNullable<>);

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert.GetGenericArguments()))!;

    sealed class Converter<T> : JsonConverter<SerializableNullable<T>> where T : struct
    {
        /// <summary>
        /// Otherwise the serialiser would answer a null token itself, with a null wrapper. This way
        /// Read gets it and returns an empty wrapper, so an absent one comes back as empty.
        /// </summary>
        public override bool HandleNull => true;

        public override SerializableNullable<T> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Null ? new() : new(JsonSerializer.Deserialize<T>(ref reader, options));

        public override void Write(Utf8JsonWriter writer, SerializableNullable<T>? value, JsonSerializerOptions options)
        {
            // The extension method also accepts a null wrapper, which the property couldn't.
            if (value.HasValue()) JsonSerializer.Serialize(writer, value.Value, options);
            else writer.WriteNullValue();
        }
    }
}
