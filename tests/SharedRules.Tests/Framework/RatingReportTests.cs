namespace Velmorin.SharedRules.Tests.Framework;

/// <summary>Spending 7 gold while an event counts it.</summary>
public sealed class RatingReportTests
{
    static readonly Guid Run = Guid.Parse("aaaaaaaa-0000-0000-0000-000000000001");

    [Theory]
    [InlineData("counts", "spend_resource:gold", "", "server", "EUR-1", "", "2026-03-04 14:00:00", 1)]
    [InlineData("named event", "spend_resource:gold", "spring_fair", "server", "EUR-1", "", "2026-03-04 14:00:00", 1)]
    [InlineData("other event", "spend_resource:gold", "autumn_fair", "server", "EUR-1", "", "2026-03-04 14:00:00", 0)]
    [InlineData("other kind", "resource:gold", "", "server", "EUR-1", "", "2026-03-04 14:00:00", 0)]
    [InlineData("other id", "spend_resource:Gold", "", "server", "EUR-1", "", "2026-03-04 14:00:00", 0)]
    [InlineData("rewards are being claimed", "spend_resource:gold", "", "server", "EUR-1", "", "2026-03-04 13:00:00", 0)]
    [InlineData("own board, two servers", "spend_resource:gold", "", "server", "EUR-1,EUR-2", "", "2026-03-04 14:00:00", 0)]
    [InlineData("own board kept", "spend_resource:gold", "", "server", "EUR-1,EUR-2", "true", "2026-03-04 14:00:00", 1)]
    [InlineData("common board", "spend_resource:gold", "", "crossserver", "EUR-1,EUR-2", "", "2026-03-04 14:00:00", 1)]
    public void Reaches_the_boards_that_count_it(string because, string rating, string activityName, string serverType,
        string servers, string stays, string finishedAt, int reports)
    {
        var activities = new Server
        {
            Running = new() { Activities = [new() { Id = "fair", Guid = Run, FinishedAt = finishedAt, Servers = [.. servers.Split(',')] }] },
        };
        var content = TestContent.With(
            new RatingRewardsConfigProvider().Fill(Sheet.Parse("RatingRewards.csv",
                $"id,activity_name,activity_group,rating_type,server_type\n4,{activityName},fairs,{rating},{serverType}")),
            new ServerActivitiesConfigProvider().Fill(Sheet.Parse("ServerActivities.csv",
                "id,activity_name,group,repeat_count,start_day_type,start_time,duration,server_lifetime,claim_rewards_duration," +
                $"has_cross_server,stay_server_live,resources_to_clear\nfair,spring_fair,fairs,0,Always,,1,,3600,,{stays},")));
        var run = new DualRun(profile => profile.ActivitiesData.ServerActivities["fair"] =
                new() { Id = "fair", Guid = Run, EndTime = "2026-03-04 14:00:00" },
            new RulesStores { Activities = activities, ActivityRankings = activities }, content).Give("gold", 10);

        run.Profile.SpendResource("gold", 7, run.Rules, new ProduceGoldCommand());

        Assert.True(reports == activities.Reports.Count, because);
        Assert.All(activities.Reports, report => Assert.Equal((Run, 4, 7), report));
    }

    sealed class Server : IServerActivitiesProvider, IServerActivitiesRankingRepositoriesCollection
    {
        public required ServerActivitiesResponseDTO Running;
        public readonly List<(Guid, int, int)> Reports = [];

        public IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection => this;
        public IServerActivitiesProvider ServerActivitiesRepositoriesCollection => this;

        public Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) =>
            Task.FromResult<ServerActivitiesResponseDTO?>(Running);

        public Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
            string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash)
        {
            Reports.Add((activityGuid, ratingId, value));
            return Task.CompletedTask;
        }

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
}
