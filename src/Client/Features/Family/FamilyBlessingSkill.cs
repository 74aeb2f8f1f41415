namespace Velmorin.Client.Features;

/// <summary>How far a housemate is with one of the skills that blessing points buy.</summary>
/// <param name="Price">Of the next level; null while it is locked, and at its highest.</param>
public sealed record FamilyBlessingSkill(SkillData Skill, int Level, bool IsUnlocked, string LockReason, PriceConfig? Price)
{
    /// <summary>In the order of the sheet.</summary>
    public static List<FamilyBlessingSkill> AllOf(GameUi ui, FamilyOwnedData member)
    {
        var (module, profile) = (ui.Player.Rules.FamilyModule, ui.Player.Profile);
        return ui.FindSkills(module.BlessingSkills(profile), entry => entry.SkillId).ConvertAll(found =>
        {
            var skill = found.Skill;
            var isUnlocked = module.IsSkillUnlocked(skill.Id, member, FamilySkillCategory.Blessing, profile, out var lockReason, ui.Localization);
            var bought = isUnlocked ? member.BlessingSkills.GetValueOrDefault(skill.Id)?.UpgradeLevel ?? 0 : 0;
            var level = Math.Min(skill.LevelMax, skill.LevelInitial + bought);
            var price = isUnlocked && level < skill.LevelMax
                ? new PriceConfig(FamilyModule.GetBlessingSkillResource(skill, member.Id), skill.GetUpgradeCost(bought, 1, ui.Player.Table<MathFunctions>()))
                : null;
            return new FamilyBlessingSkill(skill, level, isUnlocked, lockReason, price);
        });
    }

    public bool CanBePaid(Player player) => Price is not null && player.Count(Price.ResourceType) >= Price.Price;
}
