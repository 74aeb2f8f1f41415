namespace Velmorin.Client.Features;

/// <summary>Shows the features' pop-ups over a window, one after the other: only so many, only so often, and never during a tutorial.</summary>
public sealed class WindowsPushService(Player player, Attention attention, EventPreviews previews, ScopeNode scope, IEnumerable<HomePopupStep> steps)
{
    public const double DelayBeforeShowNext = 0.1;

    static readonly HomePopup[] oncePerSession = [HomePopup.MtEvents, HomePopup.SevenDays];

    readonly HomePopupStep[] steps = [.. steps.OrderBy(step => step.Kind)];
    readonly Dictionary<string, DateTime> lastPushTime = [];
    readonly HashSet<HomePopup> shownSessionPopups = [];
    bool isInProgress;

    public void ShowPopups(UIWindowBase host)
    {
        var constants = player.Constants;
        if (isInProgress || !attention.LetsOfferCome || !player.IsUnlocked(constants.windows_push_unlock)) return;
        var run = new PushRun(host, constants.windows_push_limit, previews, attention);
        var now = player.Now;
        if (lastPushTime.TryGetValue(run.HostWindowName, out var last) && (now - last).TotalSeconds < constants.windows_push_delay) return;
        lastPushTime[run.HostWindowName] = now;
        scope.Life.Start(() => Push(run));
    }

    async Task Push(PushRun run)
    {
        isInProgress = true;
        try
        {
            foreach (var step in steps.Where(step => !shownSessionPopups.Contains(step.Kind)))
            {
                if (run.Budget < 1 || run.InterruptedByFeatureEnter) return;
                if (!await run.HostIsBack() || !attention.LetsOfferCome)
                {
                    // If nothing has come so far, it comes at the next visit.
                    if (run.Budget == player.Constants.windows_push_limit) lastPushTime.Remove(run.HostWindowName);
                    return;
                }
                if (run.Budget <= steps.Count(later => later.Kind > step.Kind && later.KeepsPlace())) continue;
                var shown = await step.Push(run);
                if (shown < 1) continue;
                if (oncePerSession.Contains(step.Kind)) shownSessionPopups.Add(step.Kind);
                run.Budget -= shown;
                await scope.Life.Delay(DelayBeforeShowNext);
            }
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            LogUtil.LogError(this, error);
        }
        finally
        {
            isInProgress = false;
        }
    }
}
