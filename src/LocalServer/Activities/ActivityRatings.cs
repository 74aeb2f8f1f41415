namespace Velmorin.LocalServer;

/// <summary>
/// The leaderboards of events. Rewards are paid by place on both sides, so from the start of a run's claim phase no
/// value is taken any more and the server's own players stand still.
/// </summary>
public sealed class ActivityRatings(GameServer server) : ServerFeature(server), IServerActivitiesRankingRepositoriesCollection
{
    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE rating_values (run TEXT NOT NULL, rating INTEGER NOT NULL, player TEXT NOT NULL, server TEXT NOT NULL, redeem TEXT NOT NULL,
            name TEXT NOT NULL, image TEXT NOT NULL, value INTEGER NOT NULL, reached_at TEXT NOT NULL, PRIMARY KEY (run, rating, player))
        """,
        "CREATE TABLE rating_claims (run TEXT NOT NULL, rating INTEGER NOT NULL, player TEXT NOT NULL, PRIMARY KEY (run, rating, player))",
    ];

    public IServerActivitiesProvider ServerActivitiesRepositoriesCollection => Server.Rules.Stores.Activities;

    public override void Map(GameApi api) => api.Get(ActivitiesPaths.Top + "{guid}", call =>
        Top(FindBoard(call.Guid("guid"), call.Int("ratingId"), Caller.ServerName) ?? throw new Refusal("There is no such rating.")));

    public override RulesStores AddStores(RulesStores stores) => stores with { ActivityRankings = this };

    public Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
        string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash)
    {
        // By the server's clock, not the command's: somebody may have seen the final order already.
        if (FindBoard(activityGuid, ratingId, serverName) is not { } board || Now >= board.FrozenAt) return Task.CompletedTask;
        var before = Db.Number($"SELECT value FROM rating_values WHERE run = {activityGuid} AND rating = {ratingId} AND player = {playerId}");
        var after = Math.Max(0, board.Rating.filter_value_type == RatingFilterValueType.high ? Math.Max(before, value) : before + value);
        if (after == before) return Task.CompletedTask;
        Db.Execute($"""
            INSERT OR REPLACE INTO rating_values VALUES
            ({activityGuid}, {ratingId}, {playerId}, {serverName}, {playerRedeem}, {playerName}, {playerImage}, {after}, {Now})
            """);
        Server.Feature<RatingRivals>().Measure(board);
        return Task.CompletedTask;
    }

    /// <summary>Also true while there is nothing to claim: without a place, or before the places are final.</summary>
    public Task<bool> RewardsIsClaimed(Guid activityGuid, int ratingId, Guid playerId, string serverName) => Task.FromResult(
        FindBoard(activityGuid, ratingId, serverName) is not { } board || Server.Rules.Clock.UtcNow < board.FrozenAt ||
        !PlayerRankingInfoWithPositionDTO.IsPlace(Place(board, playerId, serverName)) || HasClaimed(board, playerId));

    public Task ClaimRewards(Guid activityGuid, int ratingId, Guid playerId, string serverName) =>
        Task.FromResult(Db.Execute($"INSERT OR IGNORE INTO rating_claims VALUES ({activityGuid}, {ratingId}, {playerId})"));

    public Task<int> GetPlaceInRanking(Guid activityGuid, int ratingId, Guid playerId, string serverName, string configsHash) => Task.FromResult(
        FindBoard(activityGuid, ratingId, serverName) is { } board ? Place(board, playerId, serverName) : PlayerRankingInfoWithPositionDTO.NoPlace);

    RankingDTO Top(RatingBoard board)
    {
        var player = Caller.Profile;
        var rows = Rank(board, player.ServerName);
        var mine = rows.FindIndex(row => row.Players.Contains(player._id));
        return Leaderboard.For(player, rows.ConvertAll(row => row.Info), mine, HasClaimed(board, player._id));
    }

    int Place(RatingBoard board, Guid playerId, string serverName) =>
        Leaderboard.PlaceAt(Rank(board, serverName).FindIndex(row => row.Players.Contains(playerId)));

    /// <summary>The best first; of equals, who was there first.</summary>
    List<RatingRow> Rank(RatingBoard board, string serverName)
    {
        var servers = board.Rating.server_type == RatingServerType.server ? [serverName] : board.Run.Servers;
        var players = Db.All($"""
            SELECT player, redeem, name, image, server, value, reached_at FROM rating_values
            WHERE run = {board.Run.Guid} AND rating = {board.Rating.Id}
            """, row => new RatingRow([Guid.Parse(row.GetString(0))], row.GetString(6).ToDateTimeISOFormat(), new PlayerRankingInfoDTO
        {
            PlayerRedeem = row.GetString(1),
            PlayerName = row.GetString(2),
            PlayerImage = row.GetString(3),
            PlayerServer = row.GetString(4),
            RankingValue = (ulong)row.GetInt64(5),
        }));
        var rows = players.Concat(Server.Feature<RatingRivals>().Rows(board)).Where(row => servers.Contains(row.Info.PlayerServer));
        if (board.Rating.filter_value_type == RatingFilterValueType.sum_server) rows = rows.GroupBy(row => row.Info.PlayerServer, RatingRow.OfServer);
        return rows.OrderByDescending(row => row.Info.RankingValue).ThenBy(row => row.ReachedAt)
            .ThenBy(row => row.Info.PlayerRedeem, StringComparer.Ordinal).ToList();
    }

    bool HasClaimed(RatingBoard board, Guid playerId) =>
        Db.Number($"SELECT 1 FROM rating_claims WHERE run = {board.Run.Guid} AND rating = {board.Rating.Id} AND player = {playerId}") > 0;

    RatingBoard? FindBoard(Guid activityGuid, int ratingId, string serverName) =>
        Server.Feature<ActivitySchedule>().Find(activityGuid, serverName) is { } run &&
        Config<ServerActivitiesConfigProvider>().activities[run.Id] is var row &&
        Config<RatingRewardsConfigProvider>().RatingRewards.TryGetValue(ratingId, out var rating) && rating.BelongsTo(row)
            ? new RatingBoard(run, rating, run.FinishedAtDateTime.AddSeconds(-row.claim_rewards_duration))
            : null;
}
