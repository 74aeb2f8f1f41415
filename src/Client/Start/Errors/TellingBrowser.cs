namespace Velmorin.Client.Start;

/// <summary>The host's browser. Where none opens, the player is told.</summary>
/// <param name="missing">Gets the address.</param>
sealed class TellingBrowser(IHost host, Action<string> missing) : IBrowser
{
    public bool Open(string address)
    {
        if (host.Browser.Open(address)) return true;
        missing(address);
        return false;
    }
}
