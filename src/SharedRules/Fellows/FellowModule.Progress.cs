using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>How fellows grow: levels, limit breaks, awakening, stella levels and skills.</summary>
public sealed partial class FellowModule
{
    /// <summary>The experience for the one step that ends at this level.</summary>
    public ulong GetLevelUpCost(VelmorinGameProfile profile, int level) =>
        rules.Config<FellowCommonDataProvider>(profile).GetLevelUpCost(level, rules.Config<MathFunctions>(profile));

    /// <summary>The experience for all steps from the fellow's level on.</summary>
    public ulong GetLevelUpCost(VelmorinGameProfile profile, FellowOwnedData ownedData, int requestedLevel) =>
        StepPrices.Sum(ownedData.Level, requestedLevel - ownedData.Level, level => GetLevelUpCost(profile, level));

    internal void LevelUp(VelmorinGameProfile profile, FellowLevelUpCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var fellow, out var config) || !AreLevelsValid(cmd.Levels)) return;
        var target = (long)fellow.Level + cmd.Levels;
        if (target > config.BaseLevelCap)
        {
            LogUtil.LogError(this, $"Cannot level up fellow {cmd.Id} to {target}. Max level is {config.BaseLevelCap}.");
            return;
        }
        if (GetNextLimitBreak(profile, fellow) is { } next && target > next.Level)
        {
            LogUtil.LogError(this, $"Cannot level up fellow {cmd.Id} to {target}. Next limit break is at level {next.Level}.");
            return;
        }
        PriceConfig price = new(ResourcesUtils.FellowXp, GetLevelUpCost(profile, fellow, (int)target));
        if (!TryPay(profile, [price], cmd, _ => $"resources to level up fellow {cmd.Id} to level {target}")) return;
        fellow.Level += cmd.Levels;
        CheckFellowPower(profile, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FellowLevel, cmd.Levels);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FellowLevelUp, cmd.Levels);
    }

    internal void LimitBreak(VelmorinGameProfile profile, FellowLimitBreakCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var fellow, out _)) return;
        if (GetNextLimitBreak(profile, fellow) is not { } next)
        {
            LogUtil.LogError(this, $"Cannot limit break fellow {cmd.Id}! There is no limit break left.");
            return;
        }
        if (fellow.Level != next.Level)
        {
            LogUtil.LogError(this,
                $"Cannot limit break fellow {cmd.Id}! Next limit break is at level {next.Level}, current level is {fellow.Level}.");
            return;
        }
        if (TryPay(profile, next.Cost, cmd, _ => $"resources to limit break fellow {cmd.Id}"))
        {
            fellow.LastLimitBreakLevel = next.Level;
            CheckFellowPower(profile, cmd);
        }
    }

    internal void UpgradeAwakenLevel(VelmorinGameProfile profile, FellowUpgradeAwakenLevelCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var fellow, out var config)) return;
        if (fellow.AwakenLevel >= config.AwakenMaxLevel)
        {
            LogUtil.LogError(this, $"Fellow {cmd.Id} already at max allowed awakening level {config.AwakenMaxLevel}.");
            return;
        }
        var target = fellow.AwakenLevel + 1;
        if (rules.Config<FellowCommonDataProvider>(profile).AwakenLevels.Find(level => level.Level == target) is not { } awakening)
        {
            LogUtil.LogError(this, $"No awakening level {target} in config!");
            return;
        }
        var unlock = awakening.GetUnlock(cmd.Id);
        if (!unlock.IsUnlocked(profile, rules.QuestProgressController))
        {
            LogUtil.LogError(this, $"Fellow {cmd.Id} awakening level {target} is locked. " +
                $"Unlock condition not met: {unlock.GetConfigUnlockString().Replace(BinaryQuest.Separator, ' ')}");
            return;
        }
        if (TryPay(profile, awakening.Cost, cmd, _ => $"resources to upgrade fellow {cmd.Id} awakening level to {target}"))
        {
            fellow.AwakenLevel = target;
            CheckFellowPower(profile, cmd);
        }
    }

    internal void UpgradeStellaLevel(VelmorinGameProfile profile, FellowUpgradeStellaLevelCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var fellow, out var config)) return;
        if (!config.IsUpgradeable)
        {
            LogUtil.LogError(this, $"Fellow {cmd.Id} is not upgradeable.");
            return;
        }
        var rarity = GetRarity(profile, fellow, out var levelsOnRarity);
        if (rarity >= config.MaxRarity && levelsOnRarity >= GetStellaLevelsOnRarity(profile, rarity))
        {
            LogUtil.LogError(this, $"{cmd.Id} is already at max rarity {config.MaxRarity} with max ({levelsOnRarity}) stella levels.");
            return;
        }
        var target = fellow.StellaLevel + 1;
        if (!config.StellaLevels.TryGetValue(target, out var level))
        {
            LogUtil.LogError(this, $"No stella level data found for fellow {cmd.Id} at level {target}.");
            return;
        }
        if (TryPay(profile, level.Cost, cmd, price => $"resource {price.ResourceType} to upgrade stella for {cmd.Id}"))
        {
            fellow.StellaLevel = target;
            CheckFellowPower(profile, cmd);
        }
    }

    internal void UpgradeSkill(VelmorinGameProfile profile, FellowUpgradeSkillCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var fellow, out _) || !AreLevelsValid(cmd.Levels)) return;
        if (!rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(cmd.SkillId, out var skill))
        {
            LogUtil.LogError(this, $"Skill with ID {cmd.SkillId} not found in skills data.");
            return;
        }
        if (!IsSkillUnlocked(cmd.SkillId, fellow, cmd.SkillCategory, profile, out var reason))
        {
            LogUtil.LogError(this, $"Skill {cmd.SkillId} is not unlocked for {cmd.Id}. Reason: {reason}");
            return;
        }
        var level = skill.LevelInitial + GetBoughtLevels(fellow, cmd.SkillId);
        BuySkillLevels(profile, fellow, cmd.SkillId, skill, level, skill.LevelMax, cmd.Levels, $"fellow {cmd.Id}", cmd);
    }

    /// <param name="id">The skill, or the slot of a skin's skill.</param>
    /// <param name="owner">The fellow as the log names it.</param>
    void BuySkillLevels(VelmorinGameProfile profile, FellowOwnedData fellow, string id, SkillData skill, int level, int maxLevel,
        int levels, string owner, CommandDataBase cmd, [CallerMemberName] string caller = "")
    {
        var target = (long)level + levels;
        if (target > maxLevel)
        {
            LogUtil.LogError(this, $"Cannot level up skill {id} for {owner} to {target}. Max level is {maxLevel}.", memberName: caller);
            return;
        }
        PriceConfig price = new(skill.CostResourceId,
            skill.GetUpgradeCost(GetBoughtLevels(fellow, id), levels, rules.Config<MathFunctions>(profile)));
        if (!TryPay(profile, [price], cmd, _ => $"resource {price.ResourceType} to level up skill {id} for {fellow.Id} to level {target}", caller))
        {
            return;
        }
        var owned = fellow.Skills.Find(candidate => candidate.Id == id);
        if (owned is null) fellow.Skills.Add(owned = new OwnedFellowSkillData { Id = id });
        owned.UpgradeLevel += levels;
        CheckFellowPower(profile, cmd);
    }

    /// <summary>A command comes from outside: it can't take levels away, nor buy none.</summary>
    bool AreLevelsValid(int levels, [CallerMemberName] string caller = "")
    {
        if (levels < 1) LogUtil.LogError(this, $"Cannot level up by {levels} levels.", memberName: caller);
        return levels >= 1;
    }

    /// <summary>Takes all prices, or none when one of them can't be paid.</summary>
    /// <param name="purpose">What is not enough, and for what.</param>
    bool TryPay(VelmorinGameProfile profile, List<PriceConfig> prices, CommandDataBase cmd, Func<PriceConfig, string> purpose,
        [CallerMemberName] string caller = "")
    {
        var isPaid = profile.TrySpendResources(prices, rules, cmd, out var missing);
        if (!isPaid)
        {
            LogUtil.LogError(this, $"Not enough {purpose(missing!)}. Required: {missing!.Price}, " +
                $"Available: {profile.GetResourceCount(missing.ResourceType, rules)}.", memberName: caller);
        }
        return isPaid;
    }
}
