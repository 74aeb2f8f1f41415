namespace Velmorin.SharedRules;

/// <summary>What one level of a skin changes in its effect and skill slots.</summary>
public class CharacterSkinUpgrade
{
    public List<CharacterSkinEffectUpgrade> EffectUpgrades = [];
    public List<CharacterSkinSkillUpgrade> SkillUpgrades = [];
}

public sealed class CharacterSkinEffectUpgrade
{
    public string Id = "";
    public int Level;
}

public sealed class CharacterSkinSkillUpgrade
{
    public string Id = "";
    public int InitialLevel;
    public int MaxLevel;
}
