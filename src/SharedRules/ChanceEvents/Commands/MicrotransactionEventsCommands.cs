namespace Velmorin.SharedRules.ChanceEvents.Commands;

public sealed class MicrotransactionEventsStartCommand : CommandDataBase
{
    public Guid ActivityGuid;
}
