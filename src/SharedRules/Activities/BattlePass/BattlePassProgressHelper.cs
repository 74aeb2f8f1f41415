namespace Velmorin.SharedRules;

/// <summary>The number that climbs a pass: the size of a collection, or whatever stands at a path of the profile.</summary>
public static class BattlePassProgressHelper
{
    public const string FamilyMembersCount = "FamilyMembersCount", FellowMembersCount = "FellowMembersCount";

    public static ulong GetBattlePassProgressValue(VelmorinGameProfile profile, string valueName) => valueName switch
    {
        FamilyMembersCount => (ulong)(profile.Family?.Collection?.Count ?? 0),
        FellowMembersCount => (ulong)(profile.Fellows?.Collection?.Count ?? 0),
        _ => Convert.ToUInt64(ObjectPath.Get(profile, valueName, ignoreCase: true), CultureInfo.InvariantCulture),
    };

    /// <summary>What can't be set stays as it is.</summary>
    public static void TrySetValue(VelmorinGameProfile profile, string valueName, object newValue)
    {
        if (valueName is not (FamilyMembersCount or FellowMembersCount)) ObjectPath.TrySet(profile, valueName, newValue, out _, ignoreCase: true);
    }
}
