namespace Velmorin.Client.Features;

/// <summary>A dot that comes once a day, until the player has looked.</summary>
public static class DailyReminders
{
    public static bool IsSeenToday(this Player player, string key) => BattlePassCommandProcessor.IsBadgeSeen(player.Profile, key, player.Now);

    /// <summary>True when this is the first look of the day.</summary>
    public static bool MarkSeenToday(this Player player, string key) => !player.IsSeenToday(key) && player.Execute(new SeenActivitiesBadge { Key = key });
}
