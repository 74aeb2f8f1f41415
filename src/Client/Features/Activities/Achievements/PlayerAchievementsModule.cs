namespace Velmorin.Client.Features;

public sealed class PlayerAchievementsModule(Player player)
{
    /// <summary>Records the marks that the player has earned since the last check.</summary>
    public void CheckUnlocks()
    {
        if (!player.IsLoaded) return;
        var unlocked = player.Profile.PlayerAchievementsData?.Unlocked;
        var earned = player.Table<PlayerAchievementsConfigProvider>().achievements.Values
            .Where(row => unlocked?.ContainsKey(row.id) != true && player.IsUnlocked(row.BinaryUnlock))
            .Select(row => row.id).ToList();
        if (earned.Count > 0) player.Execute(new PlayerAchievementsUnlockCommand { Ids = earned });
    }
}
