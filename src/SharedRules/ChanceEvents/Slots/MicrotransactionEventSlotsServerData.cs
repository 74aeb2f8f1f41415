namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventSlotsServerData
{
    public const int Reels = 5;

    public Guid ActivityGuid;
    public int GoldSpinsLeft;

    /// <summary>Which fever lamps are lit, by reel.</summary>
    public bool[] FeverState = new bool[Reels];
    public int RollCount;
    public int RollCountGold;
    public string LastFreeGoldSpinsClaimTimestamp = "";

    /// <summary>The amount won so far of each jackpot prize, by the reward's text form.</summary>
    public SortedTextMap<ulong> GuaranteedJackpotProgress = new();
}
