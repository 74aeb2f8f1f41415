namespace Velmorin.SharedRules;

/// <summary>Skins that fellows can wear.</summary>
public sealed partial class FellowModule
{
    /// <summary>All skins of a fellow, in the order of the sheet; null when there are none.</summary>
    public IReadOnlyDictionary<string, FellowSkinData>? GetSkins(VelmorinGameProfile profile, string fellowId) =>
        rules.Config<FellowSkinsDataProvider>(profile).GetSkins(fellowId);

    /// <param name="lockReason">What the player still has to do; empty without a language, null for an unknown or owned skin.</param>
    public bool IsSkinUnlocked(VelmorinGameProfile profile, string fellowId, string skinId, out string? lockReason, ILocalization? localization) =>
        Skins.IsUnlocked(profile, fellowId, skinId, out lockReason, localization);

    public bool IsSkinUnlocked(VelmorinGameProfile profile, string fellowId, string skinId) => Skins.IsUnlocked(profile, fellowId, skinId);

    /// <summary>0 for a locked skin; the default look has one level.</summary>
    public int GetCurrentSkinLevel(VelmorinGameProfile profile, string fellowId, string skinId) => Skins.GetLevel(profile, fellowId, skinId);

    internal void SetSkin(VelmorinGameProfile profile, FellowSetSkinCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (profile.Fellows.Collection?.Find(fellow => fellow.Id == cmd.FellowId) is not { } fellow)
        {
            LogUtil.LogError(this, $"No owned data for \"{cmd.FellowId}\" in profile!");
        }
        else if (Skins.CanWear(profile, cmd.FellowId, cmd.SkinId))
        {
            fellow.Skin = cmd.SkinId;
        }
    }

    internal void UpgradeSkinSkill(VelmorinGameProfile profile, FellowUpgradeSkinSkillCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (TryFind(profile, cmd.Id, out var fellow, out _) && AreLevelsValid(cmd.Levels) &&
            Skins.FindSkill(profile, cmd.Id, cmd.SkinId, cmd.SkillId) is var (skill, level, maxLevel))
        {
            BuySkillLevels(profile, fellow, cmd.SkillId, skill, level + GetBoughtLevels(fellow, cmd.SkillId), maxLevel, cmd.Levels, cmd.Id, cmd);
        }
    }
}
