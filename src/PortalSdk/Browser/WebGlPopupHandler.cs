using Microsoft.Extensions.Logging;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// The bridge between a web build and the page that hosts it. This is the one of native builds, where each call
/// fails; a web build overrides it.
/// </summary>
public class WebGlPopupHandler(ILogger log)
{
    const string Tag = "[WebGlPopupHandler]";

    public virtual bool IsSupported => false;

    /// <summary>
    /// Opens the page in a popup and returns the message that it sends back, or fails with a
    /// <see cref="Net.PopupBlockedException"/>.
    /// </summary>
    public virtual Task<string> OpenAndWaitMessageAsync(string url, string windowName, CancellationToken ct) =>
        Unsupported("Web popup is only supported on WebGL platform.");

    /// <summary>Sends the challenge to the hosting page and returns its answer.</summary>
    public virtual Task<string> SendPostMessageAndWaitMessageAsync(string codeChallenge, CancellationToken ct) =>
        Unsupported("Web postMessage is only supported on WebGL platform.");

    public virtual bool IsClosed() => true;

    public virtual Task WaitForCloseAsync(CancellationToken ct) => Task.CompletedTask;

    public virtual Task WaitForWindowCloseAsync(string windowId, CancellationToken ct) => Task.CompletedTask;

    public virtual void Close()
    {
    }

    Task<string> Unsupported(string reason)
    {
        log.LogError("{Tag} {Reason}", Tag, reason);
        return Task.FromException<string>(new NotSupportedException(reason));
    }
}
