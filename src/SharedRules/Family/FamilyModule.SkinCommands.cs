/*
 * Carries out the player's skin commands on the profile. A command first checks config, ownership
 * and limits, then pays, then changes the record, and a failed check returns before anything is
 * spent or written. Buying, upgrading and marking as seen go through OpenOwnedSkin, which creates
 * the missing record, while wearing a skin changes the member alone. The steps that can change
 * income end by updating the buildings cache, which has to come after the change to take it in.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules.Family;

/// <summary>Buying, raising and wearing skins. Every skin is paid with a resource of its own, one for each step.</summary>
public sealed partial class FamilyModule
{
    /// <summary>A skin may be bought before its wearer joins.</summary>
    internal void ExchangeSkin(VelmorinGameProfile profile, FamilyExchangeSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFindSkin(profile, cmd, out _))
        {
            return;
        }

        // Refuses a second purchase before the resource is touched.
        if (FindOwnedSkin(profile, cmd.FamilyId, cmd.SkinId) is not null)
        {
            LogUtil.LogWarning(this, $"Character {cmd.FamilyId} already has skin {cmd.SkinId} in collection!");
            return;
        }

        if (TrySpendSkinResource(profile, cmd, $"Not enough resource to unlock skin {cmd.SkinId}!"))
        {
            // Buying needs no level change, since a new record already starts at level 1.
            OpenOwnedSkin(profile, cmd);
            rules.GoldCalculator.UpdateBuildingsCache(profile, cmd);
        }
    }

    internal void UpgradeSkin(VelmorinGameProfile profile, FamilyUpgradeSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        // The order matters: an unknown skin is reported as such and never reaches the unlock
        // check.
        if (!TryFindSkin(profile, cmd, out var skin) || !IsUnlocked(profile, cmd))
        {
            return;
        }

        // Checked before paying, so that a skin at its limit costs nothing. With a MaxLevel of 5,
        // level 4 may still rise and level 5 is refused.
        if (GetCurrentSkinLevel(profile, cmd.FamilyId, cmd.SkinId) >= skin.MaxLevel)
        {
            LogUtil.LogError(this, $"Skin {cmd.SkinId} is already at max level {skin.MaxLevel}.");
            return;
        }

        if (TrySpendSkinResource(profile, cmd, $"Character {cmd.FamilyId} doesn't have enough resource to upgrade skin {cmd.SkinId}!"))
        {
            // A skin unlocked by a condition may have no record yet; it is then created at level 1
            // and raised to 2 in the same step.
            OpenOwnedSkin(profile, cmd).Level++;
            rules.GoldCalculator.UpdateBuildingsCache(profile, cmd);
        }
    }

    internal void SetSkin(VelmorinGameProfile profile, FamilySetSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        // Unlike buying, wearing needs an owned member, because the choice is stored on the
        // member's own record.
        if (FindOwned(profile, cmd.FamilyId) is not { } member)
        {
            return;
        }

        // An empty id skips both checks and is stored as it is, which brings back the default
        // look.
        if (!string.IsNullOrEmpty(cmd.SkinId))
        {
            if (GetSkins(profile, cmd.FamilyId)?.ContainsKey(cmd.SkinId) != true)
            {
                LogUtil.LogError(this, $"{cmd.FamilyId} doesn't have skin \"{cmd.SkinId}\" in config!");
                return;
            }

            if (!IsUnlocked(profile, cmd))
            {
                return;
            }
        }

        member.Skin = cmd.SkinId;
    }

    internal void SetSeenSkin(VelmorinGameProfile profile, FamilySetSeenSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (TryFindSkin(profile, cmd, out _) && IsUnlocked(profile, cmd))
        {
            // Looking at a skin unlocked by a condition creates its record at level 1, and from
            // then on SumSkinUpgrades counts it.
            OpenOwnedSkin(profile, cmd).Seen = true;
        }
    }

    /// <summary>
    /// Raises a skill that belongs to a skin, by one or more levels at once. Two ids are in play:
    /// slot.Id names the place in the skin and keys the member's bought levels, while slot.SkillId
    /// finds the skill in the skills config.
    /// </summary>
    internal void UpgradeSkinSkill(VelmorinGameProfile profile, FamilyUpgradeSkinSkillCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var member, out _))
        {
            return;
        }

        // The empty id is ruled out first, since the default look has no skill slots to search.
        if (string.IsNullOrEmpty(cmd.SkinId) || GetSkins(profile, cmd.Id)?.GetValueOrDefault(cmd.SkinId) is not { } skin)
        {
            LogUtil.LogError(this, $"Couldn't find skin with id {cmd.SkinId}!");
            return;
        }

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

        // The skin's current level goes into the result, so raising the skin can change what its
        // skills allow. A maximum below 1 is treated as a locked skill.
        var (level, max) = GetSkinSkillLevel(member, skin, slot, skill, GetCurrentSkinLevel(profile, cmd.Id, cmd.SkinId));
        if (max < 1)
        {
            LogUtil.LogError(this, $"Skill {cmd.SkillId} is not unlocked for {cmd.Id}.");
            return;
        }

        var bought = GetBoughtSkinSkillLevels(member, slot.Id);
        // Has to succeed before the record is touched; on refusal the member keeps the old skill
        // level and no empty record is added.
        if (!TryBuyLevels(profile, skill, slot.Id, level, max, bought, cmd.Levels, skill.CostResourceId, cmd.Id, cmd))
        {
            return;
        }

        // The list is absent until the first upgrade and is created here, followed by a record
        // that starts at 0. Buying 3 levels then stores 3, and 2 more make 5.
        var owned = (member.Skills ??= []).Find(candidate => candidate.Id == slot.Id);
        if (owned is null)
        {
            member.Skills.Add(owned = new FamilyOwnedSkillData { Id = slot.Id });
        }

        owned.UpgradeLevel += cmd.Levels;
        rules.GoldCalculator.UpdateBuildingsCache(profile, cmd);
    }

    /// <summary>
    /// Finds the config of the skin named by a command and logs why it can't. The caller's name is
    /// passed on so that the log shows the command method instead of this helper.
    /// </summary>
    bool TryFindSkin(VelmorinGameProfile profile, FamilySkinCommand cmd, [NotNullWhen(true)] out FamilySkinData? skin,
        [CallerMemberName] string caller = "")
    {
        skin = null;
        if (string.IsNullOrEmpty(cmd.SkinId))
        {
            LogUtil.LogError(this, "Empty !", memberName: caller);
            return false;
        }

        // A missing member id becomes an empty string for the lookup; the out value then decides
        // the result, which keeps the promise of NotNullWhen.
        if (!rules.Config<FamilySkinsDataProvider>(profile).TryGetSkin(cmd.FamilyId ?? "", cmd.SkinId, out skin))
        {
            LogUtil.LogError(this, $"Couldn't find skin {cmd.SkinId}!", memberName: caller);
        }

        return skin is not null;
    }

    bool IsUnlocked(VelmorinGameProfile profile, FamilySkinCommand cmd, [CallerMemberName] string caller = "")
    {
        var isUnlocked = IsSkinUnlocked(profile, cmd.FamilyId, cmd.SkinId);
        if (!isUnlocked)
        {
            LogUtil.LogError(this, $"Skin {cmd.SkinId} is not unlocked!", memberName: caller);
        }

        return isUnlocked;
    }

    /// <summary>
    /// Takes one unit of the skin's own resource, whether for buying or for one level. The caller
    /// supplies the refusal text because the two cases word it differently.
    /// </summary>
    bool TrySpendSkinResource(VelmorinGameProfile profile, FamilySkinCommand cmd, string refusal, [CallerMemberName] string caller = "")
    {
        var resourceId = ResourcesProvider.GetFamilySkinResourceId(cmd.FamilyId, cmd.SkinId);
        if (profile.GetResourceCount(resourceId, rules) == 0)
        {
            LogUtil.LogError(this, refusal, memberName: caller);
            return false;
        }

        profile.SpendResource(resourceId, 1, rules, cmd);
        return true;
    }

    /// <summary>The record of a skin that the player has; a skin that a condition unlocked has none until now.</summary>
    static FamilyOwnedSkinData OpenOwnedSkin(VelmorinGameProfile profile, FamilySkinCommand cmd)
    {
        // Creates the missing maps on the way, so a profile without any owned skins works too. An
        // existing record is returned unchanged, and callers may edit the result directly because
        // it is the stored object.
        var skins = (profile.Family.OwnedSkins ??= new()).GetOrNew(cmd.FamilyId);
        if (!skins.TryGetValue(cmd.SkinId, out var skin))
        {
            skins[cmd.SkinId] = skin = new FamilyOwnedSkinData { Level = 1 };
        }

        return skin;
    }
}
