namespace Velmorin.PortalSdk.Browser;

/// <summary>The way back from the browser where the system delivers no links to the game.</summary>
public interface IReturnListener
{
    /// <summary>
    /// Opens an address for one flow. It stays open until the browser has come back or the next one is opened: a
    /// player who was in the game meanwhile still gets a proper page.
    /// </summary>
    ReturnAddress Open();
}

/// <param name="Link">The whole link with which the browser came back; cancelled when that can't happen any more.</param>
public sealed record ReturnAddress(string Url, Task<string> Link);
