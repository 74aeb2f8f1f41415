using System.Data;

namespace Velmorin.LocalServer;

/// <summary>Each player's letters: those of the sheet, each on its day, and those that the rules send.</summary>
public sealed class InboxServer(GameServer server) : ServerFeature(server), IInboxRewardsRepositoriesCollection
{
    const int DaysToClaim = 30;

    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE inbox_letters (
            id TEXT PRIMARY KEY,
            player_id TEXT NOT NULL,
            title TEXT NOT NULL,
            description TEXT NOT NULL,
            type TEXT NOT NULL,
            rewards TEXT NOT NULL,
            created_at TEXT NOT NULL,
            expires_at TEXT NOT NULL,
            collected_at TEXT);
        CREATE INDEX inbox_letters_by_player ON inbox_letters (player_id)
        """,
    ];

    public override void Map(GameApi api) => api.Get(PlayerInboxRewardDto.UnclaimedPath, _ =>
    {
        SendDueLetters(Caller.Profile);
        return Unclaimed(Caller.Id);
    });

    public override RulesStores AddStores(RulesStores stores) => stores with { InboxRewards = this };

    public Task<List<RewardBase>> GetPlayerRewardsToClaimAsync(Guid playerId, string serverName) =>
        Task.FromResult(Unclaimed(playerId).SelectMany(letter => letter.Rewards).ToList());

    /// <summary>Also of letters that have expired since they were listed: the client has granted them already.</summary>
    public Task<List<RewardBase>> GetRewardsToClaimByIdsAsync(List<Guid> rewardIds, Guid playerId, string serverName) =>
        Task.FromResult(rewardIds.Distinct()
            .SelectMany(id => Db.All($"SELECT * FROM inbox_letters WHERE id = {id} AND player_id = {playerId} AND collected_at IS NULL", Read))
            .SelectMany(letter => letter.Rewards).ToList());

    public Task CollectMultipleRewardsAsync(List<Guid> rewardIds, Guid playerId, string serverName)
    {
        foreach (var id in rewardIds)
        {
            Db.Execute($"UPDATE inbox_letters SET collected_at = {Now} WHERE id = {id} AND player_id = {playerId} AND collected_at IS NULL");
        }
        return Task.CompletedTask;
    }

    /// <summary>An inbox has no limit here.</summary>
    public Task CreateRewardForPlayerAsync(Guid playerId, string serverName, string title, string description, string type,
        List<RewardBase> rewards, bool skipCheckLimit)
    {
        Send(playerId, Guid.NewGuid(), Now, new InboxLetterConfigData("", 0, type, title, description, DaysToClaim, rewards));
        return Task.CompletedTask;
    }

    void SendDueLetters(VelmorinGameProfile profile)
    {
        foreach (var letter in Config<InboxLettersConfigProvider>().Letters)
        {
            var due = profile.Profile.AccountCreatedTime.ToDateTimeISOFormat().AddDays(letter.days_after_start);
            // Its id follows from player and row, so it comes only once.
            if (due <= Now) Send(profile._id, LoginHelper.StringToGuid($"{profile._id}/{letter.id}"), due, letter);
        }
    }

    void Send(Guid playerId, Guid id, DateTime time, InboxLetterConfigData letter) => Db.Execute($"""
        INSERT OR IGNORE INTO inbox_letters VALUES (
            {id}, {playerId}, {letter.title}, {letter.description}, {letter.type}, {RulesJson.Write(letter.rewards)},
            {time}, {time.AddDays(letter.expires_after_days)}, NULL)
        """);

    /// <summary>The newest first.</summary>
    List<PlayerInboxRewardDto> Unclaimed(Guid playerId) => Db.All($"""
        SELECT * FROM inbox_letters WHERE player_id = {playerId} AND collected_at IS NULL AND expires_at > {Now}
        ORDER BY created_at DESC, rowid DESC
        """, Read);

    static PlayerInboxRewardDto Read(IDataRecord row) => new()
    {
        Id = Guid.Parse((string)row["id"]),
        Title = (string)row["title"],
        Description = (string)row["description"],
        Type = (string)row["type"],
        Rewards = RulesJson.Read<List<RewardBase>>((string)row["rewards"])!,
        CreatedAt = (string)row["created_at"],
        ExpiresAt = (string)row["expires_at"],
    };
}
