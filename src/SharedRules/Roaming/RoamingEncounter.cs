namespace Velmorin.SharedRules;

/// <summary>Whom a roam meets, and which of the row's outcomes and amounts it leads to.</summary>
public sealed record RoamingEncounter(RoamingConfigData Row, int RewardIndex, int ValueIndex)
{
    /// <summary>A resource, or one of the processor's roaming types.</summary>
    public string Outcome => Row.random_rewards[RewardIndex];

    public int Amount => Row.random_rewards_value[ValueIndex];

    /// <summary>Whether the outcome waits in the profile until the player settles it.</summary>
    public bool IsFollowUp => Outcome is RoamingCommandProcessor.RoamingTypeBar or RoamingCommandProcessor.RoamingTypePower or
        RoamingCommandProcessor.RoamingTypeNextDate or RoamingCommandProcessor.RoamingTypeFortuneTeller;

    /// <summary>Null for a step of the bond and for a follow-up.</summary>
    public RewardBase? Reward => IsFollowUp || Outcome == RoamingCommandProcessor.RoamingTypeBound ? null : new(RewardType.Resource, Outcome, Amount);
}
