namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventPachinkoConfigData : RollRewardSet
{
    /// <summary>Where balls can end, in the order of the draw.</summary>
    public List<MicrotransactionEventPachinkoFinalRewardData> FinalRewards { get; init; } = [];

    /// <summary>Dealt over the board.</summary>
    public List<MicrotransactionEventPachinkoFieldTileData> FieldTiles { get; init; } = [];

    /// <summary>For the board's fixed places.</summary>
    public List<MicrotransactionEventPachinkoFieldTileData> PermanentFieldTiles { get; init; } = [];

    /// <summary>One of them is dealt with the others.</summary>
    public List<MicrotransactionEventPachinkoAdditionalFieldTileData> AdditionalFieldTiles { get; init; } = [];
    public int DailyGoldRolls { get; init; }
    public List<GuaranteedRewardData> PityRewards { get; init; } = [];

    public override string TicketResource => ResourcesUtils.MtEventResourcePachinko;
}

public enum MicrotransactionEventPachinkoFinalRewardTier
{
    Common = 0,
    Rare = 1,
    UltraRare = 2,
    Special = 3,
}

/// <param name="WeightItem">For balls that cost a ticket.</param>
public sealed record MicrotransactionEventPachinkoFinalRewardData(MicrotransactionEventPachinkoFinalRewardTier Tier, RewardBase Reward,
    int WeightItem, int WeightGold)
{
    public int GetWeight(bool goldRoll) => goldRoll ? WeightGold : WeightItem;
}

/// <param name="WeightField">How strongly the tile draws balls over it.</param>
public sealed record MicrotransactionEventPachinkoFieldTileData(MicrotransactionEventPachinkoField.TileType Type, RewardBase? Reward = null,
    int WeightField = 0);

/// <param name="WeightSelect">How likely it is the one that is dealt.</param>
public sealed record MicrotransactionEventPachinkoAdditionalFieldTileData(RewardBase Reward, int WeightField, int WeightSelect);
