/*
 * Carries the request to move a quest line to its next quest.
 */
namespace Velmorin.SharedRules;

public sealed class SelectNextVillageQuestCommand : CommandDataBase
{
    /// <summary>The quest line.</summary>
    public string Type = "";
}
