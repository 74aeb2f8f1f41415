namespace Velmorin.Client.Features;

/// <summary>The leaderboards of events as the client last saw them. Values reach the server with the commands that earn them.</summary>
public sealed class ServerActivitiesRankingRepositoriesCollection(Player player, GameProfileProvider commands, GameRequestSender requests,
    Lazy<ServerActivities> activities, ScopeNode scope) : IServerActivitiesRankingRepositoriesCollection
{
    static readonly TimeSpan requestInterval = TimeSpan.FromSeconds(60);

    readonly Dictionary<(Guid, int), (RankingDTO Ranking, DateTime AskedAt)> cache = [];
    readonly HashSet<(Guid, int)> claimed = [];

    /// <summary>How often the player has earned something for each.</summary>
    readonly Dictionary<(Guid, int), int> reports = [];

    public IServerActivitiesProvider ServerActivitiesRepositoriesCollection => activities.Value;

    /// <summary>At most a minute old. Null when the server can't be asked.</summary>
    public async Task<RankingDTO?> GetTop(Guid activityGuid, int ratingId, CancellationToken token)
    {
        if (Cached(activityGuid, ratingId, requestInterval) is { } known) return known;
        var key = (activityGuid, ratingId);
        var reported = reports.GetValueOrDefault(key);
        // What was just earned may still be in the queue, and would be missing for a whole minute.
        if (reported > 0) await commands.Flush(token);
        var askedAt = player.Now;
        var answer = await requests.Get<RankingDTO>(ActivitiesPaths.TopOf(activityGuid, ratingId, player.Profile.ConfigsHash), token);
        token.ThrowIfCancellationRequested();
        if (answer is not { isSuccess: true, data: { MyData: not null } ranking })
        {
            LogUtil.LogError(this, "Can not get Ranking");
            return null;
        }
        if (ranking.MyData.RewardClaimed) claimed.Add(key);
        if (reports.GetValueOrDefault(key) == reported) cache[key] = (ranking, askedAt);
        return ranking;
    }

    /// <summary>
    /// Claims the rewards of the player's place, and gives them back; null when nothing was paid. The final order is fetched
    /// before the command runs, which must not wait.
    /// </summary>
    public async Task<List<RewardBase>?> Claim(Guid activityGuid, int ratingId, CancellationToken token)
    {
        var ranking = Cached(activityGuid, ratingId, TimeSpan.MaxValue) ?? await GetTop(activityGuid, ratingId, token);
        // An answer that was asked for just before the claim phase is no use.
        if (ranking is null || Cached(activityGuid, ratingId, TimeSpan.MaxValue) is null || claimed.Contains((activityGuid, ratingId))) return null;
        player.Execute(new ClaimRatingRewardsCommand { ActivityGuid = activityGuid, RatingId = ratingId }, force: true);
        return claimed.Contains((activityGuid, ratingId))
            ? player.Table<RatingRewardsConfigProvider>().GetRewardsForPlace(ratingId, ranking.MyData.Position)
            : null;
    }

    public void ResetCache(Guid activityGuid, int ratingId) => cache.Remove((activityGuid, ratingId));

    public Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
        string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash)
    {
        reports[(activityGuid, ratingId)] = reports.GetValueOrDefault((activityGuid, ratingId)) + 1;
        ResetCache(activityGuid, ratingId);
        return Task.CompletedTask;
    }

    /// <summary>A player without a place has nothing to claim.</summary>
    public async Task<bool> RewardsIsClaimed(Guid activityGuid, int ratingId, Guid playerId = default, string serverName = "") =>
        !PlayerRankingInfoWithPositionDTO.IsPlace(await GetPlaceInRanking(activityGuid, ratingId)) || claimed.Contains((activityGuid, ratingId));

    public async Task ClaimRewards(Guid activityGuid, int ratingId, Guid playerId, string serverName)
    {
        if (await RewardsIsClaimed(activityGuid, ratingId))
        {
            LogUtil.LogError(this, $"Already claimed rewards for activityId: {activityGuid}");
            return;
        }
        ResetCache(activityGuid, ratingId);
        claimed.Add((activityGuid, ratingId));
    }

    public async Task<int> GetPlaceInRanking(Guid activityGuid, int ratingId, Guid playerId = default, string serverName = "", string configsHash = "")
    {
        var ranking = Cached(activityGuid, ratingId, TimeSpan.MaxValue) ?? await GetTop(activityGuid, ratingId, scope.Life);
        return ranking?.MyData.Position ?? throw new InvalidOperationException($"There is no ranking {ratingId} of the activity {activityGuid}.");
    }

    /// <summary>What was seen before the claim phase began doesn't count after it: the final order may differ.</summary>
    RankingDTO? Cached(Guid activityGuid, int ratingId, TimeSpan maxAge)
    {
        if (!cache.TryGetValue((activityGuid, ratingId), out var seen) || player.Now - seen.AskedAt >= maxAge) return null;
        var list = activities.Value.List;
        if (list.ViaGuid(activityGuid) is not { } run) return seen.Ranking;
        return WasPlayed(seen.AskedAt) == WasPlayed(player.Now) ? seen.Ranking : null;

        bool WasPlayed(DateTime time) => ActivityUtils.IsActiveEventPhase(run.FinishedAtDateTime, list.RowOf(run), time);
    }
}
