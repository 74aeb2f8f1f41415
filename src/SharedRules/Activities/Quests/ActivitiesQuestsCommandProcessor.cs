/*
 * Adds, pays out and removes the quests that belong to activities, and counts the days on which a
 * player was active. Each command type is bound to its handler in RegisterCommands. Starting takes
 * quests from ActivitiesQuestsConfigProvider and writes them to profile.QuestsData under the
 * activity's name; finishing removes them by that same name.
 */
namespace Velmorin.SharedRules;

/// <summary>An activity's quests stand in the player's list from its start to its end.</summary>
public sealed partial class ActivitiesQuestsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<StartActivitiesQuestsCommand>(StartActivitiesQuests);
        Register<ClaimQuestRewardCommand>(ClaimQuestReward);
        Register<FinishActivitiesQuestsCommand>(FinishActivitiesQuests);
        Register<CheckChangedQuestCommand>(CheckChangedDayQuest);
    }

    /// <summary>Whether the profile holds a run of the activity.</summary>
    public static bool IsRunning(VelmorinGameProfile profile, RulesHost rules, string activityName)
    {
        // The client's sheet is asked first, so its row wins when both sheets hold the name. The
        // cast gives both sides of ?? their common base type.
        var row = rules.Config<ClientActivitiesConfigProvider>(profile).activities.Values.FirstOrDefault(row => row.activity_name == activityName)
            ?? (ActivityConfigData?)ServerRow(profile, rules, activityName);
        // The profile knows runs by row id, not by name, so a name without a row counts as not
        // running.
        return row is not null && profile.ActivitiesData.HasActiveActivity(row.id, out _);
    }

    /// <summary>Whether <see cref="CheckChangedQuestCommand"/> would count a day.</summary>
    public static bool IsNewActiveDay(VelmorinGameProfile profile, DateTime now) =>
        profile.Statistic.TimePreviousDayQuest is not { Length: > 0 } previous || DateTimeUtils.IsDayChanged(now, previous.ToDateTimeISOFormat());

    /// <summary>Quests that are still locked are left to a later start.</summary>
    void StartActivitiesQuests(VelmorinGameProfile profile, StartActivitiesQuestsCommand cmd)
    {
        var config = Rules.Config<ActivitiesQuestsConfigProvider>(profile);
        foreach (var name in cmd.ActivityNames)
        {
            // A server activity "a" of group "g" gets the quests listed under "g", then those
            // under "a". A name without a server row gets only its own.
            var ofGroup = ServerRow(profile, Rules, name) is { } row ? config.ListOf(row.group) : [];
            foreach (var quest in ofGroup.Concat(config.ListOf(name)))
            {
                // A quest that is already in the list is passed over, so starting again neither
                // doubles it nor resets its progress.
                if (RecordOf(profile, quest.id) is null && quest.binaryQuestUnlock.IsUnlocked(profile, Rules.QuestProgressController))
                {
                    // Also a quest of the group is stored under the activity's name, because
                    // removal goes by that name.
                    profile.QuestsData.AddQuest(quest.questConfigData, name);
                }
            }
        }
    }

    /// <summary>What was claimed stays until the activity is over.</summary>
    void FinishActivitiesQuests(VelmorinGameProfile profile, FinishActivitiesQuestsCommand cmd)
    {
        // The profile is asked at this moment, so the result depends on whether the activity's own
        // run is still recorded when this command executes.
        foreach (var name in cmd.ActivityNames) profile.QuestsData.RemoveQuestByActivityName(name, onlyUnpaid: IsRunning(profile, Rules, name));
    }

    void CheckChangedDayQuest(VelmorinGameProfile profile, CheckChangedQuestCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        if (!IsNewActiveDay(profile, Rules.Clock.UtcNow)) return;
        // IsNewActiveDay parses this text the next time, so it has to be in ISO format. While it
        // is empty, the first command counts a day.
        profile.Statistic.TimePreviousDayQuest = cmd.ClientUtcDateTime;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.ActiveDaysWithoutPass, 1);
    }

    /// <summary>
    /// Goes by quest id alone, whichever activity the quest was added for; null when it is not in
    /// the list.
    /// </summary>
    static QuestServerData? RecordOf(VelmorinGameProfile profile, int id) => profile.QuestsData.Quests.Find(quest => quest.Id == id);

    /// <summary>
    /// Null for a name that the server's sheet lacks; if several rows share the name, the first one
    /// counts.
    /// </summary>
    static ServerActivitiesConfigData? ServerRow(VelmorinGameProfile profile, RulesHost rules, string activityName) =>
        rules.Config<ServerActivitiesConfigProvider>(profile).activities.Values.FirstOrDefault(row => row.activity_name == activityName);
}
