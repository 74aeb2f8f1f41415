namespace Velmorin.LocalServer;

/// <summary>
/// The lasting rankings of a game server: its players by their records, among the server's own. Those grow with the days
/// since the first player came, as the sheet "ranking_rivals" says, so whoever plays well passes them.
/// </summary>
public sealed class CityRankings(GameServer server) : ServerFeature(server)
{
    /// <summary>In the order of their columns in <see cref="Records"/>.</summary>
    static readonly string[] types =
        [RankingTypes.MaxFellowPower, RankingTypes.MaxIncome, RankingTypes.MaxIntimacyFamily, RankingTypes.MaxEarningAmbassador];

    public override IReadOnlyList<string> Schema => ["CREATE TABLE cities (server TEXT PRIMARY KEY, founded_at TEXT NOT NULL)"];

    OrderedDictionary<string, SheetRow> Rivals => field ??= OwnSheet("ranking_rivals").ById(row => row, "ranking");

    public override void Map(GameApi api) => api.Get(RankingTypes.PathOf("{type}"), call =>
    {
        var type = call.Text("type");
        var records = Records(Array.IndexOf(types, type) is >= 0 and var column ? column : throw new Refusal("There is no such ranking."));
        return Top(type, (id, grown) => records.GetValueOrDefault(id, grown));
    });

    public override void OnLoad(VelmorinGameProfile profile) =>
        Db.Execute($"INSERT OR IGNORE INTO cities VALUES ({profile.ServerName}, {profile.Profile.AccountCreatedTime})");

    /// <summary>Everybody on the caller's server whose value is above 0.</summary>
    /// <param name="valueOf">Gets a player's id and what the player has grown to by the sheet, which is 0 for real ones.</param>
    internal RankingDTO Top(string ranking, Func<Guid, long, long> valueOf)
    {
        var players = Db.All($"SELECT id, redeem, name, image FROM profiles WHERE server = {Caller.ServerName}",
            row => Row(row.GetString(1), row.GetString(2), row.GetString(3), valueOf(row.GetGuid(0), 0)));
        var grown = Growth(ranking);
        var bots = Server.Feature<Bots>().All.Select(bot => Row(bot.Redeem, bot.Name, bot.Portrait, valueOf(bot.Id, grown(bot))));
        var rows = players.Concat(bots).Where(row => row.RankingValue > 0)
            .OrderByDescending(row => row.RankingValue).ThenBy(row => row.PlayerRedeem, StringComparer.Ordinal).ToList();
        return Leaderboard.For(Caller.Profile, rows, rows.FindIndex(row => row.PlayerRedeem == Caller.Profile.PlayerRedeem));

        PlayerRankingInfoDTO Row(string redeem, string name, string image, long value) => new()
        {
            PlayerRedeem = redeem,
            PlayerName = name,
            PlayerImage = image,
            PlayerServer = Caller.ServerName,
            RankingValue = ulong.CreateSaturating(value),
        };
    }

    Dictionary<Guid, long> Records(int column) => Db.All($"""
        SELECT max_fellow_power, max_income, max_intimacy_family, max_earning_ambassador, id FROM profiles WHERE server = {Caller.ServerName}
        """, row => (row.GetGuid(types.Length), row.GetInt64(column))).ToDictionary();

    /// <summary>Each has a gift for some rankings and less for others, so the lists differ in their order.</summary>
    internal Func<Bot, long> Growth(string ranking)
    {
        var founded = Db.First($"SELECT founded_at FROM cities WHERE server = {Caller.ServerName}", row => row.GetString(0));
        var days = Math.Max(0, (Now - (founded?.ToDateTimeISOFormat() ?? Now)).TotalDays);
        var usual = new MathExpression(Rivals[ranking].Text("usual_on_day"), Config<MathFunctions>()).Evaluate(days);
        var spread = Rivals[ranking].Float("spread");
        return bot => long.CreateSaturating(Math.Ceiling(usual * Math.Pow(bot.Strength, spread) * (0.6 + 0.8 * bot.Chance(ranking))));
    }
}
