/*
 * Small holders for two values that belong together, such as those read from the pair cells of the
 * Constants table. They keep what they are given; the text constructor of the string pair is the
 * one that parses.
 */
namespace Velmorin.SharedRules;

/// <summary>What something costs: a count of one resource.</summary>
public sealed class PriceConfig(string resourceType, ulong price)
{
    public string ResourceType = resourceType;
    public ulong Price = price;
}

public sealed class ConfigPairNumberAndNumber(ulong numberKey, ulong numberValue)
{
    public ulong NumberKey = numberKey;
    public ulong NumberValue = numberValue;
}

public sealed class ConfigPairNumberAndString(string stringValue, ulong numberValue)
{
    public string StringValue = stringValue;
    public ulong NumberValue = numberValue;
}

public sealed class ConfigPairStringAndString
{
    public string StringKey;
    public string StringValue;

    public ConfigPairStringAndString(string key, string value) => (StringKey, StringValue) = (key, value);

    /// <summary>Reads "key separator value"; what stands after a second separator is ignored.</summary>
    public ConfigPairStringAndString(string rawText, char separator)
    {
        // With ':' the text " a : b : c" gives the key "a" and the value "b". Either part may be
        // empty, but the separator must be there.
        var parts = rawText.Split(separator);
        if (parts.Length < 2) throw new FormatException($"\"{rawText}\" has no '{separator}' between a key and its value");
        (StringKey, StringValue) = (parts[0].Trim(), parts[1].Trim());
    }
}
