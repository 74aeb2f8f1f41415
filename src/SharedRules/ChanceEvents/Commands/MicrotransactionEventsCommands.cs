/*
 * Asks to mark one run, named by guid, as introduced.
 */
namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventsStartCommand : CommandDataBase
{
    public Guid ActivityGuid;
}
