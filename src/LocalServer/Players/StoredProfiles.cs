using System.Data;
using System.Text.Json;

namespace Velmorin.LocalServer;

/// <summary>
/// The rows of the table "profiles", also in a copy or a damaged database. Each has the digest of its JSON: SQLite notices no wrong byte there,
/// and one in the name of a section would let that begin anew.
/// </summary>
static class StoredProfiles
{
    /// <summary>Bytes. Two years of the most loyal player have a sixth.</summary>
    const int Largest = 32_000_000;

    public static void Write(VelmorinGameProfile profile, Database db) => Write(profile, JsonSerializer.SerializeToUtf8Bytes(profile, RulesJson.Options), db);

    public static void Write(VelmorinGameProfile profile, byte[] json, Database db)
    {
        var (player, statistic) = (profile.Profile, profile.Statistic);
        if (json.Length > Largest) throw new Refusal($"The profile would have {json.Length} bytes.");
        db.Execute($"""
            INSERT INTO profiles VALUES (
                {profile._id}, {profile.ServerName}, {profile.PlayerRedeem}, {player.PlayerName}, {player.ProfileImage}, {player.PlayerRank},
                {Column(statistic.MaxFellowPower)}, {Column(statistic.MaxIncome)}, {Column(statistic.MaxIntimacyFamily)},
                {Column(statistic.MaxEarningAmbassador)}, CAST({json} AS TEXT), {Secrets.Digest(json)})
            ON CONFLICT (id) DO UPDATE SET
                name = excluded.name, image = excluded.image, rank = excluded.rank, max_fellow_power = excluded.max_fellow_power,
                max_income = excluded.max_income, max_intimacy_family = excluded.max_intimacy_family,
                max_earning_ambassador = excluded.max_earning_ambassador, json = excluded.json, digest = excluded.digest
            """);
    }

    /// <summary>All players, and whether the JSON of each is as it was written.</summary>
    public static List<(string Id, bool IsWhole)> All(Database db) => db.All($"SELECT id, json, digest FROM profiles", row => (row.GetString(0), IsWhole(row)));

    /// <summary>Writes whoever is whole anew, since the rest of the row may not be. Takes the others out and gives those that can be read at all.</summary>
    public static List<VelmorinGameProfile> TakeOutDoubtful(Database db)
    {
        var rows = db.All($"SELECT id, json, digest FROM profiles", row => (Id: row.GetValue(0) as string, Profile: Parse(row), IsWhole: IsWhole(row)));
        db.Execute($"DELETE FROM profiles");
        foreach (var row in rows.Where(row => row is { IsWhole: true, Profile: not null })) Write(row.Profile!, db);
        return [.. rows.Where(row => row is { IsWhole: false, Profile: not null } && row.Profile._id.ToString() == row.Id).Select(row => row.Profile!)];
    }

    /// <summary>Earlier versions have stored no digest.</summary>
    static bool IsWhole(IDataRecord row) => row.GetString(2) is { Length: > 0 } digest ? digest == Secrets.Digest(row.GetString(1)) : Parse(row) is not null;

    static VelmorinGameProfile? Parse(IDataRecord row)
    {
        try
        {
            return RulesJson.Read<VelmorinGameProfile>(row.GetString(1));
        }
        catch (Exception)
        {
            return null;
        }
    }

    // A number too large for its column stops at the largest.
    static long Column(ulong value) => long.CreateSaturating(value);
}
