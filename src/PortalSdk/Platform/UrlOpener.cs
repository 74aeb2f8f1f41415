using Velmorin.PortalSdk.Browser;

namespace Velmorin.PortalSdk.Platform;

/// <summary>
/// Shows a page in the player's browser. Addresses come from answers of a server, and "open" of a desktop system
/// also starts programs: only web addresses pass.
/// </summary>
public abstract class UrlOpener
{
    /// <param name="way">Leads the browser there without naming the page.</param>
    public void Open(string url, IReturnListener? way = null)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address)
            || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
        {
            throw new ArgumentException("Only absolute http and https addresses can be opened.", nameof(url));
        }
        OpenPage(way?.LeadTo(address) ?? address);
    }

    protected abstract void OpenPage(Uri address);
}
