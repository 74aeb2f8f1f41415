namespace Velmorin.SharedRules.Quests;

/// <summary>All quests that the player is working on, whichever feature they belong to.</summary>
public sealed class QuestsServerData
{
    public List<QuestServerData> Quests = [];

    /// <summary>
    /// Tells the quests that the player did something. A quest without modulation counts every report of its type,
    /// one with a modulation only the reports of the same.
    /// </summary>
    public void AddQuestProgressByType(string type, ulong progress, string? modulation = null)
    {
        foreach (var quest in Quests)
        {
            if (quest.Type == type && (string.IsNullOrEmpty(quest.Modulation) || quest.Modulation == modulation))
            {
                unchecked
                {
                    quest.Progress += progress;
                }
            }
        }
    }

    /// <summary>A negative number takes progress back.</summary>
    public void AddQuestProgressByType(string type, int progress, string? modulation = null) =>
        AddQuestProgressByType(type, unchecked((ulong)progress), modulation);
}
