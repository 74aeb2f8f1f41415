namespace Velmorin.Client.Features;

/// <summary>Which fellow a quest's pointer leads to.</summary>
public static class FellowUtils
{
    public static bool HasLevelCapacityToLevelUp(FellowCharacter fellow) => fellow.Owned?.Level < fellow.Config.BaseLevelCap;

    /// <summary>A limit break that is due counts, whatever it costs.</summary>
    public static bool CanLevelUpNow(FellowCharacter fellow, Player player) =>
        HasLevelCapacityToLevelUp(fellow) && (fellow.DueLimitBreak is not null || fellow.Badges.LevelUpFellowBadge(player.Profile, fellow.Owned));

    public static bool HasOperationSkillCapacityToUpgrade(FellowCharacter fellow, GameUi ui) =>
        fellow.IsOwned && ui.FindSkill(fellow.Config.OperationData.SkillId) is { } skill
        && fellow.LevelOf(skill, FellowSkillCategory.Operation) < skill.LevelMax;

    public static bool CanUpgradeFellowOperationSkill(FellowCharacter fellow, Player player) =>
        fellow.Badges.OperationFellowBadge(player.Profile, fellow.Id);
}
