/*
 * Carry the event run, and for a break the chosen barrel, to
 * MicrotransactionEventBarrelCommandProcessor, which checks them before changing the profile.
 */
namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventBarrelStartCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class MicrotransactionEventBarrelBreakCommand : CommandDataBase
{
    /// <summary>The barrel, 0 to 8.</summary>
    public int BarrelId;
    public Guid ActivityGuid;
}
