/*
 * Stores vectors and quaternions as JSON objects with one number for each axis. Every sealed
 * converter gives the base its axis letters, a function that takes the value apart and one that
 * builds it again. The base pairs letters and numbers by position only, so all three must keep the
 * same order.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

public sealed class JsonVector2Converter() : JsonVectorConverter<Vector2>("XY",
    value => [value.X, value.Y], parts => new(parts[0], parts[1]));

public sealed class JsonVector3Converter() : JsonVectorConverter<Vector3>("XYZ",
    value => [value.X, value.Y, value.Z], parts => new(parts[0], parts[1], parts[2]));

public sealed class JsonVector4Converter() : JsonVectorConverter<Vector4>("XYZW",
    value => [value.X, value.Y, value.Z, value.W], parts => new(parts[0], parts[1], parts[2], parts[3]));

public sealed class JsonQuaternionConverter() : JsonVectorConverter<Quaternion>("XYZW",
    value => [value.X, value.Y, value.Z, value.W], parts => new(parts[0], parts[1], parts[2], parts[3]));

/// <summary>
/// {"X":1.0,"Y":0.5}; reads the keys in any letter case. Scenes write only flat places; the larger forms are for tools that
/// place things in space.
/// </summary>
public abstract class JsonVectorConverter<T>(string axes, Func<T, float[]> take, Func<float[], T> make) : JsonConverter<T>
{
    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (var (axis, part) in axes.Zip(take(value)))
        {
            var number = part.ToString("R", CultureInfo.InvariantCulture);
            writer.WritePropertyName(axis.ToString());
            // "R" writes 1 as "1", which becomes "1.0" and so stays recognisable as a fraction;
            // "0.5" and "1E+10" pass unchanged. NaN and the infinities have no JSON form, and the
            // writer throws on them.
            writer.WriteRawValue(number.AsSpan().ContainsAny(".E") ? number : number + ".0");
        }
        writer.WriteEndObject();
    }

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        using var json = JsonDocument.ParseValue(ref reader);
        // Axes that the object doesn't name stay 0, so {"x":2} is read as (2, 0).
        var parts = new float[axes.Length];
        foreach (var member in json.RootElement.EnumerateObject())
        {
            // IndexOf looks for a piece of text, so without the length check a key "XY" or an
            // empty key would count as axis 0.
            if (member.Name.Length == 1 && axes.IndexOf(member.Name, StringComparison.OrdinalIgnoreCase) is >= 0 and var axis)
            {
                parts[axis] = member.Value.GetSingle();
            }
        }
        return make(parts);
    }
}
