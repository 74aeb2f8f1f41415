namespace Velmorin.Playthrough;

/// <summary>For the tests of every window with quests.</summary>
public static class QuestHands
{
    /// <summary>Brings quests that count, and have begun, to their goals.</summary>
    public static void Complete(this PlayedGame game, params int[] questIds) => game.Change(profile =>
    {
        foreach (var record in profile.QuestsData.Quests.Where(record => questIds.Contains(record.Id)))
        {
            record.Progress = game.Player.Table<ActivitiesQuestsConfigProvider>().Find(record.Id)!.questConfigData.QuestProgressConfigData.quest_value;
        }
    });

    /// <summary>What the rewards window was opened with, as "resource,gems,20".</summary>
    public static List<string> CloseRewards(this PlayedGame game)
    {
        var window = game.Find<RewardsWindow>(nameof(RewardsWindow));
        game.Until(() => window.IsAtRest);
        var rewards = window.Data.ConvertAll(reward => reward.ToString());
        window.HideWindow();
        game.Until(() => !window.Active);
        game.Settle();
        return rewards;
    }
}
