namespace Velmorin.LocalServer.Tests;

public sealed class ArenaTests : IDisposable
{
    readonly TestServer test = new();

    public void Dispose() => test.Dispose();

    ScriptedPlayer Player(string name, params string[] fellows) => test.NewPlayer().Run(new ChangeNameProfileCommand { NewName = name },
        new AddRewardCommand_FORTESTS { Rewards = [new("resource", "pvp_fight_resource", 5), .. fellows.Select(id => new RewardBase("fellow", id, 1))] });

    static LoadPvPPlayerResponseDTO Opponent(ScriptedPlayer player, Guid historyId = default) =>
        player.Post<LoadPvPPlayerResponseDTO>(PvPPaths.Opponent, new LoadPvPPlayerRequestDTO(historyId));

    static List<PvPHistoryDataDTO> History(ScriptedPlayer player, string path = PvPPaths.History) => player.Get<List<PvPHistoryDataDTO>>(path);

    static ulong Influence(ScriptedPlayer player) => player.Get<RankingDTO>(PvPPaths.Top).MyData.RankingValue;

    /// <summary>With all fellows. The server must come to what the client foresees from the army that it was handed.</summary>
    PvPFightOutcome Fight(ScriptedPlayer player, LoadPvPPlayerResponseDTO opponent, Guid historyId = default)
    {
        test.Clock.Advance(TimeSpan.FromSeconds(601));
        var fight = historyId == Guid.Empty
            ? new PvPFightCommand { DeckID = PvPUtils.MainDeckId, Count = 1 }
            : new PvPFightCommand { DeckID = PvPUtils.SpecialDeckId, Count = 1, ResourceId = "pvp_fight_resource", HistoryId = historyId };
        player.Run(new PvPChangeDeckCommand { DeckId = fight.DeckID, Fellows = player.Profile.Fellows.Collection!.ConvertAll(fellow => fellow.Id) });
        var (outcome, before) = (PvPUtils.GetFightOutcome(player.Profile, player.Rules, fight, opponent), player.Profile.Statistic.PvpDefeatedFellowTotal);

        player.Run(fight);

        Assert.Equal((before + (ulong)outcome.Defeated, ""), (player.Profile.Statistic.PvpDefeatedFellowTotal, player.Drift()));
        return outcome;
    }

    [Fact]
    public void Two_players_fight_each_other_and_both_histories_and_scores_show_it()
    {
        var (ada, bea) = (Player("Ada", "tamsin", "kofi"), Player("Bea", "tamsin", "kofi"));
        var opponent = Opponent(ada);
        Assert.Equal(("Bea", bea.Profile.PlayerRedeem), (opponent.OpponentName, opponent.OpponentRedeem));

        // Neither her growth nor a restart changes the army that was handed out.
        bea.Run(new AddRewardCommand_FORTESTS { Rewards = [new("fellow_buff", "kofi", 100_000)] });
        test.Restart();
        (ada, bea) = (test.Again(ada), test.Again(bea));
        Assert.Equal(RulesJson.Write(opponent), RulesJson.Write(Opponent(ada)));
        Assert.Equal((2, 2UL, 0UL), (Fight(ada, opponent).Defeated, Influence(ada), Influence(bea)));

        var visit = History(bea, PvPPaths.TopHistory)[0];
        Assert.Equal(("Ada", "Bea", 2), (visit.InitiatorName, visit.DefenderName, visit.InitiatorDefeatedCount));
        Assert.All([ada, bea], player => Assert.Equal(visit, History(player)[0]));
        Assert.DoesNotContain(visit, History(ada, PvPPaths.TopHistory));

        Assert.Equal((2, 0UL, 2UL), (Fight(bea, Opponent(bea, visit.Id), visit.Id).Defeated, Influence(ada), Influence(bea)));
        Assert.All([ada, bea], player => Assert.Equal(["Bea", "Ada"], History(player)[..2].Select(report => report.InitiatorName)));
        Assert.NotEqual("Bea", Opponent(ada).OpponentName);
    }

    [Fact]
    public void The_servers_own_players_are_neither_always_beaten_nor_never()
    {
        var ada = Player("Ada", "tamsin", "kofi", "joren");
        var fellows = ada.Config<FellowDataProvider>();
        var defeated = Enumerable.Range(0, 30).Select(_ =>
        {
            var opponent = Opponent(ada);
            var outcome = Fight(ada, opponent);
            Assert.Equal(6, opponent.OpponentArmy.DistinctBy(fellow => fellow.Id).Count(fellow => fellows.GetConfigData(fellow.Id) is not null));
            Assert.InRange((double)PvPUtils.GetArmyPower(opponent.OpponentArmy) / PvPUtils.GetArmyPower(outcome.MyArmy), 0.68, 1.22);
            return outcome.Defeated;
        }).ToList();

        Assert.Equal((6, true, (ulong)defeated.Sum()), (defeated.Max(), defeated.Min() < 6, Influence(ada)));
    }

    [Fact]
    public void The_servers_own_players_come_by_and_can_be_answered_by_those_who_saw_them()
    {
        var (ada, stranger) = (Player("Ada", "tamsin"), test.NewPlayer());
        var (visits, top, ordinary) = (History(ada), History(ada, PvPPaths.TopHistory), Opponent(ada));
        Assert.Equal((5, 10), (visits.Count(visit => visit.DefenderName == "Ada"), top.Count));
        Assert.Equal(top, History(ada, PvPPaths.TopHistory));

        var opponent = Opponent(ada, top[0].Id);
        Assert.Equal(top[0].InitiatorName, opponent.OpponentName);
        Fight(ada, opponent, top[0].Id);

        Assert.Equal(RulesJson.Write(ordinary), RulesJson.Write(Opponent(ada)));
        Assert.NotEmpty(Opponent(stranger).OpponentArmy);
        Assert.All([new LoadPvPPlayerRequestDTO(top[0].Id), new LoadPvPPlayerRequestDTO(Guid.NewGuid()), (object)"[]"],
            body => Assert.Equal(HttpStatusCode.BadRequest, stranger.Send(HttpMethod.Post, PvPPaths.Opponent, body).Status));
    }
}
