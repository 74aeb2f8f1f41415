/*
 * Walks two JSON trees side by side and collects their differences as text; equal trees give an
 * empty text. GetJsonDiff parses both texts and passes the roots to DiffTokens, which lets the
 * recursive Diff append to one StringBuilder. An absent place travels as a C# null, which is not
 * the same as a JSON null: that is an element with a kind of its own.
 */
using System.Text;
using System.Text.Json;

namespace Velmorin.SharedRules;

/// <summary>Says where two JSON texts differ, one line for each place: "/Resources/gold: 5 != 7".</summary>
public static class JsonUtils
{
    static readonly JsonSerializerOptions indented = new(RulesJson.Options) { WriteIndented = true };

    public static string GetJsonDiff(string json1, string json2)
    {
        // Elements read from their document, so both must stay open until the differences have
        // become a string.
        using var first = JsonDocument.Parse(json1);
        using var second = JsonDocument.Parse(json2);
        return DiffTokens(first.RootElement, second.RootElement, "");
    }

    /// <summary>Without a value the place is missing.</summary>
    public static string DiffTokens(JsonElement? t1, JsonElement? t2, string path)
    {
        var differences = new StringBuilder();
        Diff(t1, t2, path, differences);
        return differences.ToString();
    }

    static void Diff(JsonElement? t1, JsonElement? t2, string path, StringBuilder differences)
    {
        if (t1 is not { } first || t2 is not { } second)
        {
            if (t1.HasValue || t2.HasValue) differences.Append(CultureInfo.InvariantCulture, $"{path}: {Text(t1)} != {Text(t2)}\n");
        }
        else if (Kind(first) != Kind(second))
        {
            // Places of different kinds are not searched any deeper. 1 against 1.0 stops here with
            // "TYPE Integer != Float".
            differences.Append(CultureInfo.InvariantCulture, $"{path}: TYPE {Kind(first)} != {Kind(second)}\n");
        }
        else if (first.ValueKind == JsonValueKind.Object)
        {
            foreach (var member in first.EnumerateObject())
            {
                Diff(member.Value, Member(second, member.Name), $"{path}/{member.Name}", differences);
            }
            // Shared members were compared in the loop above, so only those that the first object
            // lacks remain, and no place is reported twice.
            foreach (var member in second.EnumerateObject().Where(member => Member(first, member.Name) is null))
            {
                Diff(null, member.Value, $"{path}/{member.Name}", differences);
            }
        }
        else if (first.ValueKind == JsonValueKind.Array)
        {
            // Items are matched by position, not by content: [1,2] against [0,1,2] gives three
            // lines, 1 != 0, 2 != 1 and MISSING != 2.
            for (var i = 0; i < Math.Max(first.GetArrayLength(), second.GetArrayLength()); i++)
            {
                Diff(Element(first, i), Element(second, i), $"{path}[{i}]", differences);
            }
        }
        else if (!JsonElement.DeepEquals(first, second))
        {
            differences.Append(CultureInfo.InvariantCulture, $"{path}: {Text(first)} != {Text(second)}\n");
        }
    }

    static JsonElement? Member(JsonElement parent, string name) => parent.TryGetProperty(name, out var member) ? member : null;

    static JsonElement? Element(JsonElement parent, int index) => index < parent.GetArrayLength() ? parent[index] : null;

    /// <summary>
    /// The spelling decides, not the value: 1e3 is a Float. True and false share one kind, so that
    /// a flipped flag is reported as a value and not as a TYPE difference.
    /// </summary>
    static string Kind(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => value.GetRawText().AsSpan().ContainsAny(".eE") ? "Float" : "Integer",
        JsonValueKind.True or JsonValueKind.False => "Boolean",
        var kind => kind.ToString(),
    };

    static string Text(JsonElement? value) => value switch
    {
        null => "MISSING",
        { ValueKind: JsonValueKind.String } text => text.GetString()!,
        { ValueKind: JsonValueKind.Object or JsonValueKind.Array } parent => JsonSerializer.Serialize(parent, indented),
        { } plain => plain.GetRawText(),
    };
}
