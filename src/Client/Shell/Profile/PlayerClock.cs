namespace Velmorin.Client.Shell;

/// <summary>
/// The time of day for commands and rules: the machine's, but never before the player's last command, since the rules refuse
/// those. While the machine's clock is set back, it runs on from there.
/// </summary>
public sealed class PlayerClock(Clocks clocks) : TimeProvider
{
    (string Text, DateTime Time) lastCommand = ("", default);
    (DateTime Time, double Real)? fellBehind;

    public VelmorinGameProfile? Profile
    {
        get;
        set
        {
            (field, fellBehind) = (value, null);
            // If it is behind, it runs on from this moment.
            GetUtcNow();
        }
    }

    public override DateTimeOffset GetUtcNow()
    {
        var text = Profile?.Profile.LastCommandTime ?? "";
        if (text != lastCommand.Text) lastCommand = (text, text.ToDateTimeISOFormat());
        var now = clocks.UtcNow;
        if (now >= lastCommand.Time)
        {
            fellBehind = null;
        }
        else
        {
            if (fellBehind is null || RunningOn() < lastCommand.Time) fellBehind = (lastCommand.Time, clocks.Real);
            now = RunningOn();
        }
        return new(now, TimeSpan.Zero);
    }

    DateTime RunningOn() => fellBehind!.Value.Time.AddSeconds(clocks.Real - fellBehind.Value.Real);
}
