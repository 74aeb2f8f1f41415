namespace Velmorin.SharedRules;

public sealed class EquipCommand : CommandDataBase
{
    public string Uid = "";
    public string FellowId = "";
}

public sealed class UnequipCommand : CommandDataBase
{
    public string Uid = "";
}

/// <summary>Destroys artifacts for resources.</summary>
public sealed class RecycleCommand : CommandDataBase
{
    public List<string> uids = [];
}

public sealed class ArtifactUpgradeCommand : CommandDataBase
{
    public string Uid = "";
}

/// <summary>Draws a new result for one enhance slot; it waits there until it is accepted.</summary>
public sealed class ArtifactEnhanceCommand : CommandDataBase
{
    public string Uid = "";
    public int Index;
    public bool IsAdvanced;
}

public sealed class ArtifactAcceptEnhanceCommand : CommandDataBase
{
    public string Uid = "";
    public int Index;
}

public sealed class ArtifactAwakenCommand : CommandDataBase
{
    public string Uid = "";
}

/// <summary>Opens the artifact's next materia slot, whichever one was selected.</summary>
public sealed class ArtifactMateriaActivateCommand : CommandDataBase
{
    public string Uid = "";
    public int MateriaId;
}

public sealed class ArtifactMateriaUpgradeCommand : CommandDataBase
{
    public string Uid = "";
    public int MateriaId;
}

public sealed class ArtifactMateriaLimitBreakCommand : CommandDataBase
{
    public string Uid = "";
    public int MateriaId;
}
