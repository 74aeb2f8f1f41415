namespace Velmorin.SharedRules.Framework;

public sealed class RulesClock : IRulesClock
{
    static readonly AsyncLocal<TimeProvider?> Source = new();

    readonly AsyncLocal<DateTime?> commandTime = new();

    /// <summary>The time of day outside of any command: the machine's, unless a test steps its own.</summary>
    public static DateTime TimeOfDay => (Source.Value ?? TimeProvider.System).GetUtcNow().UtcDateTime;

    /// <summary>Commands and rules in this flow of calls take the time of day from here.</summary>
    public static void TakeTimeFrom(TimeProvider? source) => Source.Value = source;

    public DateTime UtcNow => commandTime.Value ?? TimeOfDay;

    public void StandAt(DateTime time) => commandTime.Value = time;
}
