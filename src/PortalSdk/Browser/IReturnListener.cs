namespace Velmorin.PortalSdk.Browser;

/// <summary>The way to the browser and back where the system delivers no links to the game.</summary>
public interface IReturnListener
{
    /// <summary>
    /// Opens an address for one visit to a page. It answers as long as the game runs: the player may finish the page long after the
    /// game has stopped waiting, or has opened another one.
    /// </summary>
    ReturnAddress Open();

    /// <summary>
    /// An address that leads to the page, once. A page's own address can hold a token, and every user of the machine can read with
    /// which address a browser is started.
    /// </summary>
    Uri LeadTo(Uri page);
}

/// <param name="Link">The whole link with which the browser came back first; cancelled when that can't happen any more.</param>
public sealed record ReturnAddress(string Url, Task<string> Link);
