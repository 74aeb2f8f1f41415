namespace Velmorin.SharedRules;

/// <summary>The arena. This file: decks, motivation and the counter store; beside it: the fight.</summary>
public sealed partial class PvPCommandProcessor : FeatureCommandProcessor
{
    public const string PvPBuffName = "PvP";

    public PvPCommandProcessor(RulesHost rules) : base(rules) =>
        rules.PvPPowerBuffCalculator.RegisterBuffs(PvPBuffName, additionBuff: PvPPowerAdditionBuff);

    protected override void RegisterCommands()
    {
        Register<PvPUpgradeCounterCommand>(UpgradeCounter);
        Register<PvPClaimCounterResourcesCommand>(PvPClaimCounterResources);
        Register<PvPChangeDeckCommand>(PvPChangeDeck);
        Register<PvPMotivateCommand>(PvPMotivate);
        Register<PvPFightCommand>(PvPFight);
        Register<PvPMarkDeckAsMotivateX20Command>(PvPMarkDeckAsMotivateX20);
    }

    /// <summary>How full the counter store is, from 0 to 1.</summary>
    public static float GetStoreProgress(VelmorinGameProfile profile, RulesHost rules, DateTime utcNow)
    {
        var age = PvPUtils.GetStoreAge(profile.PvPData.LastClaimTime, rules.Config<Constants>(profile), utcNow);
        var limit = PvPUtils.GetStorageLimit(profile.PvPData.CounterLevel, rules.Config<MathFunctions>(profile));
        return age > limit ? 1 : (float)age / (float)limit;
    }

    /// <summary>What the fellow has learnt in fights of the special deck.</summary>
    public static decimal PvPPowerAdditionBuff(VelmorinGameProfile profile, PvPDeckAndFellowWrapper target) =>
        profile.PvPData.FellowPowerBuffs.Find(buff => buff.Id == target.Fellow.Id)?.StaticPowerBuff ?? 0;

    void PvPChangeDeck(VelmorinGameProfile profile, PvPChangeDeckCommand cmd)
    {
        if (FindDeckRefusal(profile, cmd) is { } refusal) Refuse(refusal);
        else GetOrMakeDeck(profile, cmd.DeckId).Fellows = [.. cmd.Fellows];
    }

    /// <summary>A fellow may stand in the main deck, in the special deck and in one quick deck at once.</summary>
    string? FindDeckRefusal(VelmorinGameProfile profile, PvPChangeDeckCommand cmd)
    {
        var ids = string.Join(';', cmd.Fellows);
        if (cmd.Fellows.Count > PvPUtils.DeckSize) return $"Tried to put more fellows ({cmd.Fellows.Count}) that allowed: {ids}";
        if (cmd.Fellows.Distinct().Count() < cmd.Fellows.Count) return "Tried to put Duplicate fellows in one decks: " + ids;
        if (cmd.DeckId < PvPUtils.SpecialDeckId || cmd.DeckId >= Rules.Config<Constants>(profile).pvp_quick_decks_count) return NoDeck(cmd.DeckId);
        if (cmd.Fellows.Exists(id => PvPUtils.FindFellow(profile, id) is null)) return "Tried to put fellows that the player doesn't have: " + ids;

        var otherQuickDecks = profile.PvPData.QuickDecks.Where((_, id) => id != cmd.DeckId);
        return cmd.DeckId >= 0 && otherQuickDecks.Any(deck => deck.Fellows.Exists(cmd.Fellows.Contains)) ? "Tried to put fellows in 2 decks: " + ids : null;
    }

    void PvPMotivate(VelmorinGameProfile profile, PvPMotivateCommand cmd)
    {
        if (cmd.Count < 1 || cmd.Count > Rules.Config<Constants>(profile).pvp_motivate_max_count - profile.PvPData.MotivatedCount)
        {
            Refuse(cmd.Count < 1 ? $"Can't motivate {cmd.Count} times" : "Tried to motivate more fellows than allowed");
            return;
        }

        var price = PvPUtils.GetMotivatePrice(profile, Rules.Config<MathFunctions>(profile), cmd.Count);
        if (profile.TrySpendResource(ResourcesUtils.Gold, price, Rules, cmd)) profile.PvPData.MotivatedCount += cmd.Count;
        else Refuse(NotEnough("motivate fellows", price, profile.GetResourceCount(ResourcesUtils.Gold, Rules)));
    }

    /// <summary>Sets the mark, or takes it away.</summary>
    void PvPMarkDeckAsMotivateX20(VelmorinGameProfile profile, PvPMarkDeckAsMotivateX20Command cmd)
    {
        if (cmd.DeckID < 0 || cmd.DeckID >= Rules.Config<Constants>(profile).pvp_motivate_max_count)
        {
            Refuse(cmd.DeckID < 0 ? NoDeck(cmd.DeckID) : "Tried to mark deck as motivate x20 more than allowed");
            return;
        }

        var deck = GetOrMakeDeck(profile, cmd.DeckID);
        deck.IsMotivateX20 = !deck.IsMotivateX20;
    }

    void PvPClaimCounterResources(VelmorinGameProfile profile, PvPClaimCounterResourcesCommand cmd)
    {
        // A claim with an old time would fill the store again for the next one.
        ClientTimeIsValid(profile, cmd);
        profile.AddResource(ResourcesUtils.Gold, PvPUtils.GetGoldCountToClaim(profile, Rules, cmd.ClientUtcDateTime.ToDateTimeISOFormat()), Rules, cmd);
        profile.PvPData.LastClaimTime = cmd.ClientUtcDateTime;
    }

    /// <summary>The new level begins with a full store.</summary>
    void UpgradeCounter(VelmorinGameProfile profile, PvPUpgradeCounterCommand cmd)
    {
        var mathFunctions = Rules.Config<MathFunctions>(profile);
        var price = PvPUtils.GetUpgradeCounterPrice(profile, mathFunctions);
        var level = profile.PvPData.CounterLevel + 1;
        var fullSince = cmd.ClientUtcDateTime.ToDateTimeISOFormat().AddSeconds(-PvPUtils.GetTimeLimitToClaim(level, mathFunctions));
        if (!profile.TrySpendResource(ResourcesUtils.PvPCounterUpgradeResource, price, Rules, cmd))
        {
            Refuse(NotEnough("upgrade counter", price, profile.GetResourceCount(ResourcesUtils.PvPCounterUpgradeResource, Rules)));
            return;
        }

        profile.PvPData.CounterLevel = level;
        profile.PvPData.LastClaimTime = fullSince.ToISOFormat();
    }

    static PvPDeckServerData GetOrMakeDeck(VelmorinGameProfile profile, int deckId)
    {
        while (profile.PvPData.QuickDecks.Count <= deckId) profile.PvPData.QuickDecks.Add(new());
        return PvPUtils.GetDeck(profile, deckId)!;
    }

    static string NoDeck(int deckId) => $"There is no deck {deckId}";

    static string NotEnough(string what, ulong price, ulong held) => $"Not enough resources to {what}. Need {price} but have {held}";
}
