/*
 * Decides whether a fight may take place and carries it out. PvPFight first asks FindFightRefusal,
 * then loads the opponent and works out the outcome, and only after that applies rewards, takes
 * the price and updates buffs, statistics and fight histories. The rating and the influence of
 * both sides are reported last. GetFightPrice serves both the check and the payment, so the two
 * follow the same rule.
 */
namespace Velmorin.SharedRules;

/// <summary>A deck against the army that the server has handed out.</summary>
public sealed partial class PvPCommandProcessor
{
    public const string RatingId = "PvpPoints";

    /// <summary>Opponents are the same for every version of the client.</summary>
    const string OpponentVersion = "1.0.0";

    /// <summary>Why this fight would not take place, in the words of the log; null when it will.</summary>
    public static string? FindFightRefusal(VelmorinGameProfile profile, RulesHost rules, PvPFightCommand cmd)
    {
        var constants = rules.Config<Constants>(profile);
        if (cmd.Count < 0) return $"Can't fight {cmd.Count} times";

        // The special deck pays for one fight, and only what was paid multiplies the rewards.
        if (cmd.Count > constants.pvp_fellow_limit_fight_times || (cmd.IsAdvancedSpecialDeck && cmd.Count > 1))
        {
            return "Tried to fight more fellows than allowed";
        }

        // Refuses when both sides are equal: a special deck without a resource, or another deck
        // with one. Deck -2 with an empty id gives true and true and is refused; deck 3 with an
        // empty id gives false and true and goes on.
        if (cmd.IsAdvancedSpecialDeck == string.IsNullOrEmpty(cmd.ResourceId))
        {
            return $"Not correct data, cmd.ResourceId:{cmd.ResourceId} for cmd.DeckID: {cmd.DeckID}";
        }

        if (cmd.IsAdvancedSpecialDeck && !PvPUtils.IsSpecialPvPResource(cmd.ResourceId)) return "NotSupportedException " + cmd.ResourceId;
        if (cmd.DeckID < PvPUtils.SpecialDeckId || PvPUtils.GetDeck(profile, cmd.DeckID) is not { } deck) return NoDeck(cmd.DeckID);

        // Finds the first fellow whose history, with this command's fights added, would exceed the
        // limit. With a limit of 3, a list of 3 passes and one of 4 refuses the whole fight. A
        // fellow without a history isn't tested.
        var tired = deck.Fellows.Find(id => PvPUtils.GetFellowHistory(profile, id, cmd.DeckID) is { } history &&
            PvPUtils.AddFights(history, cmd, constants).Count > PvPUtils.GetFightsLimit(cmd.DeckID, constants));
        if (tired is not null) return $"Tried to fight more times for fellowId:{tired} than allowed";

        // A balance equal to the price is enough.
        var price = GetFightPrice(profile, rules, cmd);
        var held = profile.GetResourceCount(price.ResourceType, rules);
        return held < price.Price ? NotEnough("fight", price.Price, held) : null;
    }

    /// <summary>
    /// The special deck costs one piece of the resource that the command names; other decks cost
    /// gold, by deck and count.
    /// </summary>
    static PriceConfig GetFightPrice(VelmorinGameProfile profile, RulesHost rules, PvPFightCommand cmd) => cmd.IsAdvancedSpecialDeck
        ? new(cmd.ResourceId, 1)
        : new(ResourcesUtils.Gold, PvPUtils.GetFightGoldPrice(profile, rules, cmd.DeckID, cmd.Count));

    async Task PvPFight(VelmorinGameProfile profile, PvPFightCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        if (FindFightRefusal(profile, Rules, cmd) is { } refusal)
        {
            Refuse(refusal);
            return;
        }

        // Loaded before rewards and payment, so a missing opponent ends the command without
        // either.
        var opponent = await Rules.Stores.PvP.GetOpponent(profile._id, profile.ServerName, OpponentVersion, new(cmd.HistoryId))
            ?? throw new InvalidOperationException("No opponent was loaded.");
        // Worked out before the steps below change the profile that it is given; they then read
        // their numbers from this one result.
        var outcome = PvPUtils.GetFightOutcome(profile, Rules, cmd, opponent);
        // Can't be null here: FindFightRefusal has already refused an id without a deck.
        var deck = PvPUtils.GetDeck(profile, cmd.DeckID)!;

        Rules.RewardsApplier.ApplyRewards(profile, outcome.Rewards, cmd);
        // A price of zero is skipped, because SpendResource throws for a resource the player has
        // never held, even when the count is zero.
        if (GetFightPrice(profile, Rules, cmd) is { Price: > 0 } price) profile.SpendResource(price.ResourceType, price.Price, Rules, cmd);
        if (cmd.IsAdvancedSpecialDeck) PowerUp(profile, deck, outcome.PowerUp);
        CountFight(profile, outcome);
        TireFighters(profile, deck, outcome.MyArmy, cmd);
        profile.PvPData.MotivatedCount = 0;

        // The same list goes to the rating and then to ChangeInfluence, so the rating is awaited
        // first.
        List<UpdateRatingData> ratings = [];
        await ProcessRatingValue(profile, RatingProgressType.custom, RatingId, outcome.MyInfluence,
            cmd.ClientUtcDateTime.ToDateTimeISOFormat(), Rules, ratings);
        await Rules.Stores.PvP.ChangeInfluence(profile._id, profile.ServerName, outcome.Defeated, outcome.MyInfluence,
            outcome.OpponentInfluence, profile.Profile.Version, ratings, profile.ConfigsHash);
    }

    /// <summary>
    /// Adds the power to the lasting buff of each fellow in the deck: 50 and later 30 make 80. It
    /// must run before TireFighters, which may take fellows out of the deck; they would miss their
    /// buff. The quest advances by one, whatever the size of the deck.
    /// </summary>
    static void PowerUp(VelmorinGameProfile profile, PvPDeckServerData deck, ulong power)
    {
        var buffs = profile.PvPData.FellowPowerBuffs;
        foreach (var id in deck.Fellows)
        {
            if (buffs.Find(buff => buff.Id == id) is { } known) known.StaticPowerBuff += power;
            else buffs.Add(new() { Id = id, StaticPowerBuff = power });
        }

        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.PvPNegotiationDesignatedCompleted, 1);
    }

    /// <summary>Quests and statistics count the duel once, however often it was fought at once.</summary>
    static void CountFight(VelmorinGameProfile profile, PvPFightOutcome outcome)
    {
        var statistic = profile.Statistic;
        profile.PvPData.WinStreak = outcome.WinStreak;
        profile.PvPData.TotalFightsCount++;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.PvPDefeatedFellowCount, outcome.Defeated);
        statistic.PvpDefeatedFellowTotal += (ulong)outcome.Defeated;
        // Keeps the best single result: after a record of 7, a 5 changes nothing and a 9 replaces
        // it.
        statistic.PvpMaxDefeatedFellowsTotal = Math.Max(statistic.PvpMaxDefeatedFellowsTotal, (ulong)outcome.Defeated);
        statistic.PvpLossFellowTotal += (ulong)outcome.Lost;
    }

    /// <summary>Who has no free slot left leaves the deck, unless it is a quick one.</summary>
    void TireFighters(VelmorinGameProfile profile, PvPDeckServerData deck, List<PvPPlayerFellowDTO> army, PvPFightCommand cmd)
    {
        var constants = Rules.Config<Constants>(profile);
        var now = cmd.ClientUtcDateTime.ToDateTimeISOFormat();
        // Goes through the army and not deck.Fellows, since removing from a list while enumerating
        // it throws.
        foreach (var fighter in army)
        {
            var history = PvPUtils.GetFellowHistory(profile, fighter.Id, cmd.DeckID);
            // The new history joins the profile's list first; the next line then fills that same
            // object.
            if (history is null) PvPUtils.HistoriesOf(profile, cmd.DeckID).Add(history = new() { Id = fighter.Id });
            history.FightDateTimes = PvPUtils.AddFights(history, cmd, constants);
            // Counted after the new fights are recorded, so a fellow who has just used the last
            // slot leaves at once.
            if (!cmd.IsQuickDeck && PvPUtils.GetAvailableFightsCount(history, cmd.DeckID, constants, now) <= 0) deck.Fellows.Remove(fighter.Id);
        }
    }
}
