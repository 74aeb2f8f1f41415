using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Velmorin.Client.Shell;

/// <summary>
/// Reads and writes objects that name their class: <c>{"$type":"TutorialActionDelay","Seconds":2}</c>. Only classes that derive
/// from the given ones can be named; anything else fails. Add it to the converters of a <see cref="JsonSerializerOptions"/>.
/// </summary>
public sealed class RestrictedTypesBinder : JsonConverterFactory
{
    const string TypeMember = "$type";

    readonly Type[] baseTypes;
    readonly Dictionary<string, Type> nameToType = [];

    /// <param name="baseTypes">Abstract classes. Those that derive from them are looked for in the same program part.</param>
    public RestrictedTypesBinder(params Type[] baseTypes)
    {
        this.baseTypes = baseTypes;
        foreach (var type in baseTypes.Select(type => type.Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()))
            if (!type.IsAbstract && baseTypes.Any(known => known.IsAssignableFrom(type))) nameToType[type.Name] = type;
    }

    /// <summary>Ignores an assembly name, which may follow after a comma.</summary>
    public Type? BindToType(string name) => nameToType.GetValueOrDefault(name.Split(',')[0]);

    public override bool CanConvert(Type typeToConvert) => baseTypes.Contains(typeToConvert);

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert), this)!;

    sealed class Converter<T>(RestrictedTypesBinder binder) : JsonConverter<T> where T : class
    {
        public override T? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            var content = JsonElement.ParseValue(ref reader);
            var name = content.TryGetProperty(TypeMember, out var member) ? member.GetString() ?? "" : "";
            var type = binder.BindToType(name) ?? throw new JsonException($"\"{name}\" names no {typeof(T).Name}.");
            return typeof(T).IsAssignableFrom(type) ? (T?)content.Deserialize(type, options) : throw new JsonException($"{name} is no {typeof(T).Name}.");
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            var content = JsonSerializer.SerializeToNode(value, value.GetType(), options)!.AsObject();
            content.Insert(0, TypeMember, JsonValue.Create(value.GetType().Name));
            content.WriteTo(writer, options);
        }
    }
}
