namespace Velmorin.SharedRules;

/// <summary>The family members that a player owns, and the dates with them.</summary>
public sealed class FamilyServerData
{
    public List<FamilyOwnedData>? Collection;

    /// <summary>Member id to skin id to the owned skin.</summary>
    public SortedTextMap<SortedTextMap<FamilyOwnedSkinData>>? OwnedSkins;
    public int SingleDatesThisWeek;
    public string? LastSingleDateTime;

    /// <summary>The member who must be the partner of the next random date; empty when nobody must.</summary>
    public string? NextDateFamilyId;

    public DateTime GetLastSingleDateTime() => LastSingleDateTime.ToDateTimeISOFormat();
}

public sealed class FamilyOwnedData
{
    public string Id = "";
    public FamilyBond Bond;

    /// <summary>The worn skin; empty or absent for the default look.</summary>
    public string? Skin;
    public int StellaLevel;
    public int LatencyCapLevel;
    public int Latency;

    /// <summary>Levels of the skills of the member's skins; absent before the first upgrade.</summary>
    public List<FamilyOwnedSkillData>? Skills;
    public SortedTextMap<FamilyOwnedBlessingSkillData> BlessingSkills = new();
    public SortedTextMap<FamilyOwnedBuildingSkillData> BuildingSkills = new();

    /// <summary>Flat intimacy by its source, such as "Gifts" and "Roaming".</summary>
    public SortedTextMap<int> FixedIntimacyBonus = new();
    public SortedTextMap<int> FixedBlessingPowerBonus = new();

    /// <summary>The fellow placed in each custom blessing slot.</summary>
    public SortedTextMap<string> CustomBlessedFellows = new();
}

public sealed class FamilyOwnedSkillData
{
    public string Id = "";
    public int UpgradeLevel;
}

public sealed class FamilyOwnedBlessingSkillData
{
    public string Id = "";
    public int UpgradeLevel;
}

public sealed class FamilyOwnedBuildingSkillData
{
    /// <summary>Left empty: the key under which the record is kept names the skill.</summary>
    public string? Id;
    public int LevelUpgradeCount;
    public int EasyUpgradeAttempts;
    public int UpgradeAttempts;
}

public sealed class FamilyOwnedSkinData : CharacterOwnedSkinData;
