namespace Velmorin.LocalServer.Tests;

public sealed class CityRankingsTests : IDisposable
{
    readonly TestServer test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("Ranking/top/Statistic.MaxFellowPower")]
    [InlineData("Ranking/top/Statistic.MaxIncome")]
    [InlineData("Ranking/top/Statistic.MaxIntimacyFamily")]
    [InlineData("Ranking/top/Statistic.MaxEarningAmbassador")]
    [InlineData("PvP/top")]
    public void A_newcomer_has_no_place_among_rivals_who_stay_and_grow(string path)
    {
        var player = test.NewPlayer();
        var ranking = player.Get<RankingDTO>(path);
        Assert.Equal((30, int.MaxValue, player.Profile.PlayerRedeem), (ranking.Top.Count, ranking.MyData.Position, ranking.MyData.PlayerRedeem));
        Assert.Equal(ranking.Top.OrderByDescending(row => row.RankingValue), ranking.Top);

        test.Restart();
        Assert.Equal(RulesJson.Write(ranking), RulesJson.Write(test.Again(player).Get<RankingDTO>(path)));

        test.Clock.Advance(TimeSpan.FromDays(2));
        Assert.True(test.Again(player).Get<RankingDTO>(path).Top[0].RankingValue > 2 * ranking.Top[0].RankingValue);
    }

    [Theory]
    [InlineData(RankingTypes.MaxFellowPower, 1_000_000_001)]
    [InlineData(RankingTypes.MaxIncome, 1_000_000_002)]
    [InlineData(RankingTypes.MaxIntimacyFamily, 1_000_000_003)]
    [InlineData(RankingTypes.MaxEarningAmbassador, 1_000_000_004)]
    public void Players_stand_by_their_records_on_their_own_server(string type, ulong record)
    {
        var (best, neighbour, far) = (test.NewPlayer(), test.NewPlayer(), test.NewPlayer("ASI-1"));
        best.Profile.Statistic = new()
        {
            MaxFellowPower = 1_000_000_001,
            MaxIncome = 1_000_000_002,
            MaxIntimacyFamily = 1_000_000_003,
            MaxEarningAmbassador = 1_000_000_004,
        };
        test.Server.Profiles.Store(RulesJson.Copy(best.Profile));

        Assert.Equal((1, record), (Ranking(best).MyData.Position, Ranking(best).MyData.RankingValue));
        Assert.Equal((best.Profile.PlayerRedeem, 30), (Ranking(neighbour).Top[0].PlayerRedeem, Ranking(far).Top.Count));

        RankingDTO Ranking(ScriptedPlayer player) => player.Get<RankingDTO>(RankingTypes.PathOf(type));
    }

    [Fact]
    public void Other_statistics_are_not_told() =>
        Assert.Equal(HttpStatusCode.BadRequest, test.NewPlayer().Send(HttpMethod.Get, RankingTypes.PathOf("Profile.AccessToken")).Status);
}
