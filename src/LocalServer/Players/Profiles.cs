namespace Velmorin.LocalServer;

/// <summary>
/// The players' profiles. What lists of players show and sort by stands beside each in columns of the table "profiles",
/// for any feature to read; a number too large for its column stops at the largest.
/// </summary>
public sealed class Profiles(GameServer server) : ServerFeature(server)
{
    const int MostInMemory = 500;

    /// <summary>Characters. A player of many months has about a twentieth.</summary>
    const int LargestProfile = 2 << 20;

    // Reading a profile takes longer than running a batch on it.
    readonly Dictionary<Guid, VelmorinGameProfile> inPlay = [];

    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE profiles (
            id TEXT PRIMARY KEY,
            server TEXT NOT NULL,
            redeem TEXT NOT NULL UNIQUE,
            name TEXT NOT NULL,
            image TEXT NOT NULL,
            rank INTEGER NOT NULL,
            max_fellow_power INTEGER NOT NULL,
            max_income INTEGER NOT NULL,
            max_intimacy_family INTEGER NOT NULL,
            max_earning_ambassador INTEGER NOT NULL,
            json TEXT NOT NULL)
        """,
    ];

    /// <summary>A copy of what is stored.</summary>
    public VelmorinGameProfile? Find(Guid id) =>
        Db.First($"SELECT json FROM profiles WHERE id = {id}", row => RulesJson.Read<VelmorinGameProfile>(row.GetString(0))!);

    public bool HasRedeem(string redeem) => Db.Number($"SELECT 1 FROM profiles WHERE redeem = {redeem}") == 1;

    /// <summary>Gives the JSON that it has stored.</summary>
    public string Store(VelmorinGameProfile profile) => Db.Run(db =>
    {
        if (inPlay.GetValueOrDefault(profile._id) != profile) inPlay.Remove(profile._id);
        var (json, player, statistic) = (RulesJson.Write(profile), profile.Profile, profile.Statistic);
        if (json.Length > LargestProfile) throw new Refusal($"The profile would have {json.Length} characters.");
        db.Execute($"""
            INSERT INTO profiles VALUES (
                {profile._id}, {profile.ServerName}, {profile.PlayerRedeem}, {player.PlayerName}, {player.ProfileImage}, {player.PlayerRank},
                {Column(statistic.MaxFellowPower)}, {Column(statistic.MaxIncome)}, {Column(statistic.MaxIntimacyFamily)},
                {Column(statistic.MaxEarningAmbassador)}, {json})
            ON CONFLICT (id) DO UPDATE SET
                name = excluded.name, image = excluded.image, rank = excluded.rank, max_fellow_power = excluded.max_fellow_power,
                max_income = excluded.max_income, max_intimacy_family = excluded.max_intimacy_family,
                max_earning_ambassador = excluded.max_earning_ambassador, json = excluded.json
            """);
        return json;
    });

    /// <summary>The one object on which this player's commands run.</summary>
    internal VelmorinGameProfile InPlay(Guid id)
    {
        if (inPlay.TryGetValue(id, out var profile)) return profile;
        if (inPlay.Count >= MostInMemory) Forget();
        return inPlay[id] = Find(id) ?? throw new Refusal($"{ServerErrors.SessionExpired} The profile is gone.");
    }

    /// <summary>What was changed and not stored must not be played on.</summary>
    internal void Forget() => inPlay.Clear();

    static long Column(ulong value) => long.CreateSaturating(value);
}
