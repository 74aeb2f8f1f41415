namespace Velmorin.SharedRules;

/// <summary>For tools that list an enum's members or keep a value for each. The rules ask <see cref="Enum"/> itself.</summary>
public static class EnumUtils<T> where T : struct, Enum
{
    public static IReadOnlyList<string> GetAllNames() => Enum.GetNames<T>();

    public static IReadOnlyList<T> GetAllValues() => Enum.GetValues<T>();

    public static Dictionary<T, TValue?> CreateFullDictionaryWithDefault<TValue>() =>
        Enum.GetValues<T>().Distinct().ToDictionary(value => value, _ => default(TValue));

    public static Dictionary<T, TValue> CreateFullDictionaryWithNew<TValue>() where TValue : new() =>
        Enum.GetValues<T>().Distinct().ToDictionary(value => value, _ => new TValue());

    /// <summary>A member by its name or number. What is neither fails.</summary>
    public static T SafeParse(string? text, bool ignoreCase = true)
    {
        try
        {
            return Enum.Parse<T>(text!, ignoreCase);
        }
        catch (Exception fault)
        {
            throw new ArgumentException($"Cannot parse enum value: {text} e: {fault}");
        }
    }
}
