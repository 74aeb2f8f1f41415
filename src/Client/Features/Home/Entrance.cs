namespace Velmorin.Client.Features;

/// <summary>The fixed ways into features: the tiles at home, then the houses of the city.</summary>
public enum Entrance
{
    DailyQuests,
    Inbox,
    Family,
    Story,
    Artifacts,
    Shop,
    PvP,
    Summon,
    Roaming,
    Ranking,
}

public static class Entrances
{
    public static bool IsInCity(this Entrance entrance) => entrance >= Entrance.PvP;
}

/// <param name="Prepare">Loads the window while a quest points at its entrance.</param>
public sealed record EntranceWay(Entrance Entrance, Func<Task> Open, Func<Task> Prepare);
