namespace Velmorin.SharedRules;

/// <summary>The state of each chance event; absent until the event is first started.</summary>
public sealed class MicrotransactionEventServerData
{
    public MicrotransactionEventBarrelServerData? Barrel;
    public MicrotransactionEventSlotsServerData? Slots;
    public MicrotransactionEventPachinkoServerData? Pachinko;
    public MicrotransactionEventsBaseServerData? MtEvents;
}

/// <summary>An event's record. It stays when its run has ended, until the start of another run replaces it.</summary>
public abstract class ChanceEventServerData
{
    public Guid ActivityGuid;

    /// <summary>What every seed of this player in this run begins with; the event adds its counters.</summary>
    internal int GetSeed(Guid profileGuid) => unchecked(GuidHash.Of(ActivityGuid) + GuidHash.Of(profileGuid));
}

/// <summary>The run that the hub introduced last.</summary>
public sealed class MicrotransactionEventsBaseServerData : ChanceEventServerData;
