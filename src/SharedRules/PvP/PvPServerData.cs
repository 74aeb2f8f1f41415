namespace Velmorin.SharedRules;

public sealed class PvPServerData
{
    public int CounterLevel;

    /// <summary>When the counter store was last emptied.</summary>
    public string LastClaimTime = "";
    public int MotivatedCount;
    public int WinStreak;
    public PvPDeckServerData Deck = new();
    public PvPDeckServerData SpecialDeck = new();

    /// <summary>A quick deck's id is its position.</summary>
    public List<PvPDeckServerData> QuickDecks = [];
    public List<PvPFellowPowerBuff> FellowPowerBuffs = [];
    public List<PvPFellowHistoryServerData> FellowHistory = [];
    public List<PvPFellowHistoryServerData> FellowSpecialDeckHistory = [];
    public ulong TotalFightsCount;
}

public sealed class PvPDeckServerData
{
    /// <summary>Fellow ids in fighting order.</summary>
    public List<string> Fellows = [];
    public bool IsMotivateX20;
}

public sealed class PvPFellowHistoryServerData
{
    public string Id = "";
    public List<string> FightDateTimes = [];
}

public sealed class PvPFellowPowerBuff
{
    public string Id = "";
    public ulong StaticPowerBuff;
}
