namespace Velmorin.SharedRules;

/// <summary>Resources that grow by themselves: one more after each interval, up to a limit.</summary>
public static class ResourcesRestoreCalculator
{
    public static ulong GetResourceRestoreLimit(VelmorinGameProfile profile, ResourceConfigData definition,
        ProfileConfigsProvider profileLevels) => definition.id switch
        {
            ResourcesUtils.RoamingEnergy => profileLevels.profileLevels[profile.Profile.PlayerRank].roaming_stamina_limit,
            ResourcesUtils.DateEnergy => profileLevels.profileLevels[profile.Profile.PlayerRank].dp_limit,
            _ => definition.restore_limit,
        };

    /// <summary>Seconds until the next one; 0 or less when it is due. What never grew is due since long ago.</summary>
    public static double GetTimeToRestore(VelmorinGameProfile profile, DateTime utcNow, ResourceConfigData definition) =>
        definition.restore_time - (utcNow - profile.GetResourceRestoredTime(definition.id).ToDateTimeISOFormat()).TotalSeconds;

    public static bool HasResourcesToRestore(VelmorinGameProfile profile, ResourcesProvider resources, DateTime utcNow,
        ProfileConfigsProvider profileLevels) => GetResourcesToRestore(profile, utcNow, resources, profileLevels).Count > 0;

    /// <summary>What is due: resource id to amount.</summary>
    public static Dictionary<string, ulong> GetResourcesToRestore(VelmorinGameProfile profile, DateTime utcNow,
        ResourcesProvider resources, ProfileConfigsProvider profileLevels)
    {
        var due = new Dictionary<string, ulong>();
        foreach (var definition in resources.ResourcesToRestore(profile))
        {
            var owned = profile.Resources.Resources.GetValueOrDefault(definition.id);
            var limit = GetResourceRestoreLimit(profile, definition, profileLevels);
            var time = GetTimeToRestore(profile, utcNow, definition);
            if (owned < limit && time <= 0) due.Add(definition.id, Math.Min((ulong)(-time / definition.restore_time) + 1, limit - owned));
        }
        return due;
    }
}
