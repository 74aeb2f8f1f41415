namespace Velmorin.SharedRules;

/// <summary>
/// Whether a fellow or a family member has something that the player can do right now. The screens mark it with a dot.
/// One instance lasts as long as the client runs.
/// </summary>
public sealed partial class FellowBadgeManager(RulesHost rules)
{
    /// <summary>The key that stands for the tab of the fellows.</summary>
    public const string FellowBadge = "fellowBadge";

    readonly FellowModule fellows = rules.FellowModule;

    /// <summary>What the player has looked at since the start: its dot stays away until the next one.</summary>
    public HashSet<string> ShownSessionFellowBadge { get; init; } = [];

    public bool HasAnyFellowBadge(VelmorinGameProfile profile) =>
        profile.Fellows.Collection?.Exists(fellow => HasFellowBadge(profile, fellow.Id)) ?? false;

    public bool HasFellowBadge(VelmorinGameProfile profile, string fellowId) =>
        OperationFellowBadge(profile, fellowId) ||
        AwakenFellowBadge(profile, fellowId) ||
        LevelUpFellowBadge(profile, Find(profile, fellowId)) ||
        StellaFellowBadge(profile, fellowId) ||
        SkinFellowBadge(profile, fellowId);

    public bool OperationFellowBadge(VelmorinGameProfile profile, string fellowId) =>
        Find(profile, fellowId) is { } fellow &&
        fellows.GetConfigData(profile, fellowId)?.OperationData.SkillId is { } skillId &&
        FindSkill(profile, skillId) is { } skill &&
        fellows.GetSkillLevel(profile, skillId, FellowSkillCategory.Operation, fellow) < skill.LevelMax &&
        CanBuyNextLevel(profile, skill, FellowModule.GetBoughtLevels(fellow, skillId));

    public bool AwakenFellowBadge(VelmorinGameProfile profile, string fellowId) =>
        Find(profile, fellowId) is { } fellow &&
        fellows.GetConfigData(profile, fellowId) is { } config &&
        (fellows.GetAwakenLevelData(profile, fellow.AwakenLevel)?.Level ?? 0) < config.AwakenMaxLevel &&
        fellows.GetAwakenLevelData(profile, fellow.AwakenLevel + 1) is { } next &&
        next.GetUnlock(fellowId).IsUnlocked(profile, rules.QuestProgressController) &&
        CanPay(profile, next.Cost.Take(1));

    /// <summary>The next level, or the limit break that stands before it.</summary>
    public bool LevelUpFellowBadge(VelmorinGameProfile profile, FellowOwnedData? fellow)
    {
        if (fellow is null || fellows.GetConfigData(profile, fellow.Id) is not { } config || fellow.Level >= config.BaseLevelCap)
        {
            return false;
        }
        return fellows.GetNextLimitBreak(profile, fellow) is { } next && next.Level == fellow.Level
            ? CanPay(profile, next.Cost)
            : CanPay(profile, ResourcesUtils.FellowXp, fellows.GetLevelUpCost(profile, fellow.Level + 1));
    }

    public bool StellaFellowBadge(VelmorinGameProfile profile, string idFellow) =>
        Find(profile, idFellow) is { } fellow && fellows.GetConfigData(profile, idFellow) is { } config &&
        CanBuyStellaLevel(profile, config.StellaLevels, fellow.StellaLevel, level => level.Cost);

    public bool SkinFellowBadge(VelmorinGameProfile profile, string fellowId) =>
        fellows.GetSkins(profile, fellowId)?.Keys.Any(skinId => FellowSkinHasBadge(profile, fellowId, skinId)) ?? false;

    public bool FellowSkinHasBadge(VelmorinGameProfile profile, string charId, string skinId) =>
        FellowSkinSkillUpgrade(profile, charId, skinId) ||
        FellowSkinUnlock(profile, charId, skinId) ||
        FellowSkinUpgrade(profile, charId, skinId) ||
        FellowSkinShowUnseenBadge(profile, charId, skinId);

    public bool FellowSkinUnlock(VelmorinGameProfile profile, string fellowId, string skinId) =>
        fellows.Skins.CanExchange(profile, fellowId, skinId);

    public bool FellowSkinUpgrade(VelmorinGameProfile profile, string fellowId, string skinId) =>
        fellows.Skins.CanUpgrade(profile, fellowId, skinId);

    public bool FellowSkinShowUnseenBadge(VelmorinGameProfile profile, string charId, string skinId) =>
        fellows.Skins.IsNew(profile, charId, skinId);

    public bool FellowSkinSkillUpgrade(VelmorinGameProfile profile, string fellowId, string skinId) =>
        Find(profile, fellowId) is { } fellow &&
        fellows.Skins.CanUpgradeSkill(profile, fellowId, skinId, slotId => FellowModule.GetBoughtLevels(fellow, slotId));

    static FellowOwnedData? Find(VelmorinGameProfile profile, string fellowId) =>
        profile.Fellows.Collection?.Find(fellow => fellow.Id == fellowId);

    SkillData? FindSkill(VelmorinGameProfile profile, string skillId) =>
        rules.Config<SkillsDataProvider>(profile).Skills.GetValueOrDefault(skillId);

    bool CanBuyNextLevel(VelmorinGameProfile profile, SkillData skill, int boughtLevels) =>
        CanPay(profile, skill.CostResourceId, skill.GetUpgradeCost(boughtLevels, 1, rules.Config<MathFunctions>(profile)));

    /// <summary>Looks at the first price only, as a stella level has no more.</summary>
    bool CanBuyStellaLevel<T>(VelmorinGameProfile profile, OrderedDictionary<int, T> levels, int stellaLevel, Func<T, List<PriceConfig>> cost) =>
        levels.Count > 0 && stellaLevel < levels.GetAt(levels.Count - 1).Key &&
        levels.TryGetValue(stellaLevel + 1, out var next) && CanPay(profile, cost(next).Take(1));

    bool CanPay(VelmorinGameProfile profile, IEnumerable<PriceConfig> prices) =>
        prices.All(price => CanPay(profile, price.ResourceType, price.Price));

    bool CanPay(VelmorinGameProfile profile, string resourceId, ulong price) => profile.GetResourceCount(resourceId, rules) >= price;
}
