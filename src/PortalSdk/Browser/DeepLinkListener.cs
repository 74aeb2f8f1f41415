using Microsoft.Extensions.Logging;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// Offers every link that reaches the game to the flows, in the order of their registration, until one takes it.
/// The link that started the game is none of them: no flow can be waiting for it yet.
/// </summary>
public sealed class DeepLinkListener(ILogger log)
{
    readonly List<Func<string, bool>> handlers = [];

    /// <param name="handler">Returns true when the link was meant for it.</param>
    public void RegisterHandler(Func<string, bool> handler)
    {
        if (!handlers.Contains(handler)) handlers.Add(handler);
    }

    /// <summary>To be called on the game's main thread.</summary>
    public void OnDeepLink(string url)
    {
        foreach (var handler in handlers)
        {
            try
            {
                if (handler(url)) return;
            }
            catch (Exception e)
            {
                log.LogError(e, "[DeepLinkListener] A handler failed");
            }
        }
    }
}
