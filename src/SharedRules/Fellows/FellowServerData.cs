namespace Velmorin.SharedRules;

/// <summary>The fellows that a player owns. Absent collections count as empty; their first writer creates them.</summary>
public sealed class FellowServerData
{
    public List<FellowOwnedData>? Collection;

    /// <summary>Fellow id to skin id to the owned skin.</summary>
    public SortedTextMap<SortedTextMap<FellowOwnedSkinData>>? OwnedSkins;
}

public sealed class FellowOwnedData
{
    public string Id = "";
    public int Level;

    /// <summary>The level of the last limit break, 0 before the first.</summary>
    public int LastLimitBreakLevel;
    public int AwakenLevel;
    public int StellaLevel;

    /// <summary>The worn skin; empty or absent for the default look.</summary>
    public string? Skin;
    public List<OwnedFellowSkillData> Skills = [];

    /// <summary>Power granted by other features, summed by feature name.</summary>
    public SortedTextMap<int> FixedPowerBonus = new();
}

public sealed class OwnedFellowSkillData
{
    /// <summary>A skill id, or the slot id of a skin's skill.</summary>
    public string Id = "";

    /// <summary>Levels bought above the skill's first level.</summary>
    public int UpgradeLevel;
}

public sealed class FellowOwnedSkinData : CharacterOwnedSkinData;
