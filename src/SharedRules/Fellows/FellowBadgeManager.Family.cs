namespace Velmorin.SharedRules;

/// <summary>The same for family members.</summary>
public sealed partial class FellowBadgeManager
{
    readonly FamilyModule family = rules.FamilyModule;

    public bool HasAnyFamilyBadge(VelmorinGameProfile profile) =>
        profile.Family.Collection?.Exists(member => HasFamilyBadge(profile, member)) ?? false;

    public bool HasFamilyBadge(VelmorinGameProfile profile, FamilyOwnedData member) =>
        BuildingSkillsFamilyBadge(profile, member) ||
        StellaFamilyBadge(profile, member) ||
        BondFamilyBadge(profile, member) ||
        SkinsFamilyBadge(profile, member) ||
        HasDateBadge(profile) ||
        BlessingBadgePage(profile, member);

    /// <summary>A craft that the member could learn but hardly knows yet.</summary>
    public bool BuildingSkillsFamilyBadge(VelmorinGameProfile profile, FamilyOwnedData member)
    {
        var intimacy = (long)family.GetIntimacy(profile, member);
        return family.GetBuildingSkillsConfigData(profile).Exists(craft =>
            FindSkill(profile, craft.SkillId) is { } skill && intimacy >= craft.RequiredIntimacy &&
            IsHardlyKnown(skill.GetValue(FamilyModule.GetBuildingSkillLevel(member, craft, skill), rules.Config<MathFunctions>(profile))));
    }

    public static bool IsHardlyKnown(decimal craftValue) => craftValue * 100 <= 1;

    public bool StellaFamilyBadge(VelmorinGameProfile profile, FamilyOwnedData member) =>
        family.GetConfigData(profile, member.Id) is { } config &&
        CanBuyStellaLevel(profile, config.StellaLevels, member.StellaLevel, level => level.Cost);

    public bool BondFamilyBadge(VelmorinGameProfile profile, FamilyOwnedData member) =>
        member.Bond != FamilyBond.ForeverPlusPlus &&
        family.GetBondRequirement(profile, FamilyModule.GetNextBond(member.Bond)) is { } requirement &&
        (long)family.GetIntimacy(profile, member) >= requirement.Intimacy &&
        (long)family.GetBlessingPower(profile, member) >= requirement.BlessingPower &&
        (profile.Family.Collection?.Count ?? 0) >= requirement.TotalFamily;

    public bool SkinsFamilyBadge(VelmorinGameProfile profile, FamilyOwnedData member) =>
        family.GetSkins(profile, member.Id)?.Keys.Any(skinId => FamilySkinHasBadge(profile, member.Id, skinId)) ?? false;

    /// <summary>An outing suits everybody, so all members show it.</summary>
    public bool HasDateBadge(VelmorinGameProfile profile) =>
        CanPay(profile, family.DoubleDatePriceResource(profile), (ulong)family.DoubleDatePrice(profile));

    public bool BlessingBadgePage(VelmorinGameProfile profile, FamilyOwnedData member) =>
        family.BlessingSkills(profile).Any(entry =>
        {
            if (FindSkill(profile, entry.SkillId) is not { } skill ||
                !family.IsSkillUnlocked(entry.SkillId, member, FamilySkillCategory.Blessing, profile))
            {
                return false;
            }
            var bought = member.BlessingSkills.GetValueOrDefault(skill.Id)?.UpgradeLevel ?? 0;
            // A skill that is complete may have no price.
            return bought + skill.LevelInitial < skill.LevelMax && CanPay(profile, FamilyModule.GetBlessingSkillResource(skill, member.Id),
                RulesMath.ToUInt64(skill.LevelCost(rules.Config<MathFunctions>(profile)).Evaluate(bought + 1)));
        });

    public bool FamilySkinHasBadge(VelmorinGameProfile profile, string familyId, string skinId) =>
        FamilySkinSkillUpgrade(profile, familyId, skinId) ||
        FamilySkinUnlock(profile, familyId, skinId) ||
        FamilySkinUpgrade(profile, familyId, skinId) ||
        FamilySkinShowUnseenBadge(profile, familyId, skinId);

    public bool FamilySkinUnlock(VelmorinGameProfile profile, string familyId, string skinId) =>
        family.Skins.CanExchange(profile, familyId, skinId);

    public bool FamilySkinUpgrade(VelmorinGameProfile profile, string familyId, string skinId) =>
        family.Skins.CanUpgrade(profile, familyId, skinId);

    public bool FamilySkinShowUnseenBadge(VelmorinGameProfile profile, string familyId, string skinId) =>
        family.Skins.IsNew(profile, familyId, skinId);

    public bool FamilySkinSkillUpgrade(VelmorinGameProfile profile, string familyId, string skinId) =>
        profile.Family.Collection?.Find(member => member.Id == familyId) is { } member &&
        family.Skins.CanUpgradeSkill(profile, familyId, skinId, slotId => FamilyModule.GetBoughtSkinSkillLevels(member, slotId));
}
