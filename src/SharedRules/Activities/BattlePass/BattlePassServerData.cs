namespace Velmorin.SharedRules;

public sealed class BattlePassServerData : ActivityBoundServerData
{
    public string Id = "";

    /// <summary>How many steps were paid: the position of the next one.</summary>
    public int LastClaimedStep;
    public bool IsPremium;

    /// <summary>The skin paid in place of the pass's common skin reward; empty for none.</summary>
    public string OverrideRewardId = "";
}

/// <summary>What outlives a pass: the skin that each pass offered last.</summary>
public sealed class BattlePassMetaServerData
{
    public SortedTextMap<string> LastSpecificReward = new();
}
