using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules.Framework;

/// <summary>Receives a command type with its handler.</summary>
public delegate bool RegisterCommand(Type commandType, Delegate handler);

/// <summary>
/// Base of every feature's command handlers, which find the shared services in <see cref="Rules"/>:
/// <code>
/// public sealed class GalleryCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
/// {
///     public override void RegisterCommands(RegisterCommand register)
///     {
///         base.RegisterCommands(register);
///         Register&lt;GalleryMarkDateSeenCommand&gt;(MarkDateSeen);
///     }
///
///     void MarkDateSeen(VelmorinGameProfile profile, GalleryMarkDateSeenCommand cmd) { ... }
/// }
/// </code>
/// A handler may return nothing or a task.
/// </summary>
public abstract class FeatureCommandProcessor(RulesHost rules)
{
    RegisterCommand? register;

    protected RulesHost Rules { get; } = rules;

    public virtual void RegisterCommands(RegisterCommand register) => this.register = register;

    protected void Register<TCommand>(Action<VelmorinGameProfile, TCommand> handler) where TCommand : ICommandData =>
        register!(typeof(TCommand), GameCommandProcessor.Adapt(handler));

    protected void Register<TCommand>(Func<VelmorinGameProfile, TCommand, Task> handler) where TCommand : ICommandData =>
        register!(typeof(TCommand), GameCommandProcessor.Adapt(handler));

    /// <summary>Makes the command known before its rules are written: until then it is refused.</summary>
    protected void Register<TCommand>() where TCommand : ICommandData =>
        Register<TCommand>(new Action<VelmorinGameProfile, TCommand>(
            (_, _) => throw GameCommandProcessor.NoHandler(typeof(TCommand))));

    /// <summary>
    /// The first line of every handler whose result depends on the time: a command from before the last such command
    /// fails here, before anything changes.
    /// </summary>
    protected static bool ClientTimeIsValid(VelmorinGameProfile profile, CommandDataBase cmd)
    {
        var last = profile.Profile.LastCommandTime;
        if (last.ToDateTimeISOFormat() > cmd.ClientUtcDateTime.ToDateTimeISOFormat())
        {
            throw new InvalidOperationException($"[{nameof(FeatureCommandProcessor)}] Client time is invalid. " +
                $"lastCommandUtc: {last}, Client time: {cmd.ClientUtcDateTime} for command: {cmd.GetType().Name}");
        }
        profile.Profile.LastCommandTime = cmd.ClientUtcDateTime;
        return true;
    }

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
            if (rating.rating_type != new RatingProgressTypeConfigData(rankingType, rankingValueId) ||
                FindActivity(rating) is not var (guid, config))
            {
                continue;
            }
            var activity = running.Find(candidate => candidate.Guid == guid);
            if (activity is null || !IsBeforeClaims(activity.FinishedAtDateTime, config) ||
                (!config.stay_server_live && rating.server_type == RatingServerType.server && activity.Servers.Count > 1))
            {
                continue;
            }
            updates?.Add(new UpdateRatingData(guid, rating.Id));
            await rules.Stores.ActivityRankings.AddRankingValue(guid, rating.Id, profile._id, profile.Profile.PlayerName,
                profile.Profile.ProfileImage, profile.PlayerRedeem, profile.ServerName, profile.Profile.IsQA, rewardValue,
                profile.ConfigsHash);
        }

        (Guid, ServerActivitiesConfigData)? FindActivity(RatingRewardsConfigData rating)
        {
            foreach (var activity in profile.ActivitiesData.ServerActivities.Values)
            {
                if (configs.TryGetValue(activity.Id, out var config) && config.group == rating.activity_group &&
                    IsBeforeClaims(activity.GetEndTime(), config) &&
                    (rating.activity_name.Length == 0 || config.activity_name == rating.activity_name))
                {
                    return (activity.Guid, config);
                }
            }
            return null;
        }

        bool IsBeforeClaims(DateTime end, ServerActivitiesConfigData config) =>
            end.AddSeconds(-config.claim_rewards_duration) > utcNow;
    }
}
