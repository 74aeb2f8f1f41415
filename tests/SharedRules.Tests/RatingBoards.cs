/*
 * Plays the server side of events for tests and records the ranking values that the rules report.
 * One object serves as activity provider, ranking store and source of config, so the ids in the
 * three places agree. A test creates it with the rating types, passes Stores and Content to its
 * run, calls Open on the player and afterwards reads Reports. The properties vary the event and
 * have to be set at creation.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>An event with one leaderboard for each kind of value; keeps what the boards are told.</summary>
public sealed class RatingBoards : IServerActivitiesProvider, IServerActivitiesRankingRepositoriesCollection
{
    public static readonly Guid Activity = Guid.Parse("aaaaaaaa-0000-0000-0000-000000000001");

    /// <summary>
    /// The second event is in the group "auctions", for which the sheet below has no leaderboard; a
    /// report sent to it fails the check in AddRankingValue.
    /// </summary>
    static readonly Guid auction = Guid.Parse("aaaaaaaa-0000-0000-0000-000000000002");

    /// <summary>
    /// The position in this array is the rating id, both in the sheet that Content builds and when
    /// a report is turned back into its name.
    /// </summary>
    readonly string[] ratings;

    public RatingBoards(params string[] ratings) => this.ratings = ratings;

    /// <summary>What the boards count, such as "spend_resource:gold", with the value.</summary>
    public List<(string Rating, int Value)> Reports { get; } = [];

    /// <summary>
    /// Empty by default, so the leaderboards are tied to the event by the group "fairs" alone.
    /// </summary>
    public string ActivityName { get; init; } = "";
    public string ServerType { get; init; } = "server";
    public string Servers { get; init; } = "EUR-1";
    public string StaysLive { get; init; } = "";
    /// <summary>
    /// Changes the end that the server tells. The player's own entry from Open keeps 14:00, so a
    /// test can let the two differ.
    /// </summary>
    public string FinishedAt { get; init; } = "2026-03-04 14:00:00";

    public RulesStores Stores => new() { Activities = this, ActivityRankings = this };

    /// <summary>
    /// Builds the content anew on each read from the current properties. The sheet ids "fair" and
    /// "auction" must match those used in Open and GetServerActivities.
    /// </summary>
    public ConfigService Content => TestContent.With(
        ActivitySheets.Ratings([.. ratings.Select((rating, id) =>
            $"id={id} activity_name={ActivityName} activity_group=fairs rating_type={rating} server_type={ServerType}")]),
        ActivitySheets.Server($"id=fair activity_name=spring_fair group=fairs claim_rewards_duration=3600 stay_server_live={StaysLive}",
            "id=auction activity_name=spring_fair group=auctions claim_rewards_duration=3600"));

    public IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection => this;
    public IServerActivitiesProvider ServerActivitiesRepositoriesCollection => this;

    /// <summary>Lets the player take part, and in an event of another group that has no leaderboard.</summary>
    public void Open(VelmorinGameProfile player)
    {
        // The auction comes first here and in the server's answer, so code that stops at the first
        // event would find no leaderboard.
        player.ActivitiesData.ServerActivities["auction"] = new() { Id = "auction", Guid = auction, EndTime = "2026-03-04 14:00:00" };
        player.ActivitiesData.ServerActivities["fair"] = new() { Id = "fair", Guid = Activity, EndTime = "2026-03-04 14:00:00" };
    }

    /// <summary>
    /// The name asked for is ignored and both events are returned; whether the fair applies to a
    /// server must be judged from its Servers list, split at commas.
    /// </summary>
    public Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) => Task.FromResult<ServerActivitiesResponseDTO?>(
        new()
        {
            Activities =
            [
                new() { Id = "auction", Guid = auction, FinishedAt = FinishedAt, Servers = ["EUR-1"] },
                new() { Id = "fair", Guid = Activity, FinishedAt = FinishedAt, Servers = [.. Servers.Split(',')] },
            ],
        });

    public Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
        string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash)
    {
        // Checked before recording, so a value for a wrong event fails at the call instead of
        // appearing in Reports.
        Assert.Equal(Activity, activityGuid);
        Reports.Add((ratings[ratingId], value));
        return Task.CompletedTask;
    }

    /// <summary>
    /// This and the members below throw instead of giving a made-up answer, so a test that comes to
    /// depend on them shows it at once.
    /// </summary>
    public bool HasActiveActivityViaNameOrGroup(string serverName, out Guid activityGuid, string? activityName,
        string? activityGroup, Guid? activityToCheck = null) => throw new NotSupportedException();
    public bool WasInPastServerActivityName(string serverName, string activityName) => throw new NotSupportedException();
    public bool HasActiveActivitySubGroup(string serverName, string subGroup, bool skipActivitiesOnCooldown) =>
        throw new NotSupportedException();
    public Task<bool> RewardsIsClaimed(Guid activityGuid, int ratingId, Guid playerId, string serverName) =>
        throw new NotSupportedException();
    public Task ClaimRewards(Guid activityGuid, int ratingId, Guid playerId, string serverName) => throw new NotSupportedException();
    public Task<int> GetPlaceInRanking(Guid activityGuid, int ratingId, Guid playerId, string serverName, string configsHash) =>
        throw new NotSupportedException();
}
