namespace Velmorin.SharedRules;

public sealed class PvPUpgradeCounterCommand : CommandDataBase;

public sealed class PvPClaimCounterResourcesCommand : CommandDataBase;

public sealed class PvPChangeDeckCommand : CommandDataBase
{
    public int DeckId;
    public List<string> Fellows = [];
}

public sealed class PvPMotivateCommand : CommandDataBase
{
    public int Count;
}

public sealed class PvPFightCommand : CommandDataBase
{
    /// <summary>-1 the main deck, -2 the special deck, else a quick deck.</summary>
    public int DeckID;

    /// <summary>How many equal fights are fought at once.</summary>
    public int Count;

    /// <summary>What a fight of the special deck costs; empty for the other decks.</summary>
    public string ResourceId = "";

    /// <summary>The fight that is answered; empty for an ordinary opponent.</summary>
    public Guid HistoryId;

    public bool IsQuickDeck => DeckID >= 0;

    public bool IsBaseDeck => DeckID == -1;

    public bool IsAdvancedSpecialDeck => DeckID == -2;
}

public sealed class PvPMarkDeckAsMotivateX20Command : CommandDataBase
{
    public int DeckID;
}
