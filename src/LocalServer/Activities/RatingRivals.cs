namespace Velmorin.LocalServer;

/// <summary>
/// The server's own players in the leaderboards of events. Their values lie around what a usual player reaches in a run,
/// and grow with the time until the claim phase. Where servers compete, each rival belongs to one of them.
/// </summary>
public sealed class RatingRivals(GameServer server) : ServerFeature(server)
{
    /// <summary>For a rating that the sheet "rating_rivals" doesn't name.</summary>
    const double UsualOtherwise = 1000;

    public override IReadOnlyList<string> Schema =>
        ["CREATE TABLE rating_rivals (run TEXT NOT NULL, rating INTEGER NOT NULL, usual REAL NOT NULL, PRIMARY KEY (run, rating))"];

    IReadOnlyList<SheetRow> Usuals => field ??= OwnSheet("rating_rivals");

    /// <summary>What a usual player reaches. It is fixed by the first who comes, so that rivals don't run ahead as the player grows.</summary>
    internal double Measure(RatingBoard board)
    {
        // One measure for both rankings of a run, its own server's and that of all servers: a rival has one value.
        var rating = Config<RatingRewardsConfigProvider>().RatingRewards.Values.First(other => other.rating_type == board.Rating.rating_type).Id;
        var run = board.Run.Guid;
        if (Db.All($"SELECT usual FROM rating_rivals WHERE run = {run} AND rating = {rating}", row => row.GetDouble(0)) is [var known]) return known;
        var usual = UsualOtherwise;
        if (Usuals.FirstOrDefault(row => row.Text("rating_id") == board.Rating.rating_type.rating_id) is { } row)
        {
            var progress = row.Text("grows_with") is { Length: > 0 } path ? ObjectPath.Get(Caller.Profile, path) : null;
            usual = row.Int("usual") + row.Float("factor") * Convert.ToDouble(progress, CultureInfo.InvariantCulture);
        }
        Db.Execute($"INSERT INTO rating_rivals VALUES ({run}, {rating}, {usual})");
        return usual;
    }

    internal IEnumerable<RatingRow> Rows(RatingBoard board)
    {
        var usual = Measure(board);
        var start = board.Run.StartedAtDateTime;
        var played = Now >= board.FrozenAt ? 1 : Math.Max(0, (Now - start).TotalSeconds / Math.Max(1, (board.FrozenAt - start).TotalSeconds));
        // Best results lie closer together than sums do, and most of one is there from the first day.
        var (spread, head) = board.Rating.filter_value_type == RatingFilterValueType.high ? (0.25, 0.6) : (0.5, 0.02);
        return Server.Feature<Bots>().All.Select((bot, i) =>
        {
            var form = 0.7 + 0.6 * bot.Chance($"form {board.Run.Guid} {board.Rating.rating_type.rating_id}");
            var pace = 0.7 + 0.6 * bot.Chance($"pace {board.Run.Guid}");
            var value = usual * Math.Pow(bot.Strength, spread) * form * (head + (1 - head) * Math.Pow(played, pace));
            return new RatingRow([bot.Id], start, new PlayerRankingInfoDTO
            {
                PlayerRedeem = bot.Redeem,
                PlayerName = bot.Name,
                PlayerImage = bot.Portrait,
                PlayerServer = board.Run.Servers[i % board.Run.Servers.Count],
                RankingValue = Math.Max(1, RulesMath.ToUInt64(value)),
            });
        });
    }
}
