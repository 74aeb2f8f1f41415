namespace Velmorin.SharedRules;

/// <summary>For whoever writes or checks the sheet of skills: which stats those of each category can raise.</summary>
public static class BuffTypeRegistry
{
    public static bool TryGetEnumType(BuffCategory category, [NotNullWhen(true)] out Type? type)
    {
        type = category switch
        {
            BuffCategory.Fellow => typeof(FellowBuffType),
            BuffCategory.Family => typeof(FamilyBuffType),
            BuffCategory.Building => typeof(BuildingBuffType),
            BuffCategory.Embassy => typeof(EmbassyBuffType),
            BuffCategory.Artifact => typeof(ArtifactBuffType),
            _ => null,
        };
        return type is not null;
    }

    /// <summary>In the order in which they are declared.</summary>
    public static IReadOnlyList<string> GetNamesFor(BuffCategory category) =>
        TryGetEnumType(category, out var type) ? Enum.GetNames(type) : [];

    /// <summary>The name when it is one of these, else the first of them.</summary>
    public static string ValidateOrDefault(string current, IReadOnlyList<string>? names) =>
        names is not { Count: > 0 } ? "" : names.Contains(current) ? current : names[0];
}
