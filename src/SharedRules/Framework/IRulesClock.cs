namespace Velmorin.SharedRules.Framework;

/// <summary>
/// The rules' only clock. While a command runs it stands at the command's own time, so that the client and the
/// server, which runs the command seconds later, decide alike.
/// </summary>
public interface IRulesClock
{
    DateTime UtcNow { get; }

    /// <summary>Holds until the calling asynchronous method returns.</summary>
    void StandAt(DateTime time);
}
