namespace Velmorin.SharedRules;

/// <summary>What the nine barrels of a level hold.</summary>
public sealed class MicrotransactionEventBarrelConfigProvider : RarityRewardSetsConfigProvider
{
    public override string SheetName => "MicrotransactionEventBarrel";
}
