namespace Velmorin.Client.Features;

/// <summary>The letters that the server keeps for the player, as they were fetched last. Claimed ones are left out.</summary>
public sealed class InboxRewardController(Player player, GameRequestSender requests)
{
    static readonly TimeSpan freshFor = TimeSpan.FromSeconds(300);

    List<PlayerInboxRewardDto>? cache;
    DateTime lastRequestTime = DateTime.MinValue;

    /// <summary>Asks nobody.</summary>
    public bool HasInboxRewards => Unclaimed() is { Count: > 0 };

    /// <summary>Null when the fetch failed, or when none has succeeded yet.</summary>
    public async Task<IReadOnlyList<PlayerInboxRewardDto>?> TryGetInboxRewards(CancellationToken token, bool forceRefresh)
    {
        var now = player.Now;
        if (!forceRefresh && now - lastRequestTime <= freshFor) return Unclaimed();
        lastRequestTime = now;
        var answer = await requests.Get<List<PlayerInboxRewardDto>>(PlayerInboxRewardDto.UnclaimedPath, token);
        if (answer is not { isSuccess: true, data: { } letters }) return null;
        cache = letters;
        return Unclaimed();
    }

    /// <summary>Nothing for a letter that isn't known.</summary>
    public IEnumerable<RewardBase> RewardsOf(Guid id) => cache?.Find(letter => letter.Id == id)?.Rewards ?? [];

    List<PlayerInboxRewardDto>? Unclaimed() => cache = cache?.FindAll(letter => !player.Profile.InboxRewards.IsClaimed(letter.Id));
}
