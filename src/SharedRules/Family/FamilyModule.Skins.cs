namespace Velmorin.SharedRules.Family;

/// <summary>Skins that members can wear.</summary>
public sealed partial class FamilyModule
{
    /// <summary>All skins of a member, in the order of the sheet; null when there are none.</summary>
    public IReadOnlyDictionary<string, FamilySkinData>? GetSkins(VelmorinGameProfile profile, string familyId) =>
        rules.Config<FamilySkinsDataProvider>(profile).GetSkins(familyId);

    /// <param name="lockReason">What the player still has to do; empty without a language, null for an unknown or owned skin.</param>
    public bool IsSkinUnlocked(VelmorinGameProfile profile, string familyId, string skinId, out string? lockReason, ILocalization? localization)
    {
        lockReason = null;
        if (!rules.Config<FamilySkinsDataProvider>(profile).TryGetSkin(familyId, skinId, out var skin))
        {
            return false;
        }

        return FindOwnedSkin(profile, familyId, skinId) is not null ||
            skin.IsUnlocked(profile, rules.QuestProgressController, localization, out lockReason);
    }

    public bool IsSkinUnlocked(VelmorinGameProfile profile, string familyId, string skinId) =>
        IsSkinUnlocked(profile, familyId, skinId, out _, null);

    /// <summary>0 for a locked skin; the default look has one level.</summary>
    public int GetCurrentSkinLevel(VelmorinGameProfile profile, string familyId, string skinId) =>
        string.IsNullOrEmpty(skinId) ? 1
        : IsSkinUnlocked(profile, familyId, skinId) ? FindOwnedSkin(profile, familyId, skinId)?.Level ?? 1
        : 0;

    /// <summary>The level of a skin's skill, which may stand above its maximum, and that maximum; below 1 it is locked.</summary>
    public static (int Level, int Max) GetSkinSkillLevel(FamilyOwnedData member, FamilySkinData skin, CharacterSkinSkill slot,
        SkillData skill, int skinLevel)
    {
        var upgrade = skin.GetSkillUpgrade(slot.Id, skinLevel);
        return (GetBoughtSkinSkillLevels(member, slot.Id) + skill.LevelInitial + (upgrade?.InitialLevel ?? 0),
            skill.LevelMax + (upgrade?.MaxLevel ?? 0));
    }

    static int GetBoughtSkinSkillLevels(FamilyOwnedData member, string slotId) =>
        member.Skills?.Find(skill => skill.Id == slotId)?.UpgradeLevel ?? 0;

    static FamilyOwnedSkinData? FindOwnedSkin(VelmorinGameProfile profile, string familyId, string skinId) =>
        profile.Family.OwnedSkins?.GetValueOrDefault(familyId)?.GetValueOrDefault(skinId);
}
