namespace Velmorin.SharedRules;

/// <summary>One skin of a fellow or a family member.</summary>
public abstract class CharacterSkinData : BinaryUnlockableWithShowUnlock
{
    public string SkinId = "";
    public string CharacterId = "";
    public CharacterSkinGrade Grade;
    public List<CharacterSkinSkill> Effects = [];
    public List<CharacterSkinSkill> Skills = [];
    public CharacterAssetsData Assets = new();
    public int MaxLevel;

    public bool IsUpgradeable => MaxLevel > 1;

    /// <summary>A skin without a condition is never unlocked by one: it has to be bought or won.</summary>
    public override bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        BinaryUnlock is { IsEmpty: false } && base.IsUnlocked(profile, questProgressController);

    /// <summary>What this very level changes; null when it isn't listed.</summary>
    public abstract CharacterSkinUpgrade? GetChanges(int skinLevel);

    /// <summary>What the skin's level gives to a skill slot: a slot keeps it until a higher level names it again.</summary>
    public CharacterSkinSkillUpgrade? GetSkillUpgrade(string slotId, int skinLevel) =>
        FindUpgrade(skinLevel, upgrade => upgrade.SkillUpgrades.Find(slot => slot.Id == slotId));

    /// <summary>The level that a skill of the skin has before any is bought, and its highest; below 1 that one is locked.</summary>
    public (int Level, int MaxLevel) GetSkillLevels(CharacterSkinSkill slot, SkillData skill, int skinLevel)
    {
        var upgrade = GetSkillUpgrade(slot.Id, skinLevel);
        return (skill.LevelInitial + (upgrade?.InitialLevel ?? 0), skill.LevelMax + (upgrade?.MaxLevel ?? 0));
    }

    /// <summary>The levels that the skin's level gives to an effect slot.</summary>
    public int GetEffectLevel(string slotId, int skinLevel) =>
        FindUpgrade(skinLevel, upgrade => upgrade.EffectUpgrades.Find(slot => slot.Id == slotId))?.Level ?? 0;

    /// <summary>The level at which an effect of the skin works.</summary>
    public int GetEffectLevel(CharacterSkinSkill slot, SkillData skill, int skinLevel) =>
        Math.Min(skill.LevelInitial + GetEffectLevel(slot.Id, skinLevel), skill.LevelMax);

    T? FindUpgrade<T>(int skinLevel, Func<CharacterSkinUpgrade, T?> find) where T : class
    {
        for (var level = skinLevel; level >= 1; level--)
        {
            if (GetChanges(level) is { } upgrade && find(upgrade) is { } found) return found;
        }
        return null;
    }
}

/// <summary>A skin with its table of levels.</summary>
public class CharacterSkinData<TUpgrades, TUpgrade> : CharacterSkinData
    where TUpgrades : IDictionary<int, TUpgrade>, new()
    where TUpgrade : CharacterSkinUpgrade
{
    /// <summary>What each level of the skin changes.</summary>
    public TUpgrades Upgrades = new();

    public override CharacterSkinUpgrade? GetChanges(int skinLevel) => Upgrades.TryGetValue(skinLevel, out var upgrade) ? upgrade : null;
}

/// <summary>A slot of a skin that holds an effect or a skill.</summary>
public sealed class CharacterSkinSkill
{
    public string Id = "";
    public string SkillId = "";
    public string CustomName = "";
    public string CustomIcon = "";

    public override string ToString() => string.Join(';', Id, SkillId, CustomName, CustomIcon);
}
