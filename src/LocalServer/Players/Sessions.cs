namespace Velmorin.LocalServer;

/// <summary>Each profile is played in one place at a time: a load begins a session and ends the one before.</summary>
public sealed class Sessions(GameServer server) : ServerFeature(server)
{
    static readonly TimeSpan RepeatTime = TimeSpan.FromMinutes(3);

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

    long Seconds => Server.Options.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Gives the new session's token.</summary>
    internal string Begin(Guid playerId)
    {
        var token = Secrets.New();
        Db.Execute($"""
            INSERT INTO sessions VALUES ({playerId}, {Secrets.Digest(token)}, {Seconds}, 0, NULL)
            ON CONFLICT (player_id) DO UPDATE SET
                token_digest = excluded.token_digest, batch_digest = NULL,
                clock_lead = max(0, seen_at - excluded.seen_at), seen_at = max(seen_at, excluded.seen_at)
            """);
        return token;
    }

    internal Caller PlayerOf(ApiCall call) =>
        Guid.TryParse(call.Header(ServerHeaders.UserId), out var id) && Db.Number($"""
            SELECT 1 FROM sessions WHERE player_id = {id} AND token_digest = {Secrets.Digest(call.Header(ServerHeaders.SessionToken))}
            """) == 1
            ? new Caller(id, Server.Profiles)
            : throw new Refusal($"{ServerErrors.SessionExpired} The session is unknown, or the profile was loaded elsewhere.");

    /// <summary>Whether the caller sends their last batch again, because its answer never came.</summary>
    /// <param name="isNumbered">Then no other batch looks like it, and it may come at any time: the machine may have slept meanwhile.</param>
    internal bool IsRepeated(string batchDigest, bool isNumbered) => Db.Number($"""
        SELECT 1 FROM sessions
        WHERE player_id = {Caller.Id} AND batch_digest = {batchDigest}
            AND ({isNumbered} OR seen_at >= {Seconds} + clock_lead - {RepeatTime.TotalSeconds})
        """) == 1;

    /// <summary>
    /// Remembers the caller's batch and gives their time of day. That never runs backwards: when the machine's clock is
    /// set back, it goes on from where it was, as the client's does.
    /// </summary>
    internal DateTime NoteBatch(string batchDigest) => DateTime.UnixEpoch.AddSeconds(Db.Number($"""
        UPDATE sessions SET
            batch_digest = {batchDigest}, clock_lead = max(clock_lead, seen_at - {Seconds}), seen_at = max(seen_at, {Seconds} + clock_lead)
        WHERE player_id = {Caller.Id} RETURNING seen_at
        """));
}
