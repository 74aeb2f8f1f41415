namespace Velmorin.Client.Shell;

/// <summary>
/// The time of day for commands and rules: the machine's, but never before the player's last command, since the rules refuse
/// those. After the machine's clock was set back, it keeps its <see cref="Lead"/>.
/// </summary>
public sealed class PlayerClock(Clocks clocks) : TimeProvider
{
    (string Text, DateTime Time) lastCommand = ("", default);

    public VelmorinGameProfile? Profile { get; set; }

    /// <inheritdoc cref="RulesClock.LeadOver"/>
    public TimeSpan Lead { get; set; }

    public override DateTimeOffset GetUtcNow()
    {
        var text = Profile?.Profile.LastCommandTime ?? "";
        if (text != lastCommand.Text) lastCommand = (text, text.ToDateTimeISOFormat());
        Lead = RulesClock.LeadOver(clocks.UtcNow, lastCommand.Time, Lead);
        return new(clocks.UtcNow + Lead, TimeSpan.Zero);
    }
}
