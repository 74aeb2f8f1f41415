namespace Velmorin.LocalServer;

/// <summary>
/// Hands out opponents and counts influence. Both sides work a fight out, so an army that was handed out is kept as it was:
/// the next opponent is chosen only when the player asks after a fight against the last.
/// </summary>
public sealed class Arena(GameServer server) : ServerFeature(server), IPvPRepositoriesCollection
{
    /// <summary>How many times stronger or weaker another player may be.</summary>
    const int FairFactor = 4;

    const string Ranking = "PvP";

    // Between the two questions that one fight command asks.
    (Contender Opponent, bool IsOrdinary)? fight;

    public override IReadOnlyList<string> Schema =>
    [
        "CREATE TABLE pvp_opponents (player_id TEXT PRIMARY KEY, turn INTEGER NOT NULL, is_fought INTEGER NOT NULL, contender TEXT NOT NULL)",
        "CREATE TABLE pvp_influence (server TEXT NOT NULL, player_id TEXT NOT NULL, points INTEGER NOT NULL, PRIMARY KEY (server, player_id))",
    ];

    ArenaReports Reports => Server.Feature<ArenaReports>();

    public override void Map(GameApi api)
    {
        api.Post(PvPPaths.Opponent, call => HandOut(call.Body<LoadPvPPlayerRequestDTO>().HistoryId).Opponent);
        api.Get(PvPPaths.Top, _ =>
        {
            var points = Db.All($"SELECT player_id, points FROM pvp_influence WHERE server = {Caller.ServerName}",
                row => (row.GetGuid(0), row.GetInt64(1))).ToDictionary();
            return Server.Feature<CityRankings>().Top(Ranking, (id, grown) => grown + points.GetValueOrDefault(id));
        });
    }

    public override RulesStores AddStores(RulesStores stores) => stores with { PvP = this };

    public Task<LoadPvPPlayerResponseDTO?> GetOpponent(Guid playerId, string serverName, string clientVersion, LoadPvPPlayerRequestDTO request)
    {
        var isOrdinary = request.HistoryId == Guid.Empty;
        var opponent = isOrdinary ? HandedOut() : Reports.FindInitiator(request.HistoryId);
        fight = opponent is null ? null : (opponent, isOrdinary);
        return Task.FromResult(opponent?.Opponent);
    }

    public Task ChangeInfluence(Guid playerId, string serverName, int defeatedCount, int playerInfluenceChange, int opponentInfluenceChange,
        string clientVersion, List<UpdateRatingData> ratings, string configsHash)
    {
        var (opponent, isOrdinary) = fight ?? throw new InvalidOperationException("No opponent was asked for.");
        fight = null;
        if (isOrdinary) Db.Execute($"UPDATE pvp_opponents SET is_fought = 1 WHERE player_id = {playerId}");
        Reports.Add(Contender.Of(Caller.Profile, Server.Rules), opponent, defeatedCount);
        AddInfluence(playerId, playerInfluenceChange);
        AddInfluence(opponent.Id, opponentInfluenceChange);

        // The rules have told the events of the player's gain, but know nothing of the one who loses.
        return Task.WhenAll((IsBot(opponent.Id) ? [] : ratings).Select(rating => Server.Rules.Stores.ActivityRankings.AddRankingValue(
            rating.ActivityGuid, rating.RatingId, opponent.Id, opponent.Name, opponent.Opponent.OpponentAvatar,
            opponent.Opponent.OpponentRedeem, serverName, playerIsQA: false, opponentInfluenceChange, configsHash)));
    }

    Contender HandOut(Guid historyId)
    {
        if (historyId != Guid.Empty) return Reports.FindInitiator(historyId) ?? throw new Refusal("There is no such fight to answer.");
        if (Db.Number($"SELECT NOT is_fought FROM pvp_opponents WHERE player_id = {Caller.Id}") == 1) return HandedOut()!;

        var turn = (int)Db.Number($"SELECT turn + 1 FROM pvp_opponents WHERE player_id = {Caller.Id}");
        var opponent = (turn % 2 == 0 ? FindPlayer(turn / 2) : null) ?? MatchBot(turn);
        Db.Execute($"INSERT OR REPLACE INTO pvp_opponents VALUES ({Caller.Id}, {turn}, 0, {RulesJson.Write(opponent)})");
        return opponent;
    }

    Contender? HandedOut() =>
        Db.First($"SELECT contender FROM pvp_opponents WHERE player_id = {Caller.Id}", row => RulesJson.Read<Contender>(row.GetString(0))!);

    /// <summary>Those of about the caller's power take turns.</summary>
    Contender? FindPlayer(int turn)
    {
        var power = (double)Caller.Profile.Statistic.MaxFellowPower;
        var ids = Db.All($"""
            SELECT id FROM profiles WHERE server = {Caller.ServerName} AND id <> {Caller.Id}
            AND max_fellow_power BETWEEN {power / FairFactor} AND {power * FairFactor} ORDER BY rowid
            """, row => row.GetGuid(0));
        if (ids.Count == 0 || Server.Profiles.Find(ids[turn % ids.Count]) is not { } player) return null;

        // The player may not have come back since the sheets changed.
        player.ConfigsHash = Server.Sheets.GetConfigsHash();
        return Contender.Of(player, Server.Rules) is { Army.Count: > 0 } contender ? contender : null;
    }

    Contender MatchBot(int turn) => Contender.Of(Caller.Profile, Server.Rules)
        .Match(Server.Feature<Bots>().Shuffled(FormattableString.Invariant($"opponent {Caller.Id} {turn}")).First(), Config<FellowDataProvider>());

    /// <summary>Nobody falls below 0. Of the server's own players only the changes are kept, beside what they gain with the days.</summary>
    void AddInfluence(Guid id, int change)
    {
        var points = change + Db.Number($"SELECT points FROM pvp_influence WHERE server = {Caller.ServerName} AND player_id = {id}");
        var least = Server.Feature<Bots>().Find(id) is { } bot ? -Server.Feature<CityRankings>().Growth(Ranking)(bot) : 0;
        Db.Execute($"INSERT OR REPLACE INTO pvp_influence VALUES ({Caller.ServerName}, {id}, {Math.Max(points, least)})");
    }

    bool IsBot(Guid id) => Server.Feature<Bots>().Find(id) is not null;
}
