/*
 * Carries out the player's commands on skins: buying, raising, wearing, marking as seen and
 * raising a skin's skills. Each command is logged and then passes its checks one by one, and the
 * first that fails ends it before anything is spent or stored. Buying and raising take the
 * resource, change the record from OpenOwnedSkin and then call CheckFellowPower, in that order.
 * Wearing changes the fellow itself, and skill levels are handed to BuySkillLevels.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules.Fellows;

/// <summary>Buying, raising and wearing skins. Every skin is paid with a resource of its own, one for each step.</summary>
public sealed partial class FellowModule
{
    /// <summary>A skin may be bought before its fellow joins.</summary>
    internal void ExchangeSkin(VelmorinGameProfile profile, FellowExchangeSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        // Only the skin's existence matters here, as the purchase needs nothing from its sheet
        // entry.
        if (!TryFindSkin(profile, cmd, out _))
        {
            return;
        }

        // Has to come before the spending, or a repeated command would pay for the same skin
        // again.
        if (FindOwnedSkin(profile, cmd.FellowId, cmd.SkinId) is not null)
        {
            LogUtil.LogWarning(this, $"Character {cmd.FellowId} already has skin {cmd.SkinId} in collection!");
            return;
        }

        if (TrySpendSkinResource(profile, cmd, $"Not enough resource to unlock skin {cmd.SkinId}!"))
        {
            // Creating the record is the purchase itself, and the new skin starts at level 1. The
            // power check comes after it so that the totals are worked out with the skin in place.
            OpenOwnedSkin(profile, cmd);
            CheckFellowPower(profile, cmd);
        }
    }

    internal void UpgradeSkin(VelmorinGameProfile profile, FellowUpgradeSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        // The order matters: the sheet entry is found first, since its MaxLevel is needed below.
        if (!TryFindSkin(profile, cmd, out var skin) || !IsUnlocked(profile, cmd))
        {
            return;
        }

        // With a maximum of 5, level 4 may still rise to 5, while level 5 is refused before the
        // resource is touched.
        if (GetCurrentSkinLevel(profile, cmd.FellowId, cmd.SkinId) >= skin.MaxLevel)
        {
            LogUtil.LogError(this, $"Skin {cmd.SkinId} is already at max level {skin.MaxLevel}.");
            return;
        }

        if (TrySpendSkinResource(profile, cmd, $"Character {cmd.FellowId} doesn't have enough resource to upgrade skin {cmd.SkinId}!"))
        {
            // A skin that a condition unlocked may have no record yet. It is then created at level
            // 1 and raised at once, so the first upgrade ends at level 2.
            OpenOwnedSkin(profile, cmd).Level++;
            CheckFellowPower(profile, cmd);
        }
    }

    internal void SetSkin(VelmorinGameProfile profile, FellowSetSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        // Unlike buying a skin, wearing one needs a fellow who has joined.
        if (profile.Fellows.Collection?.Find(fellow => fellow.Id == cmd.FellowId) is not { } fellow)
        {
            LogUtil.LogError(this, $"No owned data for \"{cmd.FellowId}\" in profile!");
            return;
        }

        // An empty id takes the skin off and so needs no checks; GetAssets then falls back to the
        // default look.
        if (!string.IsNullOrEmpty(cmd.SkinId))
        {
            // Comparing with true also covers a fellow without any skins, where GetSkins gives
            // null.
            if (GetSkins(profile, cmd.FellowId)?.ContainsKey(cmd.SkinId) != true)
            {
                LogUtil.LogError(this, $"{cmd.FellowId} doesn't have skin \"{cmd.SkinId}\" in config!");
                return;
            }

            if (!IsUnlocked(profile, cmd))
            {
                return;
            }
        }

        fellow.Skin = cmd.SkinId;
    }

    internal void SetSeenSkin(VelmorinGameProfile profile, FellowSetSeenSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (TryFindSkin(profile, cmd, out _) && IsUnlocked(profile, cmd))
        {
            // Costs nothing, but may create the record of a skin that a condition unlocked, at
            // level 1.
            OpenOwnedSkin(profile, cmd).Seen = true;
        }
    }

    internal void UpgradeSkinSkill(VelmorinGameProfile profile, FellowUpgradeSkinSkillCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        // The fellow must have joined, because bought skill levels are kept in the fellow's own
        // record.
        if (!TryFind(profile, cmd.Id, out var fellow, out _) || !AreLevelsValid(cmd.Levels))
        {
            return;
        }

        // The empty check comes first because a null key would make the dictionary lookup throw.
        if (string.IsNullOrEmpty(cmd.SkinId) || GetSkins(profile, cmd.Id)?.GetValueOrDefault(cmd.SkinId) is not { } skin)
        {
            LogUtil.LogError(this, $"Couldn't find skin with id {cmd.SkinId}!");
            return;
        }

        // The command's SkillId names a slot of the skin. The skill in that slot has an id of its
        // own, slot.SkillId, which is looked up in the skill sheet below.
        if (skin.Skills.Find(candidate => candidate.Id == cmd.SkillId) is not { } slot)
        {
            LogUtil.LogError(this, $"Couldn't find skill with id {cmd.SkillId} in skin {cmd.SkinId}!");
            return;
        }

        if (!IsSkinUnlocked(profile, cmd.Id, cmd.SkinId))
        {
            LogUtil.LogError(this, $"Skin with ID {cmd.SkinId} not unlocked for {cmd.Id}!");
            return;
        }

        if (!rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(slot.SkillId, out var skill))
        {
            LogUtil.LogError(this,
                $"Skill with ID {slot.SkillId} not found in skills data. (skin {cmd.SkinId}, skill {cmd.SkillId})");
            return;
        }

        // Both the level and its limit depend on the skin's current level. A limit below 1 means
        // that the slot is still closed.
        var (level, max) = GetSkinSkillLevel(fellow, skin, slot, skill, GetCurrentSkinLevel(profile, cmd.Id, cmd.SkinId));
        if (max < 1)
        {
            LogUtil.LogError(this, $"Skill {cmd.SkillId} is not unlocked for {cmd.Id}.");
            return;
        }

        // The slot's id goes along as the key for the bought levels, and the sheet's skill is
        // passed beside it.
        BuySkillLevels(profile, fellow, cmd.SkillId, skill, level, max, cmd.Levels, cmd.Id, cmd);
    }

    /// <summary>
    /// True guarantees a skin. The compiler fills in the caller, so errors are logged under the
    /// command's method.
    /// </summary>
    bool TryFindSkin(VelmorinGameProfile profile, FellowSkinCommand cmd, [NotNullWhen(true)] out FellowSkinData? skin,
        [CallerMemberName] string caller = "")
    {
        skin = null;
        if (string.IsNullOrEmpty(cmd.SkinId))
        {
            LogUtil.LogError(this, "Empty !", memberName: caller);
            return false;
        }

        if (!rules.Config<FellowSkinsDataProvider>(profile).TryGetSkin(cmd.FellowId, cmd.SkinId, out skin))
        {
            LogUtil.LogError(this, $"Couldn't find skin {cmd.SkinId}!", memberName: caller);
        }

        return skin is not null;
    }

    bool IsUnlocked(VelmorinGameProfile profile, FellowSkinCommand cmd, [CallerMemberName] string caller = "")
    {
        var isUnlocked = IsSkinUnlocked(profile, cmd.FellowId, cmd.SkinId);
        if (!isUnlocked)
        {
            LogUtil.LogError(this, $"Skin {cmd.SkinId} is not unlocked!", memberName: caller);
        }

        return isUnlocked;
    }

    /// <summary>
    /// Each step costs one unit, so a count other than 0 is enough: with one unit left the step
    /// succeeds, and the next is refused. Call it only after all other checks, since nothing here
    /// gives the unit back.
    /// </summary>
    bool TrySpendSkinResource(VelmorinGameProfile profile, FellowSkinCommand cmd, string refusal, [CallerMemberName] string caller = "")
    {
        var resourceId = ResourcesProvider.GetFellowSkinResourceId(cmd.FellowId, cmd.SkinId);
        if (profile.GetResourceCount(resourceId, rules) == 0)
        {
            LogUtil.LogError(this, refusal, memberName: caller);
            return false;
        }

        profile.SpendResource(resourceId, 1, rules, cmd);
        return true;
    }

    /// <summary>The record of a skin that the player has; a skin that a condition unlocked has none until now.</summary>
    static FellowOwnedSkinData OpenOwnedSkin(VelmorinGameProfile profile, FellowSkinCommand cmd)
    {
        // The map of owned skins may be null in the profile and is created on first use, as is the
        // fellow's entry in it.
        var skins = (profile.Fellows.OwnedSkins ??= new()).GetOrNew(cmd.FellowId);
        if (!skins.TryGetValue(cmd.SkinId, out var skin))
        {
            // The same object is stored and returned, so what callers change on it, such as Level
            // or Seen, is changed in the profile.
            skins[cmd.SkinId] = skin = new FellowOwnedSkinData { Level = 1 };
        }

        return skin;
    }
}
