/*
 * Inputs of the four pachinko handlers, which check the run named by ActivityGuid before they
 * change anything.
 */
namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventPachinkoStartCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class MicrotransactionEventPachinkoClaimFreeGoldRollsCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class MicrotransactionEventPachinkoRefreshCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class MicrotransactionEventPachinkoRollCommand : CommandDataBase
{
    /// <summary>Where each ball starts.</summary>
    public List<PachinkoCoord> StartPoint = [];
    /// <summary>
    /// The first RollCount entries of StartPoint are rolled; with fewer, the command is refused.
    /// </summary>
    public int RollCount;
    public bool GoldRoll;
    public Guid ActivityGuid;
}
