namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventPachinkoServerData : ChanceEventServerData
{
    public int GoldRollsLeft;
    public int RollCount;
    public int RollCountGold;
    public string LastFreeGoldRollsClaimTimestamp = "";

    /// <summary>The total won from final tiles by ticket balls, by the reward's text form.</summary>
    public SortedTextMap<ulong> PityRollProgress = new();
    public int RefreshCount;
}
