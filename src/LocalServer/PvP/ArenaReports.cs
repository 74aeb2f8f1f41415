namespace Velmorin.LocalServer;

/// <summary>The arena's histories. Each report keeps the army of the one who began the fight, for whoever answers it.</summary>
public sealed class ArenaReports(GameServer server) : ServerFeature(server)
{
    const int OwnRows = 30, TopRows = 10, MadeUpVisits = 5;

    static readonly TimeSpan visitEvery = TimeSpan.FromHours(3);

    /// <summary>A report stays long after it was last listed, since a fight against it may still be on its way.</summary>
    static readonly TimeSpan listedFor = TimeSpan.FromDays(7), keptFor = TimeSpan.FromDays(30);

    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE pvp_reports (
            id TEXT PRIMARY KEY,
            server TEXT NOT NULL,
            only_for TEXT,
            created_at TEXT NOT NULL,
            initiator_id TEXT NOT NULL,
            defender_id TEXT NOT NULL,
            defender_name TEXT NOT NULL,
            defeated INTEGER NOT NULL,
            initiator TEXT NOT NULL)
        """,
    ];

    public override void Map(GameApi api)
    {
        api.Get(PvPPaths.History, _ => List($"""
            SELECT id, created_at, initiator, defeated, defender_name FROM pvp_reports
            WHERE {Caller.Id} IN (initiator_id, defender_id) AND created_at > {Now - listedFor}
            ORDER BY created_at DESC, rowid DESC LIMIT {OwnRows}
            """));

        // Real players come first, and of them those who came to the caller.
        api.Get(PvPPaths.TopHistory, _ => List($"""
            SELECT id, created_at, initiator, defeated, defender_name FROM pvp_reports
            WHERE server = {Caller.ServerName} AND ifnull(only_for, {Caller.Id}) = {Caller.Id} AND initiator_id <> {Caller.Id}
            AND created_at > {Now - listedFor}
            ORDER BY only_for IS NULL DESC, only_for IS NULL AND defender_id = {Caller.Id} DESC, created_at DESC, rowid DESC LIMIT {TopRows}
            """));
    }

    internal void Add(Contender initiator, Contender defender, int defeated) => Add(Guid.NewGuid(), null, Now, initiator, defender, defeated);

    /// <summary>Null unless the caller may answer this fight.</summary>
    internal Contender? FindInitiator(Guid reportId) => Db.First($"""
        SELECT initiator FROM pvp_reports
        WHERE id = {reportId} AND server = {Caller.ServerName} AND ifnull(only_for, {Caller.Id}) = {Caller.Id} AND initiator_id <> {Caller.Id}
        """, row => RulesJson.Read<Contender>(row.GetString(0))!);

    List<PvPHistoryDataDTO> List(FormattableString reports)
    {
        Db.Execute($"DELETE FROM pvp_reports WHERE created_at < {Now - keptFor}");
        MakeUpFights();
        return Db.All(reports, row =>
        {
            var (_, rank, initiator) = RulesJson.Read<Contender>(row.GetString(2))!;
            return new PvPHistoryDataDTO(row.GetGuid(0), row.GetString(1), rank, initiator.OpponentName, initiator.OpponentAvatar,
                initiator.OpponentRedeem, row.GetInt32(3), row.GetString(4));
        });
    }

    /// <summary>
    /// Every few hours one of the server's own came to the caller, and another to a third. Their armies are matched to the
    /// caller's, so nobody else sees these fights, and they cost no influence.
    /// </summary>
    void MakeUpFights()
    {
        var (bots, fellows) = (Server.Feature<Bots>(), Config<FellowDataProvider>());
        var player = Contender.Of(Caller.Profile, Server.Rules);
        var thisRound = Now.Ticks / visitEvery.Ticks;
        for (var round = thisRound - MadeUpVisits; round < thisRound; round++)
        {
            var topic = FormattableString.Invariant($"{Caller.Id} {round}");
            var three = bots.Shuffled(topic).Take(3).ToList();
            MakeUp(three[0], player);
            MakeUp(three[1], player.Match(three[2], fellows));

            void MakeUp(Bot bot, Contender defender)
            {
                var initiator = player.Match(bot, fellows);
                Add(LoginHelper.StringToGuid($"{topic} {bot.Name}"), Caller.Id, new DateTime(round * visitEvery.Ticks) + bot.Chance("time " + topic) * visitEvery,
                    initiator, defender, PvPUtils.GetDefeatedCount(initiator.Army, defender.Army));
            }
        }
    }

    void Add(Guid id, Guid? onlyFor, DateTime time, Contender initiator, Contender defender, int defeated) => Db.Execute($"""
        INSERT OR IGNORE INTO pvp_reports VALUES
        ({id}, {Caller.ServerName}, {onlyFor}, {time}, {initiator.Id}, {defender.Id}, {defender.Name}, {defeated}, {RulesJson.Write(initiator)})
        """);
}
