namespace Velmorin.SharedRules;

/// <summary>Skins that members can wear.</summary>
public sealed partial class FamilyModule
{
    /// <summary>All skins of a member, in the order of the sheet; null when there are none.</summary>
    public IReadOnlyDictionary<string, FamilySkinData>? GetSkins(VelmorinGameProfile profile, string familyId) =>
        rules.Config<FamilySkinsDataProvider>(profile).GetSkins(familyId);

    /// <param name="lockReason">What the player still has to do; empty without a language, null for an unknown or owned skin.</param>
    public bool IsSkinUnlocked(VelmorinGameProfile profile, string familyId, string skinId, out string? lockReason, ILocalization? localization) =>
        Skins.IsUnlocked(profile, familyId, skinId, out lockReason, localization);

    public bool IsSkinUnlocked(VelmorinGameProfile profile, string familyId, string skinId) => Skins.IsUnlocked(profile, familyId, skinId);

    /// <summary>0 for a locked skin; the default look has one level.</summary>
    public int GetCurrentSkinLevel(VelmorinGameProfile profile, string familyId, string skinId) => Skins.GetLevel(profile, familyId, skinId);

    internal void SetSkin(VelmorinGameProfile profile, FamilySetSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (FindOwned(profile, cmd.FamilyId) is { } member && Skins.CanWear(profile, cmd.FamilyId, cmd.SkinId)) member.Skin = cmd.SkinId;
    }

    internal void UpgradeSkinSkill(VelmorinGameProfile profile, FamilyUpgradeSkinSkillCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var member, out _) ||
            Skins.FindSkill(profile, cmd.Id, cmd.SkinId, cmd.SkillId) is not var (skill, level, maxLevel))
        {
            return;
        }
        var bought = GetBoughtSkinSkillLevels(member, cmd.SkillId);
        if (!TryBuyLevels(profile, skill, cmd.SkillId, level + bought, maxLevel, bought, cmd.Levels, skill.CostResourceId, cmd.Id, cmd))
        {
            return;
        }
        var owned = (member.Skills ??= []).Find(candidate => candidate.Id == cmd.SkillId);
        if (owned is null) member.Skills.Add(owned = new FamilyOwnedSkillData { Id = cmd.SkillId });
        owned.UpgradeLevel += cmd.Levels;
        rules.GoldCalculator.UpdateBuildingsCache(profile);
    }

    public static int GetBoughtSkinSkillLevels(FamilyOwnedData member, string slotId) =>
        member.Skills?.Find(skill => skill.Id == slotId)?.UpgradeLevel ?? 0;
}
