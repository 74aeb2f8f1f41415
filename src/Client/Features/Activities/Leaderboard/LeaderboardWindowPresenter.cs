using static Velmorin.Client.Features.LeaderboardWindow.ShowData;

namespace Velmorin.Client.Features;

/// <summary>The leaderboards of an event: opens them, pays the player's place, and knows whether that is still to be claimed.</summary>
public sealed class LeaderboardWindowPresenter(GameUi ui, ServerActivitiesRankingRepositoriesCollection rankings, ScopeNode scope)
{
    const string Tag = "[LeaderboardWindowPresenter]";

    /// <summary>Ends when the window has been shown.</summary>
    /// <param name="token">The opener's showing.</param>
    /// <param name="showOnlyRewards">No button leads to the other page.</param>
    public async Task ShowLeaderboardWindow(EventRun run, CancellationToken token, bool showRewardsPage = false, bool showOnlyRewards = false)
    {
        if (RatingsOf(run) is not [var first, .. var others]) return;
        var second = others.FirstOrDefault();
        var (state1, state2) = (await StateOf(run, first), await StateOf(run, second));
        if (token.IsCancellationRequested) return;
        var name = run.Row.activity_name;
        await ui.Windows.Show(new LeaderboardWindow.ShowData(name, "", $"#{name}_leaderboard_type", CancellationToken: token)
        {
            CustomRankingsProvider = isSecond => rankings.GetTop(run.Guid, (isSecond ? second! : first).Id, token),
            Rating1 = first,
            Rating2 = second,
            ServerClaimRewardsState1 = state1,
            ClaimRewardsState2 = state2,
            ClaimRewardsAction = rating => ClaimRewards(run, rating),
            ShowRewardsPageFirst = showRewardsPage,
            ShowOnlyReward = showOnlyRewards,
            End = run.End,
        });
    }

    /// <summary>The dot of a run's rewards button. Until the claim phase it is off, and nobody is asked.</summary>
    public async Task<bool> HasUnClaimedRankingReward(EventRun? run)
    {
        if (run is not { IsActive: false }) return false;
        foreach (var rating in RatingsOf(run))
        {
            if (await StateOf(run, rating) == RewardState.CanClaimRewards) return true;
        }
        return false;
    }

    /// <summary>True when the place was paid.</summary>
    public async Task<bool> ClaimRewards(EventRun run, RatingRewardsConfigData rating)
    {
        if (await StateOf(run, rating) == RewardState.RewardsClaimed)
        {
            LogUtil.LogErrorLine($"{Tag}Rewards for {run.Guid} already claimed");
            return false;
        }
        if (await rankings.Claim(run.Guid, rating.Id, scope.Life) is not { } paid) return false;
        ui.ShowGains(paid);
        return true;
    }

    static List<RatingRewardsConfigData> RatingsOf(EventRun run)
    {
        var ratings = run.Ratings;
        if (ratings.Count == 0) LogUtil.LogErrorLine($"{Tag} No active rating configs found for {run.Row.activity_name}, {run.Row.group}");
        return ratings;
    }

    /// <summary>While the server can't be asked, nothing is offered.</summary>
    async Task<RewardState> StateOf(EventRun run, RatingRewardsConfigData? rating)
    {
        if (run.IsActive) return RewardState.No;
        if (rating is null) return RewardState.RewardsClaimed;
        if (await rankings.GetTop(run.Guid, rating.Id, scope.Life) is null) return RewardState.No;
        return await rankings.RewardsIsClaimed(run.Guid, rating.Id) ? RewardState.RewardsClaimed : RewardState.CanClaimRewards;
    }
}
