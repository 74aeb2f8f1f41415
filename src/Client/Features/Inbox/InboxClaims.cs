namespace Velmorin.Client.Features;

/// <summary>Letters and news together: what waits, and how it is claimed.</summary>
public sealed class InboxClaims(GameUi ui, InboxRewardController letters, NewsController news, ScopeNode scope)
{
    VelmorinGameProfile Profile => ui.Player.Profile;

    public bool IsAnythingWaiting => letters.HasInboxRewards || news.HasNewsRewardsToShow(Profile);

    public static bool CanBeClaimed(PlayerInboxRewardDto entry) => !entry.IsCollected && !entry.NewsNeedsUpdate;

    /// <summary>The server is asked only when nothing is known to wait.</summary>
    public Task Look(CancellationToken token) => IsAnythingWaiting ? Task.CompletedTask : letters.TryGetInboxRewards(token, forceRefresh: false);

    /// <summary>The server's letters, then the news. Null when the server can't be asked.</summary>
    public async Task<List<PlayerInboxRewardDto>?> Load(CancellationToken token) =>
        await letters.TryGetInboxRewards(token, forceRefresh: true) is { } fetched ? [.. fetched, .. news.GetNewsRewardsToShow(Profile)] : null;

    /// <summary>Each news with a command of its own, then all letters with one. Only what was really given is shown.</summary>
    public void Claim(IReadOnlyList<PlayerInboxRewardDto> entries)
    {
        var paid = entries.Where(entry => entry.NewsId.Length > 0).Where(ClaimNews).ToHashSet();
        var post = entries.Where(entry => entry.NewsId.Length == 0).ToList();
        var records = post.ConvertAll(letter => new InboxRewardServerData { Id = letter.Id, Rewards = letter.Rewards });
        if (post.Count > 0 && ui.Player.Execute(new ClaimInboxRewardsCommand { Rewards = records })) paid.UnionWith(post);
        foreach (var entry in entries) entry.IsCollected = true;
        scope.Life.Start(() => ui.ShowRewards(entries.Where(paid.Contains).SelectMany(entry => entry.Rewards)));
    }

    /// <summary>The claim of a newer one may have passed it since it was listed.</summary>
    bool ClaimNews(PlayerInboxRewardDto entry) => news.IsShown(Profile, ui.Player.Table<NewsConfigProvider>().News[entry.NewsId])
        && ui.Player.Execute(new ClaimUpdateGameRewardCommand { NewsId = entry.NewsId });
}
