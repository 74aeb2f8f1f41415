/*
 * Plain data for slots requests, each aimed at one activity by its Guid; only the roll adds a
 * count and a kind.
 */
namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventSlotsStartCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class MicrotransactionEventSlotsClaimFreeGoldSpinsCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class MicrotransactionEventSlotsRollCommand : CommandDataBase
{
    public int RollCount;
    public bool GoldRoll;
    public Guid ActivityGuid;
}
