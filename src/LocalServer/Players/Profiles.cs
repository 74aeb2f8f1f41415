using System.Buffers;

namespace Velmorin.LocalServer;

/// <summary>
/// The players' profiles. What lists of players show and sort by stands beside each in columns of the table "profiles",
/// for any feature to read.
/// </summary>
public sealed class Profiles(GameServer server) : ServerFeature(server)
{
    const int MostInMemory = 500;

    /// <summary>Bytes. Longer arrays are costly to collect.</summary>
    const int Long = 80_000;

    // Reading a profile takes longer than running a batch on it.
    readonly Dictionary<Guid, VelmorinGameProfile> inPlay = [];

    readonly ArrayBufferWriter<byte> buffer = new();
    byte[] longJson = [];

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
        "ALTER TABLE profiles ADD COLUMN digest TEXT NOT NULL DEFAULT ''",
    ];

    /// <summary>A copy of what is stored.</summary>
    public VelmorinGameProfile? Find(Guid id) =>
        Db.First($"SELECT json FROM profiles WHERE id = {id}", row => RulesJson.Read<VelmorinGameProfile>(row.GetString(0))!);

    public bool HasRedeem(string redeem) => Db.Number($"SELECT 1 FROM profiles WHERE redeem = {redeem}") == 1;

    /// <summary>Gives the JSON that it has stored. The next call may write over it.</summary>
    public byte[] Store(VelmorinGameProfile profile) => Db.Run(db =>
    {
        if (inPlay.GetValueOrDefault(profile._id) != profile) inPlay.Remove(profile._id);
        var json = JsonOf(profile);
        StoredProfiles.Write(profile, json, db);
        return json;
    });

    /// <summary>The one object on which this player's commands run.</summary>
    internal VelmorinGameProfile InPlay(Guid id)
    {
        if (inPlay.TryGetValue(id, out var profile)) return profile;
        if (inPlay.Count >= MostInMemory) Forget();
        return inPlay[id] = Find(id) ?? throw new Refusal($"{ServerErrors.SessionExpired} The profile is gone.");
    }

    /// <summary>A long one stands in the same array each time, with blanks at its end: it comes every few seconds, and the game shares this memory.</summary>
    byte[] JsonOf(VelmorinGameProfile profile)
    {
        RulesJson.Write(profile, buffer);
        var length = buffer.WrittenCount;
        if (length < Long) return buffer.WrittenSpan.ToArray();
        if (length > longJson.Length || length < longJson.Length * 9L / 10) longJson = new byte[length + length / 50];
        buffer.WrittenSpan.CopyTo(longJson);
        longJson.AsSpan(length).Fill((byte)' ');
        return longJson;
    }

    /// <summary>What was changed and not stored must not be played on.</summary>
    internal void Forget() => inPlay.Clear();
}
