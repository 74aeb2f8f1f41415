namespace Velmorin.SharedRules;

public sealed class RankingServerData
{
    /// <summary>One entry for each ranking that was ever respected.</summary>
    public List<RankingEntryServerData> RankingEntries = [];
}

public sealed class RankingEntryServerData
{
    public string Id = "";
    public string LastClaimedDateTime = "";
}
