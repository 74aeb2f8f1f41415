namespace Velmorin.LocalServer.Tests;

public sealed class RatingTests : IDisposable
{
    // Both run from Wednesday, and are claimed on Friday.
    const string Cargo = "game_event_match3", Stage = "ranking_rush_stage";
    const int Sum = 8, Best = 9, StageOfOwnServer = 3, StageOfAllServers = 103, NoPlace = int.MaxValue;

    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(Sum, 55)]
    [InlineData(Best, 30)]
    public void Values_fold_as_their_row_says(int rating, ulong expected)
    {
        var player = server.NewPlayer();
        Assert.Equal(NoPlace, Top(player, rating).MyData.Position);

        foreach (var value in new[] { 20, 30, 5 }) Report(player, rating, value);

        var top = Top(player, rating);
        Assert.Equal((expected, server.Server.Feature<Bots>().All.Count + 1), (top.MyData.RankingValue, top.Top.Count));
        Assert.Equal(player.Profile.PlayerRedeem, top.Top[top.MyData.Position - 1].PlayerRedeem);
        Assert.Equal(top.Top.OrderByDescending(row => row.RankingValue), top.Top);
    }

    [Fact]
    public void Of_equals_the_earlier_is_ahead_and_other_servers_count_only_where_they_compete()
    {
        server.Server.Feature<ActivitySchedule>().RunAllAtOnce();
        ScriptedPlayer[] players = [server.NewPlayer(), server.NewPlayer("AME-1"), server.NewPlayer(), server.NewPlayer("ASI-1")];
        foreach (var player in players)
        {
            Report(player, Sum, 1_000_000);
            Report(player, StageOfAllServers, 1_000_000, Stage);
            server.Clock.Advance(TimeSpan.FromSeconds(1));
        }

        Assert.Equal([1, 1, 2, 1], players.Select(player => Top(player, Sum).MyData.Position));
        Assert.Equal([1, 2, 3, 1], players.Select(player => Top(player, StageOfAllServers, Stage).MyData.Position));
    }

    [Fact]
    public void A_rival_is_of_one_server_with_one_value_on_both_tabs()
    {
        var player = server.NewPlayer();
        Top(player, StageOfAllServers, Stage);
        player.Profile.Stage.stage_num += 5; // who comes back to the other tab has grown
        Assert.Equal(["EUR-1", "AME-1"], Top(player, StageOfAllServers, Stage).Top.Select(row => row.PlayerServer).Distinct().OrderDescending());

        Assert.Equal(Rivals(StageOfAllServers).Where(rival => rival.PlayerServer == "EUR-1"), Rivals(StageOfOwnServer));

        IEnumerable<(string, string PlayerServer, ulong)> Rivals(int rating) =>
            Top(player, rating, Stage).Top.Select(row => (row.PlayerName, row.PlayerServer, row.RankingValue));
    }

    [Fact]
    public void Game_servers_compete_with_the_sum_of_their_players()
    {
        var sums = new RatingRewardsConfigProvider().Fill(Sheet.Parse("RatingRewards.csv",
            $"id,activity_name,activity_group,rating_type,filter_value_type,server_type,rewards\n1,{Stage},ranking_rush_2,custom:x,sum_server,crossserver,"));
        using var other = new TestServer(options => options with
        {
            Sheets = () => new([.. TestServer.Sheets.Tables.Where(table => table is not RatingRewardsConfigProvider), sums]),
        });
        other.Server.Feature<ActivitySchedule>().RunAllAtOnce();
        ScriptedPlayer[] players = [other.NewPlayer(), other.NewPlayer(), other.NewPlayer("AME-1")];

        foreach (var (player, value) in players.Zip([600_000, 600_000, 1_000_000])) Report(player, 1, value, Stage, other);

        Assert.Equal(["EUR-1", "AME-1"], Top(players[2], 1, Stage).Top.Select(row => row.PlayerName));
        Assert.Equal([1, 1, 2], players.Select(player => Top(player, 1, Stage).MyData.Position));
    }

    [Fact]
    public void The_order_moves_until_the_claim_phase_and_then_pays_each_place_once()
    {
        var player = server.NewPlayer();
        var claim = new ClaimRatingRewardsCommand { ActivityGuid = RunOf(player, Cargo), RatingId = Sum };
        Report(player, Sum, 9000);
        var early = Top(player, Sum);
        server.Log.ExpectError("is not in its claim phase");
        player.Run(claim);

        server.Clock.Advance(TimeSpan.FromHours(36));
        var final = Top(player, Sum);
        Assert.True(final.MyData.Position > early.MyData.Position);
        Report(player, Sum, 1_000_000);
        server.Clock.Advance(TimeSpan.FromHours(23));
        server.Restart();
        player = server.Again(player);
        Assert.Equal(RulesJson.Write(final), RulesJson.Write(Top(player, Sum)));

        server.Log.ExpectError("already claimed");
        player.Run(claim).Run(claim);
        var gems = player.Config<RatingRewardsConfigProvider>().GetRewardsForPlace(Sum, final.MyData.Position)[0].RewardValue;
        Assert.Equal(gems, $"{player.Profile.Resources.Resources["gems"]}");
        Assert.True(Top(player, Sum).MyData.RewardClaimed);
        Assert.Empty(player.Drift());
    }

    [Fact]
    public void A_claim_of_the_last_second_is_paid_when_its_batch_comes_after_the_end()
    {
        var player = server.NewPlayer();
        var claim = new ClaimRatingRewardsCommand { ActivityGuid = RunOf(player, Cargo), RatingId = Sum };
        Report(player, Sum, 1_000_000);
        server.Clock.Advance(TimeSpan.FromHours(60) - TimeSpan.FromSeconds(1));
        player.Queue(claim);
        server.Clock.Advance(TimeSpan.FromSeconds(3));

        player.SendBatch().EnsureAccepted();

        Assert.Equal(200UL, player.Profile.Resources.Resources["gems"]);
    }

    [Fact]
    public void A_rating_that_the_run_has_not_is_refused()
    {
        var player = server.NewPlayer();
        string[] paths = [ActivitiesPaths.TopOf(Guid.Empty, Sum, ""), ActivitiesPaths.TopOf(RunOf(player, Cargo), 1, ""), ActivitiesPaths.Top + "x"];

        Assert.All(paths, path => Assert.Equal(HttpStatusCode.BadRequest, player.Send(HttpMethod.Get, path).Status));
    }

    static Guid RunOf(ScriptedPlayer player, string id) =>
        player.Get<ServerActivitiesResponseDTO>(ActivitiesPaths.Activities).Activities.Single(run => run.Id == id).Guid;

    static RankingDTO Top(ScriptedPlayer player, int rating, string id = Cargo) =>
        player.Get<RankingDTO>(ActivitiesPaths.TopOf(RunOf(player, id), rating, player.Profile.ConfigsHash));

    void Report(ScriptedPlayer player, int rating, int value, string id = Cargo, TestServer? on = null)
    {
        var (run, game) = (RunOf(player, id), (on ?? server).Server);
        game.RunAs(new Caller(player.Profile._id, game.Profiles),
            () => game.Rules.Stores.ActivityRankings.AddRankingValue(player.Profile, run, rating, value));
    }
}
