namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventSlotsServerData : ChanceEventServerData
{
    public const int Reels = 5;

    /// <summary>Falls below 0 when fever doubles the last ones.</summary>
    public int GoldSpinsLeft;

    /// <summary>Which fever lamps are lit, by reel.</summary>
    public bool[] FeverState = new bool[Reels];
    public int RollCount;
    public int RollCountGold;
    public string LastFreeGoldSpinsClaimTimestamp = "";

    /// <summary>The amount won so far of each jackpot prize, by the reward's text form.</summary>
    public SortedTextMap<ulong> GuaranteedJackpotProgress = new();

    /// <summary>All lamps are lit: the next command spins twice as often.</summary>
    public bool IsAllFever => Array.TrueForAll(FeverState, lit => lit);
}
