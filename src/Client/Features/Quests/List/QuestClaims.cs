namespace Velmorin.Client.Features;

/// <summary>What every list of quests asks and does.</summary>
public static class QuestClaims
{
    public static QuestProgressState StateOf(this Player player, QuestDataWrapper quest) =>
        player.Rules.QuestProgressController.GetQuestState(player.Profile, quest);

    /// <summary>A claim would pay it.</summary>
    public static bool IsReady(this Player player, QuestDataWrapper quest) =>
        !quest.ServerDataData.IsClaimed && player.StateOf(quest).IsCompleted && player.IsUnlocked(quest.ConfigData.binaryQuestUnlock);

    /// <summary>The dot of a list: one of its rows offers a claim.</summary>
    public static bool HasReady(this Player player, IEnumerable<QuestDataWrapper> quests) =>
        quests.Any(quest => player.IsReady(quest) && player.IsUnlocked(quest.ConfigData.showBinaryQuestUnlock));

    /// <summary>The same for all that the profile holds of an activity.</summary>
    public static bool HasReadyQuest(this Player player, string activityName) => player.HasReady(player.UnclaimedQuests(activityName));

    /// <summary>What the profile holds of an activity, also when its lists are empty. It starts no quests.</summary>
    public static IEnumerable<QuestDataWrapper> UnclaimedQuests(this Player player, string activityName)
    {
        var sheet = player.Table<ActivitiesQuestsConfigProvider>();
        return from record in player.Profile.QuestsData.Quests
               where record.ActivityName == activityName && !record.IsClaimed
               let row = sheet.Find(record.Id)
               where row is not null
               select new QuestDataWrapper(row, record);
    }

    /// <summary>Claims those that are ready in one command, and gives back what was paid.</summary>
    /// <param name="command">One that names the run, where the points of the quests count for its leaderboard.</param>
    public static List<RewardBase> ClaimReady(this Player player, IEnumerable<QuestDataWrapper> quests, ClaimQuestRewardCommand? command = null)
    {
        var ready = quests.Where(player.IsReady).Select(quest => (Quest: quest, Before: TimesPaid(quest), Gifts: player.AsReceived(quest.ConfigData.rewards))).ToList();
        if (ready.Count == 0) return [];
        command ??= new();
        command.Ids = ready.ConvertAll(claim => claim.Quest.ConfigData.id);
        player.Execute(command);
        return RewardBase.CombineRewards(
            ready.SelectMany(claim => Enumerable.Repeat(claim.Gifts, TimesPaid(claim.Quest) - claim.Before)).SelectMany(all => all));

        static int TimesPaid(QuestDataWrapper quest) => quest.ServerDataData.RepeatCount + (quest.ServerDataData.IsClaimed ? 1 : 0);
    }

    /// <summary>Claims those that are ready, and shows what they paid. True when they did.</summary>
    public static bool ClaimQuests(this GameUi ui, IEnumerable<QuestDataWrapper> quests)
    {
        var paid = ui.Player.ClaimReady(quests);
        ui.ShowGains(paid);
        return paid.Count > 0;
    }

    /// <summary>Leads to where the goal is reached.</summary>
    public static void GoToGoal(this GameUi ui, QuestProgressConfigData goal) => ui.Get<QuestGoToController>().Lead(goal);

    /// <summary>A goal such as coming back tomorrow has no place to lead to.</summary>
    public static bool KnowsWayTo(this GameUi ui, QuestProgressConfigData goal) => ui.Get<QuestGoToController>().RouteOf(goal) is not null;
}
