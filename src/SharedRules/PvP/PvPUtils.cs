namespace Velmorin.SharedRules;

/// <summary>
/// The arena's numbers, for rules and screens alike; nothing here changes the profile. This file: decks and their power.
/// Beside it: how often a fellow may fight, what a fight brings, and the counter store.
/// </summary>
public static partial class PvPUtils
{
    /// <summary>Quick decks count from 0.</summary>
    public const int MainDeckId = -1;

    /// <summary>The deck that fights back against somebody from the history.</summary>
    public const int SpecialDeckId = -2;

    public const int DeckSize = 6;

    /// <summary>Null for a quick deck that was never made.</summary>
    public static PvPDeckServerData? GetDeck(VelmorinGameProfile profile, int deckId) => deckId switch
    {
        SpecialDeckId => profile.PvPData.SpecialDeck,
        MainDeckId => profile.PvPData.Deck,
        _ => deckId < profile.PvPData.QuickDecks.Count ? profile.PvPData.QuickDecks[deckId] : null,
    };

    /// <summary>A quick deck has all motivation or none, by its mark.</summary>
    public static int GetMotivatePercents(VelmorinGameProfile profile, Constants constants, int deckId)
    {
        if (deckId is MainDeckId or SpecialDeckId) return profile.PvPData.MotivatedCount * constants.pvp_motivate_boost;

        return GetDeck(profile, deckId) is { IsMotivateX20: true } ? constants.pvp_motivate_max_count * constants.pvp_motivate_boost : 0;
    }

    /// <summary>The gold for the next motivations together. It follows the power of all fellows.</summary>
    public static ulong GetMotivatePrice(VelmorinGameProfile profile, MathFunctions mathFunctions, int count)
    {
        var basePrice = mathFunctions.Evaluate("pvp_motivate_price", profile.Statistic.FellowPower);
        var price = 0.0;
        for (var i = 0; i < count; i++) price += basePrice * mathFunctions.Evaluate("pvp_motivate_price_mult", profile.PvPData.MotivatedCount + i);
        return RulesMath.ToUInt64(price);
    }

    /// <param name="powers">A screen's memory of the ordinary powers, if it has one.</param>
    public static ulong GetFellowPower(VelmorinGameProfile profile, RulesHost rules, FellowOwnedData fellow, int deckId,
        IFellowPowerProvider? powers = null)
    {
        var percents = GetMotivatePercents(profile, rules.Config<Constants>(profile), deckId);
        var motivated = (powers ?? rules.FellowModule).GetPower(profile, fellow) * (1 + percents / 100m);
        return (ulong)rules.PvPPowerBuffCalculator.Evaluate(profile, new(fellow, GetDeck(profile, deckId) ?? new()), motivated);
    }

    public static ulong GetDeckPower(VelmorinGameProfile profile, RulesHost rules, int deckId, IFellowPowerProvider? powers = null)
    {
        using var refresh = profile.Refresh.Open();
        return (GetDeck(profile, deckId)?.Fellows ?? []).Aggregate(0UL, (sum, id) =>
            FindFellow(profile, id) is { } fellow ? sum + GetFellowPower(profile, rules, fellow, deckId, powers) : sum);
    }

    public static ulong GetArmyPower(IEnumerable<PvPPlayerFellowDTO> army) => army.Aggregate(0UL, (sum, fellow) => sum + fellow.Power);

    /// <summary>The deck as it goes into a fight. Fails for a deck that was never made.</summary>
    public static List<PvPPlayerFellowDTO> CreateMyArmy(VelmorinGameProfile profile, RulesHost rules, int deckId)
    {
        using var refresh = profile.Refresh.Open();
        var army = new List<PvPPlayerFellowDTO>();
        foreach (var id in (GetDeck(profile, deckId) ?? throw new KeyNotFoundException($"The player has no deck {deckId}.")).Fellows)
        {
            if (FindFellow(profile, id) is { } fellow) army.Add(new(fellow.Id, fellow.Level, GetFellowPower(profile, rules, fellow, deckId)));
            else LogUtil.LogError(nameof(PvPUtils), "CreateMyArmy: ownedFellow == null for " + id);
        }

        return army;
    }

    /// <summary>The ordinary power of the weakest and of the strongest fellow; 0 without any.</summary>
    public static void CalculateFellowPowerRange(VelmorinGameProfile profile, FellowModule fellowModule, out ulong min, out ulong max)
    {
        (min, max) = (0, 0);
        foreach (var power in (profile.Fellows.Collection ?? []).Select(fellow => fellowModule.GetPower(profile, fellow)))
        {
            min = min == 0 ? power : Math.Min(min, power);
            max = Math.Max(max, power);
        }
    }

    /// <summary>By the exact id: in another letter case a fellow could stand in a deck twice.</summary>
    internal static FellowOwnedData? FindFellow(VelmorinGameProfile profile, string id) => profile.Fellows.Collection?.Find(fellow => fellow.Id == id);
}
