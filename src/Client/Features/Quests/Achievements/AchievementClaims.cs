namespace Velmorin.Client.Features;

public static class AchievementClaims
{
    /// <summary>At the level that the player has.</summary>
    public static bool IsReady(this Player player, AchievementsConfigData achievement) =>
        AchievementsCommandProcessor.IsReady(player.Profile, player.Rules, achievement);

    public static RowState StateOf(this Player player, AchievementsConfigData achievement) =>
        player.IsReady(achievement) ? RowState.Claimable
        : AchievementsCommandProcessor.IsFinished(player.Profile, player.Rules, achievement) ? RowState.Claimed
        : RowState.Open;

    /// <summary>The dot of the way to the achievements.</summary>
    public static bool HasReadyAchievement(this Player player) => player.Table<AchievementsConfigProvider>().achievements.Values.Any(player.IsReady);

    /// <summary>Claims every level that is reached, and shows what they paid. True when there was one.</summary>
    public static bool ClaimAchievements(this GameUi ui, IEnumerable<AchievementsConfigData> achievements)
    {
        var levels = achievements
            .SelectMany(one => Enumerable.Repeat(one, AchievementsCommandProcessor.CountReachedLevels(ui.Player.Profile, ui.Player.Rules, one))).ToList();
        return levels.Count > 0 && ui.Claim(new AchievementsClaimDataCommand { Ids = levels.ConvertAll(level => level.id) },
            RewardBase.CombineRewards(levels.SelectMany(level => level.rewards)));
    }
}
