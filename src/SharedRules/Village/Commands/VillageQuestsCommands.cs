namespace Velmorin.SharedRules.Village.Commands;

public sealed class SelectNextVillageQuestCommand : CommandDataBase
{
    /// <summary>The quest line.</summary>
    public string Type = "";
}
