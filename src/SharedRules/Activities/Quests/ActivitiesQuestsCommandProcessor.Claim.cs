/*
 * Pays the rewards of completed activity quests and, when a claim names a server run, adds the
 * matching points to that run's leaderboard. ClaimQuestReward takes the ids in order and lets
 * TryPay check, pay and update each quest; a returned text is the reason for refusal, null means
 * paid. RatedActivity and ReportRatingPoints follow only for claims with an activity guid.
 * RepeatCount, Progress and IsClaimed in the quest record decide together how much a quest can
 * still pay.
 */
namespace Velmorin.SharedRules;

public sealed partial class ActivitiesQuestsCommandProcessor
{
    const string Tag = "[ActivitiesQuestsCommandProcessor]";

    /// <summary>How many times a claim pays the rewards of a completed quest.</summary>
    public static int CountPayments(FeatureQuestConfigData quest, QuestServerData record, QuestProgressState state)
    {
        if (!Repeats(quest, record)) return 1;
        // Repeats has just shown that the limit is higher, so the difference is at least 1 and
        // survives the unsigned cast. With a limit of 5, 3 repeats used, progress 70 and target
        // 20, 70 / 20 gives 3 but only 2 are left, so 2 are paid. A target of 0 pays nothing,
        // which avoids dividing by zero.
        var left = (ulong)(quest.questConfigData.rep_limit - record.RepeatCount);
        return state.TargetProgress == 0 ? 0 : (int)Math.Min(record.Progress / state.TargetProgress, left);
    }

    /// <summary>When its repeats are used up, it pays once more like any other quest.</summary>
    static bool Repeats(FeatureQuestConfigData quest, QuestServerData record) => record.RepeatCount < quest.questConfigData.rep_limit;

    /// <summary>Ends at the first quest that can't be claimed; those before it stay paid.</summary>
    async Task ClaimQuestReward(VelmorinGameProfile profile, ClaimQuestRewardCommand cmd)
    {
        // Loaded once for the whole claim and before any payment, so a failing request leaves the
        // quests unpaid.
        var runs = cmd.ActivityGuid == Guid.Empty ? null : await Rules.Stores.Activities.GetServerActivities(profile.ServerName);
        foreach (var id in cmd.Ids)
        {
            var quest = Rules.Config<ActivitiesQuestsConfigProvider>(profile).Find(id);
            var payments = 0;
            if ((quest is null ? "is not in Config" : TryPay(profile, quest, cmd, out payments)) is { } refusal)
            {
                LogUtil.LogErrorLine($"{Tag} Quest {id} {refusal}");
                return;
            }
            if (cmd.ActivityGuid == Guid.Empty) continue;
            // This quest is already paid here; without a matching row or run its points are not
            // reported and the remaining ids are not tried.
            if (RatedActivity(profile, cmd) is not { } row || runs?.Activities.Find(run => run.Guid == cmd.ActivityGuid) is not { } run) return;
            await ReportRatingPoints(profile, quest!, payments, row, run);
        }
    }

    /// <returns>Why it pays nothing; null when it has paid.</returns>
    string? TryPay(VelmorinGameProfile profile, FeatureQuestConfigData quest, ClaimQuestRewardCommand cmd, out int payments)
    {
        payments = 0;
        if (!quest.binaryQuestUnlock.IsUnlocked(profile, Rules.QuestProgressController)) return "is not unlocked";
        // The command's name comes first, then the quest's own, then whichever activity of the
        // quest's group is active. The checks below apply to the name wherever it came from.
        var name = cmd.ActivityName.Length > 0 ? cmd.ActivityName
            : quest.activity_name.Length > 0 ? quest.activity_name
            : ActivityUtils.GetActiveActivityNameViaGroup(quest.activity_group, profile, Rules.Config<ServerActivitiesConfigProvider>(profile));
        if (!IsRunning(profile, Rules, name)) return "has no activity name " + name;
        // Claimed in another, it would be open again as soon as that one is over.
        if (!BelongsTo(profile, quest, name)) return "is not part of the activity " + name;

        var state = Rules.QuestProgressController.GetQuestState(profile, quest.questConfigData);
        // A quest without a record gets one here and keeps it even if a later check refuses the
        // claim.
        var record = RecordOf(profile, quest.id) ?? profile.QuestsData.AddQuest(quest.questConfigData, name);
        if (record.IsClaimed) return "is already claimed";
        if (!state.IsCompleted) return "is not completed";
        // Has to stay the last check, because TryMarkDay writes the day when it succeeds: a
        // refusal after it would use up the day without paying.
        if (quest.questConfigData.quest_type == QuestProgressController.LastDayQuest && !TryMarkDay(profile, quest.id, cmd))
        {
            return "has no last day quest";
        }

        // Both answers are taken before the rewards are applied, so payout and bookkeeping rest on
        // the same state of the record.
        payments = CountPayments(quest, record, state);
        var repeats = Repeats(quest, record);
        for (var i = 0; i < payments; i++) Rules.RewardsApplier.ApplyRewards(profile, quest.rewards, cmd);
        // Progress drops to 0 and the remainder is not carried over: 70 against a target of 20
        // pays 3 at most and the last 10 are gone. IsClaimed stays false even when this uses up
        // the limit, which leaves the one final payment open.
        if (repeats) (record.RepeatCount, record.Progress) = (record.RepeatCount + payments, 0);
        else record.IsClaimed = true;
        return null;
    }

    /// <summary>
    /// A quest with its own activity name accepts only that activity; otherwise the named
    /// activity's row must have the quest's group.
    /// </summary>
    bool BelongsTo(VelmorinGameProfile profile, FeatureQuestConfigData quest, string activityName) => quest.activity_name.Length > 0
        ? quest.activity_name == activityName
        : ServerRow(profile, Rules, activityName)?.group == quest.activity_group;

    /// <summary>Whole dates are compared, so that a clock which was set back gains nothing.</summary>
    bool TryMarkDay(VelmorinGameProfile profile, int id, CommandDataBase cmd)
    {
        var key = id.ToString(CultureInfo.InvariantCulture);
        var days = profile.Statistic.LastDayDailyQuest ??= new();
        // A claim late on Tuesday allows the next one just after midnight, since the time of day
        // is ignored. A stored date that lies ahead of the clock refuses too.
        if (days.TryGetValue(key, out var last) && Rules.Clock.UtcNow.Date <= last.ToDateTimeISOFormat().Date) return false;
        days[key] = cmd.ClientUtcDateTime;
        return true;
    }

    ServerActivitiesConfigData? RatedActivity(VelmorinGameProfile profile, ClaimQuestRewardCommand cmd)
    {
        var (name, group) = (cmd.ActivityName, cmd.ActivityGroup);
        // The length checks keep an empty name or group in the command from matching rows whose
        // own field is empty.
        var row = Rules.Config<ServerActivitiesConfigProvider>(profile).activities.Values.FirstOrDefault(row =>
            (name.Length > 0 && row.activity_name == name) || (group.Length > 0 && row.group == group));
        if (row is not null) return row;
        Refuse(name.Length + group.Length == 0
            ? $"{Tag}  cmd.ActivityName is empty for cmd.ActivityGuid:{cmd.ActivityGuid}"
            : $"{Tag} Can not find activity by name:{name} or group:{group}", nameof(ClaimQuestReward));
        return null;
    }

    /// <summary>A reward that the activity's leaderboard counts goes there as well.</summary>
    Task ReportRatingPoints(VelmorinGameProfile profile, FeatureQuestConfigData quest, int payments, ServerActivitiesConfigData row,
        ServerActivityResponseDTO run)
    {
        // A run spread over several servers counts on the cross-server leaderboard, a run on one
        // server on that server's own.
        var reach = run.Servers.Count > 1 ? RatingServerType.crossserver : RatingServerType.server;
        var rating = Rules.Config<RatingRewardsConfigProvider>(profile).RatingRewards.Values
            .FirstOrDefault(rating => rating.BelongsTo(row) && rating.server_type == reach);
        var points = quest.rewards.Find(reward => reward.RewardId == rating?.rating_type.rating_id)?.RewardValue;
        // Three payments of 50 report 150 points. The product is formed as a long and capped at
        // the largest int, so it can't wrap into a negative score. Without a rating, a matching
        // reward or a numeric value, nothing is sent.
        return rating is not null && uint.TryParse(points, CultureInfo.InvariantCulture, out var value)
            ? Rules.Stores.ActivityRankings.AddRankingValue(profile, run.Guid, rating.Id, int.CreateSaturating((long)payments * value))
            : Task.CompletedTask;
    }
}
