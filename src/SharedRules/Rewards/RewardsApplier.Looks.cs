/*
 * Finds the picture and the rarity with which a reward is shown, reading config and leaving the
 * profile as it is. GetRewardIcon and GetRarity both switch on the reward's Kind and pass people
 * on to the small public lookups, which screens can also call with a bare id. Those go through
 * FindFellow or FindFamily and OrLog, which logs a miss and lets null through. Nothing here throws
 * on purpose for an id that config lacks: the caller gets a fallback, which differs by type, and
 * the log tells why.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>How the screens show a reward.</summary>
public sealed partial class RewardsApplier
{
    /// <summary>The address of the picture, or null when the reward has none.</summary>
    public string? GetRewardIcon(VelmorinGameProfile profile, RewardBase reward)
    {
        var id = reward.RewardId;
        // Kind has folded plural spellings and letter case, so "Artifacts" reaches the Artifact
        // case.
        switch (reward.Kind)
        {
            case RewardType.Resource:
                if (rules.ResourcesProvider.TryGetResource(profile, id, out var resource)) return resource.icon;
                LogUtil.LogError(this, NoResource(id));
                // An unknown resource gives an empty text, unlike the null of most other misses,
                // so a caller that tests for null alone won't notice it.
                return "";
            // A buff is shown with the picture of the fellow who receives it.
            case RewardType.Fellow or RewardType.FellowBuff:
                return GetFellowIcon(profile, id);
            case RewardType.Family or RewardType.FamilyBuffIntimacy or RewardType.FamilyBuffBlessing:
                return GetFamilyIcon(profile, id);
            case RewardType.Artifact:
                var artifacts = rules.Config<ArtifactsConfigProvider>(profile).artifacts;
                if (artifacts.TryGetValue(id, out var artifact)) return artifact.Image;
                LogUtil.LogError(this, $"[RewardsApplier] ArtifactConfigData with ID {id} not found in config.");
                // An unknown artifact borrows the picture of the first one in the config; null
                // remains only when that has no picture or there are no artifacts.
                return artifacts.Values.FirstOrDefault()?.Image;
            case RewardType.InteractiveSceneAction:
                // The pattern matches only a non-null triple; a malformed id was logged by the
                // split and ends as null.
                return SplitSceneAction(id) is var (sceneId, poseId, actionId)
                    ? InteractiveSceneDataProvider.GetActionIcon(sceneId, poseId, actionId)
                    : null;
            case RewardType.CustomizationItem:
                return SplitCustomizationItem(id) is var (characterId, slotId, itemId)
                    ? GetCustomizationIcon(profile, characterId, slotId, itemId)
                    : null;
            // Skins of fellows and family members end here too, as do unknown types, and nothing
            // is logged.
            default:
                return null;
        }
    }

    /// <summary>What can't be found is as common as can be.</summary>
    public FellowRarity GetRarity(VelmorinGameProfile profile, RewardBase reward)
    {
        var id = reward.RewardId;
        switch (reward.Kind)
        {
            case RewardType.Resource:
                // Both a missing resource and a null rarity would fall through to Unknown, which
                // logs and answers N.
                return rules.ResourcesProvider.GetResource(profile, id)?.rarity ?? Unknown(NoResource(id));
            case RewardType.Fellow or RewardType.FellowBuff:
                return GetFellowRarity(profile, id);
            case RewardType.Family or RewardType.FamilyBuffIntimacy or RewardType.FamilyBuffBlessing:
                return GetFamilyRarity(profile, id);
            case RewardType.FellowSkin:
                return SkinRarity("fellow", rules.Config<FellowSkinsDataProvider>(profile).GetSkin);
            case RewardType.FamilySkin:
                return SkinRarity("family", rules.Config<FamilySkinsDataProvider>(profile).GetSkin);
            case RewardType.Artifact:
                return rules.Config<ArtifactsConfigProvider>(profile).artifacts.GetValueOrDefault(id)?.Rarity
                    ?? Unknown($"ArtifactConfigData with ID {id} not found in config.");
            // These have a fixed rarity, so the id is neither split nor looked up.
            case RewardType.CustomizationItem or RewardType.InteractiveSceneAction:
                return FellowRarity.R;
            // Showing an unknown type is logged and survives with N, whereas granting it in
            // ApplyRewards throws.
            default:
                return Unknown($"Unknown reward type: {reward.RewardType}.");
        }

        // Both kinds of skin share this, with the lookup passed in. The split stops at the first
        // "_": "a_red_2" asks for skin "red_2" of character "a".
        FellowRarity SkinRarity(string kind, Func<string, string, CharacterSkinData?> getSkin) =>
            id.Split('_', 2) is not [var characterId, var skinId]
                ? Unknown($"Invalid {kind} skin id {id}, format is characterId_skinId")
                : getSkin(characterId, skinId)?.Grade.ToFellowRarity()
                    ?? Unknown($"Couldn't find skin {skinId} for character {characterId}!");

        // Returns a rarity so that it can stand on the right of "??" and log only when the lookup
        // failed.
        FellowRarity Unknown(string message)
        {
            LogUtil.LogError(this, message, memberName: nameof(GetRarity));
            return FellowRarity.N;
        }
    }

    public string? GetFellowIcon(VelmorinGameProfile profile, string id) => FindFellow(profile, id)?.Assets.PreviewSmall;

    public string? GetFamilyIcon(VelmorinGameProfile profile, string id) => FindFamily(profile, id)?.Assets.PreviewSmall;

    /// <summary>
    /// The rarity is the base one from config, so it doesn't depend on whether the player owns the
    /// fellow.
    /// </summary>
    public FellowRarity GetFellowRarity(VelmorinGameProfile profile, string id) =>
        FindFellow(profile, id)?.BaseRarity ?? FellowRarity.N;

    public FellowRarity GetFamilyRarity(VelmorinGameProfile profile, string id) =>
        FindFamily(profile, id)?.BaseRarity ?? FellowRarity.N;

    /// <summary>
    /// The caller's name is filled in here and handed to OrLog, so the log names the public method
    /// that asked and not this helper.
    /// </summary>
    FellowConfigData? FindFellow(VelmorinGameProfile profile, string id, [CallerMemberName] string caller = "") =>
        OrLog(rules.Config<FellowDataProvider>(profile).GetConfigData(id), "Fellow", id, caller);

    FamilyConfigData? FindFamily(VelmorinGameProfile profile, string id, [CallerMemberName] string caller = "") =>
        OrLog(rules.Config<FamilyDataProvider>(profile).GetConfigData(id), "Family", id, caller);

    /// <summary>
    /// Passes the entry through unchanged, null included, so callers can go on with "?." and choose
    /// their own fallback.
    /// </summary>
    T? OrLog<T>(T? config, string kind, string id, string caller) where T : class
    {
        if (config is null) LogUtil.LogError(this, $"[RewardsApplier] {kind} with ID {id} not found in config.", memberName: caller);
        return config;
    }

    string? GetCustomizationIcon(VelmorinGameProfile profile, string characterId, string slotId, string itemId)
    {
        var characters = rules.Config<CharacterCustomizationSlotsConfigDataProvider>(profile).CharacterSlots;
        // Goes down from character to slot to item and stops at the first level that is missing,
        // so the log names exactly that one. An item without variations gives null and no log
        // entry.
        return !characters.TryGetValue(characterId, out var slots) ? Missing($"character \"{characterId}\"!")
            : !slots.TryGetValue(slotId, out var items) ? Missing($"slot \"{slotId}\" for character \"{characterId}\"!")
            : !items.TryGetValue(itemId, out var item) ? Missing($"item \"{itemId}\" in slot \"{slotId}\" for character \"{characterId}\"!")
            : item.Variations.FirstOrDefault()?.Icon;

        // Typed as a text, though it gives null, so that it fits as a branch of the conditional
        // above.
        string? Missing(string what)
        {
            LogUtil.LogError(this, "Couldn't find customization " + what, memberName: nameof(GetRewardIcon));
            return null;
        }
    }

    static string NoResource(string id) => $"[RewardsApplier] Resource '{id}' not found in config.";
}
