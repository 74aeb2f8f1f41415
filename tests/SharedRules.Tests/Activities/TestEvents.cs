/*
 * Plays the server's part in memory: it holds the started activities, one place for all
 * leaderboards, the values reported and the rewards claimed. CreateRules puts this object in as
 * the store for activities and for rankings, so commands under those rules read and write this one
 * state. CreateRules has to come before ListOf, which takes its config and its time from the rules
 * kept there.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>The server's events as one side of a <see cref="DualRun"/> knows them: the runs that the test started.</summary>
public sealed class TestEvents : ServerActivitiesProviderBase, IServerActivitiesRankingRepositoriesCollection
{
    /// <summary>
    /// Keyed by run and rating alone. Player and server are ignored, so one instance can keep the
    /// claims of one player only.
    /// </summary>
    readonly HashSet<(Guid, int)> claimed = [];
    RulesHost rules = null!;

    public ServerActivitiesResponseDTO List { get; } = new();

    /// <summary>What the leaderboards were told.</summary>
    public List<(int RatingId, int Value)> Reports { get; } = [];

    /// <summary>The player's place in every leaderboard.</summary>
    public int Place { get; set; } = 1;

    public override IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection => this;

    public IServerActivitiesProvider ServerActivitiesRepositoriesCollection => this;

    /// <summary>Rules that ask here, unless the test brought events of its own.</summary>
    public RulesHost CreateRules(IConfigService content, RulesStores? stores, bool isClient)
    {
        stores ??= new RulesStores();
        // The two stores are replaced separately, so a test may bring one and still get this
        // object for the other. The with expression makes a copy and leaves the caller's record as
        // it was.
        if (stores.Activities is NoServerActivities) stores = stores with { Activities = this };
        if (stores.ActivityRankings is NoServerActivities) stores = stores with { ActivityRankings = this };
        return rules = RulesHost.Create(content, stores, isClient: isClient);
    }

    /// <summary>
    /// Hands out the live list, so an activity added later is seen by whoever already holds the
    /// answer.
    /// </summary>
    public override Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) =>
        Task.FromResult<ServerActivitiesResponseDTO?>(List);

    public Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
        string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash)
    {
        Reports.Add((ratingId, value));
        return Task.CompletedTask;
    }

    /// <summary>
    /// A Place that is not valid counts as claimed, which makes a claim without a place fail as a
    /// repeated one.
    /// </summary>
    public Task<bool> RewardsIsClaimed(Guid activityGuid, int ratingId, Guid playerId, string serverName) =>
        Task.FromResult(!PlayerRankingInfoWithPositionDTO.IsPlace(Place) || claimed.Contains((activityGuid, ratingId)));

    /// <summary>
    /// A repeated claim changes nothing and raises nothing here; the caller has to ask
    /// RewardsIsClaimed first.
    /// </summary>
    public Task ClaimRewards(Guid activityGuid, int ratingId, Guid playerId, string serverName) =>
        Task.FromResult(claimed.Add((activityGuid, ratingId)));

    public Task<int> GetPlaceInRanking(Guid activityGuid, int ratingId, Guid playerId, string serverName, string configsHash) =>
        Task.FromResult(Place);

    /// <summary>
    /// Config and time are looked up on each call, so the list follows the rules' clock. With no
    /// last hash, the lookup uses an empty one.
    /// </summary>
    protected override ServerActivityList ListOf(string serverName) => new(List,
        rules.ConfigService.GetConfigDataProvider<ServerActivitiesConfigProvider>(rules.ConfigService.GetLastConfigsHash(null) ?? ""),
        rules.Clock.UtcNow);
}
