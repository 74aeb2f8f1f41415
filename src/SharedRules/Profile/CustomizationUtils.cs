namespace Velmorin.SharedRules;

public static class CustomizationUtils
{
    /// <summary>Every portrait that there is: the player may wear those of the characters who have joined.</summary>
    public static List<PlayerProfileImageData> GetIconsToPlayerProfile(VelmorinGameProfile profile, RulesHost rules) =>
    [
        .. rules.Config<Constants>(profile).default_player_profile_icons_names,
        .. rules.FellowModule.GetAllVisibleFellows(profile)
            .Select(fellow => new PlayerProfileImageData(fellow.Assets.PreviewSmall, profile.HasFellow(fellow.Id))),
        .. rules.FamilyModule.GetAllVisibleFamilyMembers(profile)
            .Select(member => new PlayerProfileImageData(member.Assets.PreviewSmall, profile.HasFamily(member.Id))),
    ];
}
