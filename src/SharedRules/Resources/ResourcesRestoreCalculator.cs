namespace Velmorin.SharedRules.Resources;

/// <summary>Resources that grow by themselves.</summary>
public static class ResourcesRestoreCalculator
{
    public static ulong GetResourceRestoreLimit(VelmorinGameProfile profile, ResourceConfigData definition,
        ProfileConfigsProvider profileLevels) => definition.id switch
        {
            "roaming_energy" => profileLevels.profileLevels[profile.Profile.PlayerRank].roaming_stamina_limit,
            "date_energy" => profileLevels.profileLevels[profile.Profile.PlayerRank].dp_limit,
            _ => definition.restore_limit,
        };
}
