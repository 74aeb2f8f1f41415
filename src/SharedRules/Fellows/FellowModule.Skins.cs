namespace Velmorin.SharedRules.Fellows;

/// <summary>Skins that fellows can wear.</summary>
public sealed partial class FellowModule
{
    /// <summary>All skins of a fellow, in the order of the sheet; null when there are none.</summary>
    public IReadOnlyDictionary<string, FellowSkinData>? GetSkins(VelmorinGameProfile profile, string fellowId) =>
        rules.Config<FellowSkinsDataProvider>(profile).GetSkins(fellowId);

    /// <param name="lockReason">What the player still has to do; empty without a language, null for an unknown or owned skin.</param>
    public bool IsSkinUnlocked(VelmorinGameProfile profile, string fellowId, string skinId, out string? lockReason, ILocalization? localization)
    {
        lockReason = null;
        if (!rules.Config<FellowSkinsDataProvider>(profile).TryGetSkin(fellowId, skinId, out var skin))
        {
            return false;
        }

        return FindOwnedSkin(profile, fellowId, skinId) is not null ||
            skin.IsUnlocked(profile, rules.QuestProgressController, localization, out lockReason);
    }

    public bool IsSkinUnlocked(VelmorinGameProfile profile, string fellowId, string skinId) =>
        IsSkinUnlocked(profile, fellowId, skinId, out _, null);

    /// <summary>0 for a locked skin; the default look has one level.</summary>
    public int GetCurrentSkinLevel(VelmorinGameProfile profile, string charId, string skinId) =>
        string.IsNullOrEmpty(skinId) ? 1
        : IsSkinUnlocked(profile, charId, skinId) ? FindOwnedSkin(profile, charId, skinId)?.Level ?? 1
        : 0;

    /// <summary>The level of a skin's skill, which may stand above its maximum, and that maximum; below 1 it is locked.</summary>
    public static (int Level, int Max) GetSkinSkillLevel(FellowOwnedData fellow, FellowSkinData skin, CharacterSkinSkill slot,
        SkillData skill, int skinLevel)
    {
        var upgrade = skin.GetSkillUpgrade(slot.Id, skinLevel);
        return (GetBoughtLevels(fellow, slot.Id) + skill.LevelInitial + (upgrade?.InitialLevel ?? 0),
            skill.LevelMax + (upgrade?.MaxLevel ?? 0));
    }

    static FellowOwnedSkinData? FindOwnedSkin(VelmorinGameProfile profile, string fellowId, string skinId) =>
        profile.Fellows.OwnedSkins?.GetValueOrDefault(fellowId)?.GetValueOrDefault(skinId);
}
