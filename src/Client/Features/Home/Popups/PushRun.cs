namespace Velmorin.Client.Features;

/// <summary>One pass through the queue of pop-ups, as its steps see it.</summary>
public sealed class PushRun(UIWindowBase host, int budget, EventPreviews previews, Attention attention)
{
    /// <summary>Class name of the window below the pop-ups.</summary>
    public string HostWindowName => host.GetType().Name;

    /// <summary>How many pop-ups may still come.</summary>
    public int Budget { get; internal set; } = budget;

    /// <summary>The player went from a pop-up into its event: nothing more comes.</summary>
    public bool InterruptedByFeatureEnter { get; private set; }

    /// <summary>Announces the first of the events that is unlocked and being played.</summary>
    /// <param name="show">Shows the pop-up; when that begins to close, says whether the player entered the event from it.</param>
    /// <param name="oncePerEvent">A player is told of each run of an event once, also across restarts.</param>
    public async Task<int> AnnounceEvent<TRow>(IEnumerable<TRow> rows, Func<TRow, AnnouncedEvent> describe,
        Func<TRow, ServerActivityResponseDTO, Task<bool>> show, bool oncePerEvent)
    {
        foreach (var row in rows)
        {
            if (previews.PlayedRunOf(describe(row)) is not { } run) continue;
            if (!previews.IsUnlocked(run) || (oncePerEvent && !previews.TryMarkEventPreviewShown(run.Guid))) return 0;
            InterruptedByFeatureEnter = await show(row, run);
            return 1;
        }
        return 0;
    }

    /// <summary>Waits until nothing covers the host any more, or is about to, so that no pop-up falls into an event. False when the player has left it.</summary>
    public async Task<bool> HostIsBack()
    {
        if (!IsDecided()) await host.Game.Frame.Until(IsDecided, host.Life);
        return host.Active;

        bool IsDecided() => !host.Active || (host.IsAtRest && attention.RewardsInTurn == 0);
    }
}
