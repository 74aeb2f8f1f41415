namespace Velmorin.SharedRules;

public sealed class ArtifactsServerData
{
    public List<OwnedArtifactData> OwnedArtifacts = [];
}

public sealed class OwnedArtifactData
{
    /// <summary>The one artifact, unique among those the player owns.</summary>
    public string UId = "";

    /// <summary>The artifact's row in the sheet.</summary>
    public string Id = "";
    public int Level;
    public int AwakenLevel;

    /// <summary>The fellow who wears it; empty when nobody does.</summary>
    public string OwnerFellowId = "";

    /// <summary>Enhance slots, in the order they were gained.</summary>
    public List<ArtifactEnhanceServerData> Skills = [];

    /// <summary>Activated materias, by slot index.</summary>
    public List<ArtifactMateriaServerData> Materias = [];
}

public sealed class ArtifactEnhanceServerData
{
    public CoreType CoreType;

    /// <summary>The bonus in percent for a wearer of the same core type.</summary>
    public int Value;
    public int EnhanceCountGold;
    public int EnhanceCountAdvanced;

    /// <summary>The core type drawn last and not accepted yet; No when nothing is pending.</summary>
    public CoreType LastCoreTypeResult;
    public int LastValueResult;
}

public sealed class ArtifactMateriaServerData
{
    public int Level;
    public int LastLimitBreakLevel;
    public List<ArtifactMateriaSkillServerData> Skills = [];
}

public sealed class ArtifactMateriaSkillServerData
{
    public string Id = "";
    public decimal AdditionalValue;
}
