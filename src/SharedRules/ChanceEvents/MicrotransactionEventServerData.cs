namespace Velmorin.SharedRules;

/// <summary>The state of each chance event; absent until the event is first started.</summary>
public sealed class MicrotransactionEventServerData
{
    public MicrotransactionEventBarrelServerData? Barrel;
    public MicrotransactionEventSlotsServerData? Slots;
    public MicrotransactionEventPachinkoServerData? Pachinko;
    public MicrotransactionEventsBaseServerData? MtEvents;
}

public sealed class MicrotransactionEventsBaseServerData
{
    public Guid ActivityGuid;
}
