namespace Velmorin.Client.Features;

/// <summary>Puts the quests of running activities into the profile, takes those of ended ones out, and lists them for every quest window.</summary>
public sealed class ActivitiesQuestsModule : IClientActivity
{
    readonly Player player;
    readonly Activities activities;

    public ActivitiesQuestsModule(Player player, ClientActivities client, ServerActivities server, Activities activities)
    {
        (this.player, this.activities) = (player, activities);
        client.RegisterActivity(this);
        server.RegisterActivity(this);
    }

    ActivitiesQuestsConfigProvider Config => player.Table<ActivitiesQuestsConfigProvider>();

    List<QuestServerData> Records => player.Profile.QuestsData.Quests;

    /// <summary>
    /// The quests of an activity, else of a group, else of a visual group, which also filters the other two; in the order of
    /// the sheet. Those that are due are started first. An activity that doesn't run, or is in its claim phase, has none.
    /// </summary>
    public IReadOnlyList<QuestDataWrapper> GetQuests(string? activityName = null, string? activityGroup = null, string? visualGroup = null)
    {
        var key = string.IsNullOrEmpty(activityName) ? activityGroup : activityName;
        var rows = string.IsNullOrEmpty(key) ? Config.QuestsViaVisualGroup[visualGroup ?? ""] : Config.ListOf(key);
        List<QuestDataWrapper> quests = [];
        foreach (var list in rows.GroupBy(row => (row.activity_name, row.activity_group)))
        {
            if (PlayedActivity(list.Key.activity_name, list.Key.activity_group) is not { } name) continue;
            if (list.Any(row => RecordOf(row) is null && player.IsUnlocked(row.binaryQuestUnlock)))
            {
                player.Execute(new StartActivitiesQuestsCommand { ActivityNames = [name] });
            }
            foreach (var row in list.Where(row => string.IsNullOrEmpty(visualGroup) || row.visual_group == visualGroup))
            {
                if (RecordOf(row) is { } record && record.ActivityName == name) quests.Add(new QuestDataWrapper(row, record));
            }
        }
        return quests;
    }

    /// <summary>Quests of the server's events start when they are first listed.</summary>
    public void ActivitiesStartedEvent(IReadOnlyList<ClientActivityStartData> started)
    {
        var names = started.Select(activity => activity.ActivityName).Where(Config.quests.ContainsKey).ToList();
        if (names.Count > 0) player.Execute(new StartActivitiesQuestsCommand { ActivityNames = names });
    }

    public void ActivitiesFinishedEvent(IReadOnlyList<string> ids, bool isServerActivity)
    {
        var ended = ids.Select(id => isServerActivity
            ? player.Table<ServerActivitiesConfigProvider>().activities.GetValueOrDefault(id)?.activity_name
            : player.Table<ClientActivitiesConfigProvider>().activities.GetValueOrDefault(id)?.activity_name).ToHashSet();
        var names = Records.Select(record => record.ActivityName).Distinct().Where(name => ended.Contains(name) || IsLeftOver(name)).ToList();
        if (names.Count > 0) player.Execute(new FinishActivitiesQuestsCommand { ActivityNames = names });

        bool IsLeftOver(string name) => Config.quests.ContainsKey(name) && !ActivitiesQuestsCommandProcessor.IsRunning(player.Profile, player.Rules, name);
    }

    /// <summary>The name of the activity that such quests are played in now, if any.</summary>
    string? PlayedActivity(string activityName, string activityGroup)
    {
        var name = activityName.Length > 0 ? activityName : activities.GetActiveActivityNameViaGroup(activityGroup, skipActivitiesOnCooldown: true);
        return name is not null && activities.HasActiveActivityViaNameOrGroup(out _, name) && !activities.IsActivityOnCooldown(name, player.Now)
            ? name
            : null;
    }

    QuestServerData? RecordOf(FeatureQuestConfigData row) => Records.Find(record => record.Id == row.id);
}
