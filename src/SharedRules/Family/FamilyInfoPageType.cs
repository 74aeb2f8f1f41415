using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>The pages about a family member. Sheets name them.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<FamilyInfoPageType>))]
public enum FamilyInfoPageType
{
    Main = 0,
    Bio = 1,
    Hidden = 2,
    Locked = 3,
    Blessing = 4,
    Skills = 5,
    Bond = 6,
    Stella = 7,
    Skins = 8,
    Gift = 9,
    Date = 10,
}
