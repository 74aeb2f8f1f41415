namespace Velmorin.SharedRules;

public sealed class AchievementsServerData
{
    /// <summary>The level of each achievement, by its id as text; 1 when absent.</summary>
    public SortedTextMap<int> Achievements = new();
}

public sealed class PlayerAchievementsServerData
{
    public SortedTextMap<bool> Unlocked = new();
}
