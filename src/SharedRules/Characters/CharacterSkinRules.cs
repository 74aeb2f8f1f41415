using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>A skin that the player has.</summary>
public abstract class CharacterOwnedSkinData
{
    public int Level;

    /// <summary>The player has looked at it.</summary>
    public bool Seen;
}

/// <summary>
/// Getting and raising skins, the same for fellows and family members. Every skin is paid with a resource of its own,
/// one for each step, and may come before its character.
/// </summary>
/// <param name="module">Names itself in the log.</param>
public abstract class CharacterSkinRules<TSkin, TUpgrade, TOwnedSkin>(RulesHost rules, object module) : ICharacterSkinRules
    where TSkin : CharacterSkinData<Dictionary<int, TUpgrade>, TUpgrade>, new()
    where TUpgrade : CharacterSkinUpgrade
    where TOwnedSkin : CharacterOwnedSkinData, new()
{
    protected RulesHost Rules { get; } = rules;

    protected abstract CharacterSkinsDataProvider<TSkin, TUpgrade> GetTable(VelmorinGameProfile profile);

    /// <summary>Character id to skin id to the owned skin; absent before the first.</summary>
    protected abstract ref SortedTextMap<SortedTextMap<TOwnedSkin>>? OwnedSkins(VelmorinGameProfile profile);

    public abstract string GetResourceId(string characterId, string skinId);

    /// <summary>The level above which the skin can't be bought.</summary>
    protected virtual int GetMaxLevel(TSkin skin) => skin.MaxLevel;

    /// <summary>Brings up to date what skins raise.</summary>
    protected abstract void Refresh(VelmorinGameProfile profile, CommandDataBase cmd);

    public IEnumerable<CharacterSkinData> GetAll(VelmorinGameProfile profile, string characterId) =>
        GetTable(profile).GetSkins(characterId)?.Values ?? [];

    public TOwnedSkin? FindOwned(VelmorinGameProfile profile, string characterId, string skinId) =>
        OwnedSkins(profile)?.GetValueOrDefault(characterId)?.GetValueOrDefault(skinId);

    /// <param name="lockReason">What the player still has to do; empty without a language, null for an unknown or owned skin.</param>
    public bool IsUnlocked(VelmorinGameProfile profile, string characterId, string skinId, out string? lockReason, ILocalization? localization)
    {
        lockReason = null;
        return GetTable(profile).TryGetSkin(characterId, skinId, out var skin) && (FindOwned(profile, characterId, skinId) is not null ||
            skin.IsUnlocked(profile, Rules.QuestProgressController, localization, out lockReason));
    }

    public bool IsUnlocked(VelmorinGameProfile profile, string characterId, string skinId) =>
        IsUnlocked(profile, characterId, skinId, out _, null);

    /// <summary>0 for a locked skin; the default look has one level.</summary>
    public int GetLevel(VelmorinGameProfile profile, string characterId, string skinId) =>
        string.IsNullOrEmpty(skinId) ? 1
        : IsUnlocked(profile, characterId, skinId) ? FindOwned(profile, characterId, skinId)?.Level ?? 1
        : 0;

    /// <summary>Whether the player can get the skin now.</summary>
    public bool CanExchange(VelmorinGameProfile profile, string characterId, string skinId) =>
        GetTable(profile).GetSkin(characterId, skinId) is not null && !IsUnlocked(profile, characterId, skinId) &&
        HasResource(profile, characterId, skinId);

    /// <summary>Whether the player can raise the skin now.</summary>
    public bool CanUpgrade(VelmorinGameProfile profile, string characterId, string skinId) =>
        IsUnlocked(profile, characterId, skinId) &&
        GetLevel(profile, characterId, skinId) < GetTable(profile).GetSkin(characterId, skinId)!.MaxLevel &&
        HasResource(profile, characterId, skinId);

    /// <summary>Whether the player has the skin but hasn't looked at it.</summary>
    public bool IsNew(VelmorinGameProfile profile, string characterId, string skinId) =>
        IsUnlocked(profile, characterId, skinId) && FindOwned(profile, characterId, skinId)?.Seen != true;

    /// <summary>Whether the player can buy a level of one of the skin's skills now.</summary>
    /// <param name="boughtLevels">Of a skill by its place in the skin.</param>
    public bool CanUpgradeSkill(VelmorinGameProfile profile, string characterId, string skinId, Func<string, int> boughtLevels)
    {
        var skin = GetTable(profile).GetSkin(characterId, skinId);
        var skinLevel = GetLevel(profile, characterId, skinId);
        return skin is not null && skinLevel >= 1 && skin.Skills.Exists(slot =>
        {
            if (!Rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(slot.SkillId, out var skill)) return false;
            var bought = boughtLevels(slot.Id);
            var (level, maxLevel) = skin.GetSkillLevels(slot, skill, skinLevel);
            return maxLevel >= 1 && level + bought < maxLevel &&
                profile.GetResourceCount(skill.CostResourceId, Rules) >= skill.GetUpgradeCost(bought, 1, Rules.Config<MathFunctions>(profile));
        });
    }

    /// <summary>The skills and effects for fellows of all skins that are unlocked and may be shown, each with its level.</summary>
    /// <param name="boughtLevels">Of a skill by its place in the skin.</param>
    public IEnumerable<(SkillData Skill, int Level)> GetSkillsAtWork(VelmorinGameProfile profile, string characterId,
        Func<string, int> boughtLevels, FellowSkillBuffs buffs)
    {
        var ownedSkins = OwnedSkins(profile)?.GetValueOrDefault(characterId);
        foreach (var skin in GetTable(profile).GetSkins(characterId)?.Values ?? [])
        {
            var owned = ownedSkins?.GetValueOrDefault(skin.SkinId);
            if (!skin.IsShowUnlocked(profile, Rules.QuestProgressController) ||
                (owned is null && !skin.IsUnlocked(profile, Rules.QuestProgressController)))
            {
                continue;
            }
            var skinLevel = owned?.Level ?? 1;
            foreach (var slot in skin.Skills)
            {
                if (buffs.Find(slot.SkillId) is { } skill)
                {
                    var (level, maxLevel) = skin.GetSkillLevels(slot, skill, skinLevel);
                    yield return (skill, Math.Min(level + boughtLevels(slot.Id), maxLevel));
                }
            }
            foreach (var slot in skin.Effects)
            {
                if (buffs.Find(slot.SkillId) is { } skill)
                {
                    yield return (skill, skin.GetEffectLevel(slot, skill, skinLevel));
                }
            }
        }
    }

    /// <summary>Gives a skin for nothing, also before its character joins.</summary>
    /// <returns>False when the player has it, null when there is no such skin.</returns>
    internal bool? TryGive(VelmorinGameProfile profile, string characterId, string skinId)
    {
        if (GetTable(profile).GetSkin(characterId, skinId) is null) return null;
        var isNew = FindOwned(profile, characterId, skinId) is null;
        OpenOwned(profile, characterId, skinId);
        return isNew;
    }

    internal void ExchangeSkin(VelmorinGameProfile profile, CharacterSkinCommand cmd)
    {
        LogUtil.Log(module, cmd.ToString());
        var (characterId, skinId) = (cmd.CharacterId, cmd.SkinId);
        if (!TryFind(profile, characterId, skinId, out _)) return;
        if (FindOwned(profile, characterId, skinId) is not null)
        {
            LogUtil.LogWarning(module, $"Character {characterId} already has skin {skinId} in collection!");
            return;
        }
        if (TrySpendResource(profile, characterId, skinId, cmd, $"Not enough resource to unlock skin {skinId}!"))
        {
            OpenOwned(profile, characterId, skinId);
            Refresh(profile, cmd);
        }
    }

    internal void UpgradeSkin(VelmorinGameProfile profile, CharacterSkinCommand cmd)
    {
        LogUtil.Log(module, cmd.ToString());
        var (characterId, skinId) = (cmd.CharacterId, cmd.SkinId);
        if (!TryFind(profile, characterId, skinId, out var skin) || !CheckUnlocked(profile, characterId, skinId)) return;
        var maxLevel = GetMaxLevel(skin);
        if (GetLevel(profile, characterId, skinId) >= maxLevel)
        {
            LogUtil.LogError(module, $"Skin {skinId} is already at max level {maxLevel}.");
            return;
        }
        if (TrySpendResource(profile, characterId, skinId, cmd, $"Character {characterId} doesn't have enough resource to upgrade skin {skinId}!"))
        {
            OpenOwned(profile, characterId, skinId).Level++;
            Refresh(profile, cmd);
        }
    }

    internal void SetSeenSkin(VelmorinGameProfile profile, CharacterSkinCommand cmd)
    {
        LogUtil.Log(module, cmd.ToString());
        if (TryFind(profile, cmd.CharacterId, cmd.SkinId, out _) && CheckUnlocked(profile, cmd.CharacterId, cmd.SkinId))
        {
            OpenOwned(profile, cmd.CharacterId, cmd.SkinId).Seen = true;
        }
    }

    /// <summary>The default look, which has no id, can always be worn. Says what speaks against any other.</summary>
    public bool CanWear(VelmorinGameProfile profile, string characterId, string skinId, [CallerMemberName] string caller = "")
    {
        if (string.IsNullOrEmpty(skinId)) return true;
        if (GetTable(profile).GetSkin(characterId, skinId) is null)
        {
            LogUtil.LogError(module, $"{characterId} doesn't have skin \"{skinId}\" in config!", memberName: caller);
            return false;
        }
        return CheckUnlocked(profile, characterId, skinId, caller);
    }

    /// <summary>A skill of a skin with the levels that the skin gives it; null, with a line in the log, when it can't be learnt.</summary>
    /// <param name="slotId">The skill's place in the skin.</param>
    public (SkillData Skill, int Level, int MaxLevel)? FindSkill(VelmorinGameProfile profile, string characterId, string skinId, string slotId,
        [CallerMemberName] string caller = "")
    {
        if (string.IsNullOrEmpty(skinId) || GetTable(profile).GetSkin(characterId, skinId) is not { } skin)
        {
            return Refuse($"Couldn't find skin with id {skinId}!");
        }
        if (skin.Skills.Find(candidate => candidate.Id == slotId) is not { } slot)
        {
            return Refuse($"Couldn't find skill with id {slotId} in skin {skinId}!");
        }
        if (!IsUnlocked(profile, characterId, skinId)) return Refuse($"Skin with ID {skinId} not unlocked for {characterId}!");
        if (!Rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(slot.SkillId, out var skill))
        {
            return Refuse($"Skill with ID {slot.SkillId} not found in skills data. (skin {skinId}, skill {slotId})");
        }
        var (level, maxLevel) = skin.GetSkillLevels(slot, skill, GetLevel(profile, characterId, skinId));
        return maxLevel >= 1 ? (skill, level, maxLevel) : Refuse($"Skill {slotId} is not unlocked for {characterId}.");

        (SkillData, int, int)? Refuse(string reason)
        {
            LogUtil.LogError(module, reason, memberName: caller);
            return null;
        }
    }

    bool TryFind(VelmorinGameProfile profile, string characterId, string skinId, [NotNullWhen(true)] out TSkin? skin,
        [CallerMemberName] string caller = "")
    {
        skin = string.IsNullOrEmpty(skinId) ? null : GetTable(profile).GetSkin(characterId, skinId);
        if (skin is null)
        {
            LogUtil.LogError(module, string.IsNullOrEmpty(skinId) ? "Empty !" : $"Couldn't find skin {skinId}!", memberName: caller);
        }
        return skin is not null;
    }

    bool CheckUnlocked(VelmorinGameProfile profile, string characterId, string skinId, [CallerMemberName] string caller = "")
    {
        var isUnlocked = IsUnlocked(profile, characterId, skinId);
        if (!isUnlocked) LogUtil.LogError(module, $"Skin {skinId} is not unlocked!", memberName: caller);
        return isUnlocked;
    }

    bool TrySpendResource(VelmorinGameProfile profile, string characterId, string skinId, CommandDataBase cmd, string refusal,
        [CallerMemberName] string caller = "")
    {
        var isPaid = profile.TrySpendResource(GetResourceId(characterId, skinId), 1, Rules, cmd);
        if (!isPaid) LogUtil.LogError(module, refusal, memberName: caller);
        return isPaid;
    }

    bool HasResource(VelmorinGameProfile profile, string characterId, string skinId) =>
        profile.GetResourceCount(GetResourceId(characterId, skinId), Rules) > 0;

    /// <summary>A skin that a condition unlocked has no record until now.</summary>
    TOwnedSkin OpenOwned(VelmorinGameProfile profile, string characterId, string skinId)
    {
        var skins = (OwnedSkins(profile) ??= new()).GetOrNew(characterId);
        if (!skins.TryGetValue(skinId, out var skin)) skins[skinId] = skin = new TOwnedSkin { Level = 1 };
        return skin;
    }
}
