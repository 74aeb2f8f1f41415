namespace Velmorin.SharedRules;

/// <summary>Each fight keeps one of a fellow's few slots busy for a while. The special deck has slots of its own.</summary>
public static partial class PvPUtils
{
    /// <summary>The slots of each fellow.</summary>
    public static int GetFightsLimit(int deckId, Constants constants) =>
        deckId == SpecialDeckId ? constants.pvp_fellow_limit_special_fight_times : constants.pvp_fellow_limit_fight_times;

    /// <summary>Null for a fellow who has never fought in this kind of deck.</summary>
    public static PvPFellowHistoryServerData? GetFellowHistory(VelmorinGameProfile profile, string fellowId, int deckId) =>
        HistoriesOf(profile, deckId).Find(history => history.Id == fellowId);

    /// <summary>The free slots; below 0 after the limit was lowered.</summary>
    public static int GetAvailableFightsCount(PvPFellowHistoryServerData? history, int deckId, Constants constants, DateTime utcNow) =>
        GetFightsLimit(deckId, constants) - (history?.FightDateTimes.Count(time => SecondsSince(time, utcNow) < constants.pvp_fellow_fight_delay) ?? 0);

    public static int GetFellowAvailablePvPCount(VelmorinGameProfile profile, string fellowId, int deckId, Constants constants, DateTime utcNow) =>
        GetAvailableFightsCount(GetFellowHistory(profile, fellowId, deckId), deckId, constants, utcNow);

    /// <summary>How many fights all of the deck can fight now.</summary>
    public static int GetDeckMaxPvPCount(VelmorinGameProfile profile, int deckId, Constants constants, DateTime utcNow) =>
        GetDeck(profile, deckId) is { Fellows.Count: > 0 } deck
            ? deck.Fellows.Min(id => GetFellowAvailablePvPCount(profile, id, deckId, constants, utcNow))
            : constants.pvp_fellow_limit_fight_times;

    /// <summary>Until the oldest fight sets its slot free.</summary>
    public static double GetNextAvailablePvPInSec(PvPFellowHistoryServerData? history, Constants constants, DateTime utcNow)
    {
        if (history is not { FightDateTimes.Count: > 0 }) return 0;

        var delay = constants.pvp_fellow_fight_delay;
        return Math.Clamp(delay - history.FightDateTimes.Max(time => SecondsSince(time, utcNow)), 0, delay);
    }

    public static int GetReadyForNegotiationFellowCount(VelmorinGameProfile profile, Constants constants, DateTime utcNow) =>
        profile.Fellows.Collection?.Count(fellow => GetFellowAvailablePvPCount(profile, fellow.Id, MainDeckId, constants, utcNow) > 0) ?? 0;

    /// <summary>Enough for a whole deck.</summary>
    public static bool HasEnoughFellowsReadyForNegotiation(VelmorinGameProfile profile, Constants constants, DateTime utcNow) =>
        GetReadyForNegotiationFellowCount(profile, constants, utcNow) >= DeckSize;

    internal static List<PvPFellowHistoryServerData> HistoriesOf(VelmorinGameProfile profile, int deckId) =>
        deckId == SpecialDeckId ? profile.PvPData.FellowSpecialDeckHistory : profile.PvPData.FellowHistory;

    /// <summary>The times of a fellow's fights after some more: these take the places of those that are over, then new ones.</summary>
    internal static List<string> AddFights(PvPFellowHistoryServerData? history, PvPFightCommand fight, Constants constants)
    {
        var now = fight.ClientUtcDateTime.ToDateTimeISOFormat();
        List<string> times = [.. history?.FightDateTimes ?? []];
        for (var i = 0; i < fight.Count; i++)
        {
            var over = times.FindIndex(time => SecondsSince(time, now) > constants.pvp_fellow_fight_delay);
            if (over >= 0) times[over] = fight.ClientUtcDateTime;
            else times.Add(fight.ClientUtcDateTime);
        }

        return times;
    }

    static double SecondsSince(string time, DateTime utcNow) => (utcNow - time.ToDateTimeISOFormat()).TotalSeconds;
}
