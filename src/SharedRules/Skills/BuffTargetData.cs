/*
 * Parses the text form of a skill's target into category, filter and target, writes it back as
 * text, and picks the localization text that names the target. The public text constructor splits
 * at the colons and hands the pieces to the private one, which converts them and fills in what is
 * absent. The fields don't change afterwards.
 */
namespace Velmorin.SharedRules;

public enum BuffCategory
{
    None = 0,
    Fellow = 1,
    Family = 2,
    Building = 3,
    Embassy = 4,
    Artifact = 5,
    Resource = 6,
}

public enum BuffFilter
{
    None = 0,
    All = 1,
    Self = 2,
    Type = 3,
    Id = 4,
    Set = 5,
    Rarity = 6,
    Gender = 7,
    Blessed = 8,
}

/// <summary>Whom a skill reaches, written "Category:Filter:Target": "Fellow:Rarity:SR/SSR". "Fellow" alone is all fellows.</summary>
public sealed class BuffTargetData(BuffCategory category, BuffFilter filter, string target)
{
    public readonly BuffCategory Category = category;
    public readonly BuffFilter Filter = filter;
    public readonly string Target = target;

    /// <summary>
    /// It makes three pieces at most, so further colons stay in the target: "Fellow:Id:a:b" has the
    /// target "a:b".
    /// </summary>
    public BuffTargetData(string text) : this(text.Split(':', 3))
    {
    }

    /// <summary>
    /// An absent filter means All, and an absent target is empty.
    /// </summary>
    BuffTargetData(string[] parts) : this(
        EnumParser<BuffCategory>.Convert(parts[0], BuffCategory.None),
        parts.Length > 1 ? EnumParser<BuffFilter>.Convert(parts[1], BuffFilter.None) : BuffFilter.All,
        parts.Length > 2 ? parts[2] : "")
    {
    }

    /// <summary>
    /// Writes all three parts even if the text had fewer: "Fellow" comes back as "Fellow:All:".
    /// </summary>
    public override string ToString() => $"{Category}:{Filter}:{Target}";

    /// <summary>The text that names the target; empty when there is nothing to name.</summary>
    public string GetTargetLocalizationKey() => Filter switch
    {
        BuffFilter.Type or BuffFilter.Set or BuffFilter.Rarity or BuffFilter.Gender => $"#{Filter}_{Target}".ToLowerInvariant(),
        BuffFilter.Id => Category switch
        {
            BuffCategory.Fellow => FellowModule.GetFellowLocalization(Target, FellowLocalization.Name),
            BuffCategory.Family => FamilyModule.GetFamilyLocalization(Target, FamilyLocalization.Name),
            BuffCategory.Building => VillageBuildingConfigData.GetLocalizationNameKey(Target),
            _ => $"#{Category}_id_{Target}".ToLowerInvariant(),
        },
        _ => "",
    };
}
