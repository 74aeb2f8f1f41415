namespace Velmorin.SharedRules;

/// <summary>One fellow as the sheet describes it.</summary>
public sealed class FellowConfigData(SheetRow row) : CharacterConfigData(row)
{
    public CoreType Type;
    public int BaseAptitude;

    /// <summary>The level of a fellow who has just joined.</summary>
    public int InitialLevel;
    public int BaseLevelCap;

    /// <summary>The circle of fellows that this one belongs to; empty for none.</summary>
    public string Set = "";
    public List<FellowUnlockableSkillData> AptitudeSkills = [];

    /// <summary>0 for a fellow who can't awaken.</summary>
    public int AwakenMaxLevel;
    public List<FellowUnlockableSkillData> AwakenSkills = [];
    public FellowStellaLevelDictionary StellaLevels = [];
    public FellowOperationData OperationData = new();
}

/// <summary>A skill that a fellow has once its condition is met.</summary>
public sealed class FellowUnlockableSkillData : BinaryUnlockable
{
    public string SkillId = "";

    /// <summary>Reads "skill|skill:condition".</summary>
    public static List<FellowUnlockableSkillData> ReadList(string text) =>
        string.IsNullOrWhiteSpace(text) ? [] : text.Split('|').Select(Read).ToList();

    public static FellowUnlockableSkillData Read(string text)
    {
        var parts = text.Split(':', 2);
        return new() { SkillId = parts[0], BinaryUnlock = parts.Length > 1 ? new BinaryQuest(parts[1]) : null };
    }

    public override string ToString() => BinaryUnlock is null ? SkillId : $"{SkillId}:{BinaryUnlock.GetConfigUnlockString()}";
}

/// <summary>How a fellow helps in the village.</summary>
public sealed class FellowOperationData
{
    /// <summary>The fellow's operation skill; null for none.</summary>
    public string? SkillId;
    public List<FellowUnlockableSkillData> AdditionalEffects = [];

    /// <summary>Reads "skill|effect|effect:condition".</summary>
    public static FellowOperationData Read(string text)
    {
        var parts = text.Split('|');
        return new() { SkillId = parts[0], AdditionalEffects = parts.Skip(1).Select(FellowUnlockableSkillData.Read).ToList() };
    }

    public override string ToString() => string.Join('|', AdditionalEffects.Select(effect => effect.ToString()).Prepend(SkillId));
}
