namespace Velmorin.SharedRules;

public sealed class GachaCommand : CommandDataBase
{
    public string Id = "";

    /// <summary>How many draws.</summary>
    public int Count;
}

public sealed class GachaApplyGuaranteedRewardCommand : CommandDataBase
{
    public string Id = "";
    public ulong Count = 1;
}
