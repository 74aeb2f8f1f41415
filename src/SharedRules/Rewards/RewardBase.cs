namespace Velmorin.SharedRules.Rewards;

/// <summary>One thing that the game hands out: a type, what of it, and how much.</summary>
public sealed class RewardBase
{
    public string RewardType = "";
    public string RewardId = "";
    public string RewardValue = "";
}
