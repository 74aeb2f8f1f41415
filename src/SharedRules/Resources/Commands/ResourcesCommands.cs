namespace Velmorin.SharedRules;

public sealed class UseResourceCommand : CommandDataBase
{
    public string ResourceId = "";
    public ulong CountUse;

    /// <summary>The embassy slot that an energy item refills.</summary>
    public int Params1;

    /// <summary>The fellow or family member whom the item strengthens.</summary>
    public string StringParams1 = "";

    /// <summary>Combine the item instead of using it.</summary>
    public bool IsCombine;

    /// <summary>Spread an energy item over all embassy slots.</summary>
    public bool IsAllSlots;
}

/// <summary>Opens items that let the player choose what is inside.</summary>
public sealed class UseSelectCommand : CommandDataBase
{
    public string ResourceId = "";

    /// <summary>What was chosen, and how many items are spent on it.</summary>
    public SortedTextMap<int> ExchangeResources = new();
}

public sealed class RestoreResourceCommand : CommandDataBase;

public sealed class AddRewardCommand_FORTESTS : CommandDataBase
{
    public List<RewardBase> Rewards = [];
}

public sealed class AddResourceCommand_FORTESTS : CommandDataBase
{
    public string ResourceId = "";
    public ulong Count;
    public bool IsFakeAccountEnabled;
}

public sealed class SpendResourceCommand_FORTESTS : CommandDataBase
{
    public string ResourceId = "";
    public ulong Count;
}
