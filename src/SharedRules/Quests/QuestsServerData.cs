namespace Velmorin.SharedRules.Quests;

/// <summary>All quests that the player is working on, whichever feature they belong to.</summary>
public sealed class QuestsServerData
{
    public List<QuestServerData> Quests = [];
}
