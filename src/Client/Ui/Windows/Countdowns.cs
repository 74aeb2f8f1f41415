namespace Velmorin.Client.Ui;

/// <summary>A window about something that ends counts down to that, and closes then. Call these in <c>PrepareForShow</c>.</summary>
public static class Countdowns
{
    /// <summary>Shorter than a second, so that no digit is skipped.</summary>
    const double Beat = 0.25;

    /// <summary>Never less than nothing.</summary>
    public static TimeSpan TimeUntil(this GameUi ui, DateTime end) => TimeSpan.FromTicks(Math.Max(0, (end - ui.Player.Now).Ticks));

    /// <summary>"1d 6h 24m", "24m 10s".</summary>
    public static string TimeText(this GameUi ui, TimeSpan time)
    {
        var text = DateTimeUtils.GetShortTimeFormatDHMS(ui.Localization, time < TimeSpan.FromSeconds(1) ? TimeSpan.Zero : time);
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length > 0 ? string.Join(' ', parts) : ui.Localization.GetTranslation("#time_format_seconds_short").Replace("%sec%", "0");
    }

    /// <param name="show">Gets the time that is left: at once, and whenever its seconds change.</param>
    /// <param name="during">For an end that changes while the window shows; by default the whole showing.</param>
    public static void CountDown(this UIWindowBase window, GameUi ui, DateTime end, Action<TimeSpan> show, Lifetime? during = null)
    {
        long? shown = null;
        (during ?? window.Showing).Every(Beat, () =>
        {
            var left = ui.TimeUntil(end);
            if (shown != (shown = (long)left.TotalSeconds)) show(left);
            if (left == TimeSpan.Zero) window.CloseSoon();
        });
    }

    /// <param name="tick">At once and every second: <c>() => timer.Text = run.RemainingText</c>.</param>
    /// <param name="playEnded">When the claim phase begins while the window shows.</param>
    public static void CountDown(this UIWindowBase window, GameUi ui, EventRun run, Action tick, Action? playEnded = null)
    {
        var wasActive = run.IsActive;
        window.CountDown(ui, run.End, _ =>
        {
            tick();
            if (!wasActive || run.IsActive) return;
            wasActive = false;
            playEnded?.Invoke();
        });
    }

    /// <summary>For a window that finds nothing to show.</summary>
    public static void CloseEmpty(this UIWindowBase window, string why)
    {
        LogUtil.LogError(window, why);
        window.CloseSoon();
    }

    /// <summary>Also for a window that is only being prepared.</summary>
    public static void CloseSoon(this UIWindowBase window) => window.Showing.Start(async token =>
    {
        await window.Game.Frame.Until(() => window.Active, token);
        window.CloseByItself();
    });
}
