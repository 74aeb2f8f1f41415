namespace Velmorin.SharedRules;

/// <summary>
/// The rules' only clock. While a command runs it stands at the command's own time, so that the client and the
/// server, which runs the command seconds later, decide alike.
/// </summary>
public sealed class RulesClock
{
    static readonly AsyncLocal<TimeProvider?> current = new();

    readonly AsyncLocal<DateTime?> commandTime = new();

    /// <summary>The time of day outside of any command: the machine's, until <see cref="TakeTimeFrom"/> names another.</summary>
#pragma warning disable RS0030 // The one door to the machine's clock.
    public static DateTime TimeOfDay => (current.Value ?? TimeProvider.System).GetUtcNow().UtcDateTime;
#pragma warning restore RS0030

    public DateTime UtcNow => commandTime.Value ?? TimeOfDay;

    /// <summary>Commands and rules in this flow of calls take the time of day from here.</summary>
    public static IDisposable TakeTimeFrom(TimeProvider? source) => current.SetUntilDisposed(source);

    /// <summary>
    /// By how much a player's time of day is ahead of the machine's. It never runs backwards: when the machine's clock was ahead once, the
    /// player's time goes on from there, also while the game is closed, until the machine has passed it.
    /// </summary>
    /// <param name="machine">What its clock says.</param>
    /// <param name="played">The latest time at which the player has done something.</param>
    /// <param name="before">The lead so far.</param>
    public static TimeSpan LeadOver(DateTime machine, DateTime played, TimeSpan before) =>
        machine >= played ? TimeSpan.Zero : TimeSpan.FromTicks(Math.Max(before.Ticks, (played - machine).Ticks));

    /// <summary>Holds until the calling asynchronous method returns.</summary>
    public void StandAt(DateTime time) => commandTime.Value = time;
}
