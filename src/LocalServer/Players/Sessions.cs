namespace Velmorin.LocalServer;

/// <summary>Each profile is played in one place at a time: a load begins a session and ends the one before.</summary>
public sealed class Sessions(GameServer server) : ServerFeature(server)
{
    static readonly TimeSpan repeatTime = TimeSpan.FromMinutes(3);

    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE sessions (
            player_id TEXT PRIMARY KEY,
            token_digest TEXT NOT NULL,
            seen_at INTEGER NOT NULL,
            clock_lead INTEGER NOT NULL,
            batch_digest TEXT)
        """,
    ];

    DateTime MachineTime => Server.Options.Clock.GetUtcNow().UtcDateTime;

    /// <summary>The player, and the new session's token.</summary>
    internal (Caller, string Token) Begin(Guid playerId)
    {
        var token = Secrets.New();
        Db.Execute($"""
            INSERT INTO sessions VALUES ({playerId}, {Secrets.Digest(token)}, {Seconds(MachineTime)}, 0, NULL)
            ON CONFLICT (player_id) DO UPDATE SET token_digest = excluded.token_digest, batch_digest = NULL
            """);
        var player = Find(playerId, token)!;
        Db.Execute($"UPDATE sessions SET clock_lead = {(long)player.ClockLead.TotalSeconds} WHERE player_id = {playerId}");
        return (player, token);
    }

    internal Caller PlayerOf(ApiCall call) =>
        Guid.TryParse(call.Header(ServerHeaders.UserId), out var id) && Find(id, call.Header(ServerHeaders.SessionToken)) is { } player
            ? player
            : throw new Refusal($"{ServerErrors.SessionExpired} The session is unknown, or the profile was loaded elsewhere.");

    /// <summary>Whether the caller's last batch comes again, because its answer never came, or an earlier one, which the network had held back.</summary>
    /// <param name="mark">The number, a colon and the digest. <see cref="NoteBatch"/> has kept the last; that of an earlier version has no colon.</param>
    /// <param name="number">With it no other batch looks the same, and it may come at any time: the machine may have slept meanwhile.</param>
    internal bool IsRepeated(string mark, int? number) => Db.Number($"""
        SELECT 1 FROM sessions
        WHERE player_id = {Caller.Id} AND (CAST(substr(batch_digest, 1, instr(batch_digest, ':')) AS INTEGER) > {number} OR batch_digest = {mark}
            AND ({number} IS NOT NULL OR seen_at >= {Seconds(MachineTime + Caller.ClockLead - repeatTime)}))
        """) == 1;

    /// <summary>
    /// Remembers the caller's batch and gives their time of day. That comes from this machine and never from the commands,
    /// which could otherwise take it ahead little by little.
    /// </summary>
    internal DateTime NoteBatch(string mark)
    {
        var now = MachineTime + Caller.ClockLead;
        Db.Execute($"""
            UPDATE sessions SET batch_digest = {mark}, clock_lead = {(long)Caller.ClockLead.TotalSeconds}, seen_at = {Seconds(now)}
            WHERE player_id = {Caller.Id}
            """);
        return now;
    }

    Caller? Find(Guid id, string token) => Db.First($"""
        SELECT seen_at, clock_lead FROM sessions WHERE player_id = {id} AND token_digest = {Secrets.Digest(token)}
        """, row => new Caller(id, Server.Profiles)
    {
        ClockLead = RulesClock.LeadOver(MachineTime, DateTime.UnixEpoch.AddSeconds(row.GetInt64(0)), TimeSpan.FromSeconds(row.GetInt64(1))),
    });

    static long Seconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;
}
