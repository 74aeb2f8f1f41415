namespace Velmorin.PortalSdk.Net;

public sealed class PopupBlockedException(string url) : Exception("Popup window was blocked by the browser.")
{
    public string Url { get; } = url;
}
