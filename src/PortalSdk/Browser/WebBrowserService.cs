using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// Takes the player to a page of the portal and waits for its outcome. A flow ends with a result, with the player's
/// return without one, at its time limit, or when the caller cancels it. One flow runs at a time.
/// </summary>
public sealed class WebBrowserService
{
    /// <summary>How long after the player's return a result may still arrive.</summary>
    const int DismissGraceMs = 700;

    readonly PortalPlatform machine;

    // The watch for a player who comes back without finishing.
    bool browserWasOpened;
    bool lostFocusAfterOpen;
    Action? onDismissed;
    CancellationTokenSource? pendingDismiss;

    public WebBrowserService(PortalPlatform machine)
    {
        this.machine = machine;
        machine.Focus.FocusChanged += OnFocusChanged;
    }

    /// <param name="buildUrl">
    /// Makes the page's address from the one it shall return to, which is null for the configured link.
    /// </param>
    /// <param name="onPostMessage">Reads a popup's message and passes the result on; false when it can't.</param>
    /// <param name="waitResult">Ends as cancelled with its token and when the time has passed.</param>
    public Task<T> RunFlowAsync<T>(
        Func<string?, string> buildUrl,
        string webGlWindowName,
        Func<string, bool> onPostMessage,
        Func<TimeSpan, CancellationToken, Task<T>> waitResult,
        TimeSpan timeout,
        CancellationToken ct) =>
        machine.Popup.IsSupported
            ? RunInPopupAsync(buildUrl(null), webGlWindowName, onPostMessage, waitResult, timeout, ct)
            : RunInBrowserAsync(buildUrl, waitResult, timeout, ct);

    /// <summary>The login of a game that runs inside the portal's own page: it asks that page.</summary>
    public async Task<T> RunFlowOnStartAsync<T>(
        string codeChallenge,
        Func<string, bool> onPostMessage,
        Func<TimeSpan, CancellationToken, Task<T>> waitResult,
        TimeSpan timeout,
        CancellationToken ct)
    {
        machine.Log.LogInformation("[WebBrowserService] RunFlowOnStartAsync called");
        try
        {
            return await AwaitMessageAsync(
                () => SendPostMessageAndWaitMessageAsync(codeChallenge, ct),
                onPostMessage, waitResult, timeout, ct);
        }
        catch (Exception e)
        {
            machine.Log.LogError("[WebBrowserService] Error while postMessage: {Reason}", e.Message);
            throw;
        }
    }

    /// <summary>Opens the page and calls back if the player returns to the game while it is still open.</summary>
    public void OpenExternalBrowser(string url, Action onDismissed)
    {
        machine.Browser.Open(url, machine.ReturnListener);
        // The player may have come back from an earlier page just now: its check must not end this visit.
        Reset();
        this.onDismissed = onDismissed;
        browserWasOpened = true;
    }

    public void Reset()
    {
        pendingDismiss?.Cancel();
        pendingDismiss = null;
        onDismissed = null;
        browserWasOpened = false;
        lostFocusAfterOpen = false;
    }

    /// <summary>Sends the challenge to the page that hosts a web build and returns its answer.</summary>
    public Task<string> SendPostMessageAndWaitMessageAsync(string codeChallenge, CancellationToken ct) =>
        machine.Popup.SendPostMessageAndWaitMessageAsync(codeChallenge, ct);

    /// <summary>Opens the page in a popup of a web build and returns the message that it sends back.</summary>
    public Task<string> OpenPopupAndWaitMessageAsync(string url, string windowName, CancellationToken ct) =>
        machine.Popup.OpenAndWaitMessageAsync(url, windowName, ct);

    public void ClosePopup() => machine.Popup.Close();

    async Task<T> RunInBrowserAsync<T>(
        Func<string?, string> buildUrl,
        Func<TimeSpan, CancellationToken, Task<T>> waitResult,
        TimeSpan timeout,
        CancellationToken ct)
    {
        using var dismissal = new CancellationTokenSource();
        Action dismiss = dismissal.Cancel;
        var wayBack = machine.ReturnListener?.Open();
        OpenExternalBrowser(buildUrl(wayBack?.Url), dismiss);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(ct, dismissal.Token);
        try
        {
            var result = waitResult(timeout, either.Token);
            if (wayBack is not null) _ = DeliverAsync(wayBack.Link);
            return await result;
        }
        catch (OperationCanceledException) when (dismissal.IsCancellationRequested)
        {
            throw new UserDismissedException();
        }
        finally
        {
            // A newer flow may have taken the watch over.
            if (onDismissed == dismiss) Reset();
        }
    }

    async Task DeliverAsync(Task<string> link)
    {
        try
        {
            machine.DeepLinks.OnDeepLink(await link);
        }
        catch (OperationCanceledException)
        {
            // The game ended before the browser came back.
        }
    }

    async Task<T> RunInPopupAsync<T>(
        string url,
        string windowName,
        Func<string, bool> onPostMessage,
        Func<TimeSpan, CancellationToken, Task<T>> waitResult,
        TimeSpan timeout,
        CancellationToken ct)
    {
        try
        {
            return await AwaitMessageAsync(
                () => OpenPopupAndWaitMessageAsync(url, windowName, ct),
                onPostMessage, waitResult, timeout, ct);
        }
        finally
        {
            ClosePopup();
        }
    }

    static async Task<T> AwaitMessageAsync<T>(
        Func<Task<string>> ask,
        Func<string, bool> onPostMessage,
        Func<TimeSpan, CancellationToken, Task<T>> waitResult,
        TimeSpan timeout,
        CancellationToken ct)
    {
        var result = waitResult(timeout, ct);
        var message = await ask();
        if (!onPostMessage(message)) throw new FormatException("Failed to parse result from popup: " + message);
        return await result;
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (!browserWasOpened) return;
        if (!hasFocus) lostFocusAfterOpen = true;
        else if (lostFocusAfterOpen) _ = ScheduleDismissAsync();
    }

    async Task ScheduleDismissAsync()
    {
        pendingDismiss?.Cancel();
        using var check = pendingDismiss = new CancellationTokenSource();
        var dismiss = onDismissed;
        try
        {
            await Task.Delay(TimeSpan.FromMilliseconds(DismissGraceMs), machine.Clock, check.Token);
        }
        catch (OperationCanceledException)
        {
            return;
        }
        // Everything may have changed between the end of the delay and this turn of the main loop.
        if (check.IsCancellationRequested || !browserWasOpened) return;
        Reset();
        dismiss?.Invoke();
    }
}
