/*
 * Turns one gain of a player into leaderboard points for the events that count it.
 * ProcessRatingValue walks the rating configs, and its local function FindActivity links each one
 * to an event in the player's own data. That event must also be in the server's list and pass the
 * phase and server checks before the ranking store is called.
 */
using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>What players do counts for the leaderboards of events.</summary>
public abstract partial class FeatureCommandProcessor
{
    /// <summary>Adds a value to every leaderboard of a running event that counts this kind of value.</summary>
    /// <param name="updates">Receives the leaderboards that changed.</param>
    public static async Task ProcessRatingValue(VelmorinGameProfile profile, RatingProgressType rankingType,
        string rankingValueId, int rewardValue, DateTime utcNow, RulesHost rules, List<UpdateRatingData>? updates = null)
    {
        var ratings = rules.Config<RatingRewardsConfigProvider>(profile).RatingRewards.Values;
        var configs = rules.Config<ServerActivitiesConfigProvider>(profile).activities;
        var running = (await rules.Stores.Activities.GetServerActivities(profile.ServerName))?.Activities;
        if (running is null)
        {
            LogUtil.LogLine(LogLevel.Error,
                $"[{nameof(FeatureCommandProcessor)}] Failed to get server activities for server: {profile.ServerName}");
            return;
        }
        foreach (var rating in ratings)
        {
            // The right side is a new object each time, so the test relies on equality by value. A
            // null from FindActivity does not match the pattern, which skips the rating.
            if (rating.rating_type != new RatingProgressTypeConfigData(rankingType, rankingValueId) ||
                FindActivity(rating) is not var (guid, config))
            {
                continue;
            }
            var activity = running.Find(candidate => candidate.Guid == guid);
            // FindActivity tested the end time in the player's copy; this tests the server's. A
            // server rating is also skipped when its event spans, say, two servers, unless
            // stay_server_live is set.
            if (activity is null || !ActivityUtils.IsActiveEventPhase(activity.FinishedAtDateTime, config, utcNow) ||
                (!config.stay_server_live && rating.server_type == RatingServerType.server && activity.Servers.Count > 1))
            {
                continue;
            }
            updates?.Add(new UpdateRatingData(guid, rating.Id));
            await rules.Stores.ActivityRankings.AddRankingValue(profile, guid, rating.Id, rewardValue);
        }

        (Guid, ServerActivitiesConfigData)? FindActivity(RatingRewardsConfigData rating)
        {
            // The first match in the profile's order wins; an activity whose id has no config is
            // passed over.
            foreach (var activity in profile.ActivitiesData.ServerActivities.Values)
            {
                if (configs.TryGetValue(activity.Id, out var config) && rating.BelongsTo(config) &&
                    ActivityUtils.IsActiveEventPhase(activity.GetEndTime(), config, utcNow))
                {
                    return (activity.Guid, config);
                }
            }
            return null;
        }
    }
}
