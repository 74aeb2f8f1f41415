using Microsoft.Extensions.Logging;
using SDL;

namespace Velmorin.Engine;

/// <summary>Shows web pages outside the game.</summary>
public interface IBrowser
{
    /// <summary>Opens a page. Anything but a whole http or https address is refused: the system would run other things by it.</summary>
    bool Open(string address);
}

/// <summary>The player's own browser.</summary>
public sealed class SystemBrowser(ILogger logger) : IBrowser
{
    public bool Open(string address)
    {
        if (!WebAddress.TryRead(address, out var page))
        {
            logger.LogWarning("Not a web address, so it is not opened: {Address}", address);
            return false;
        }
        if (SDL3.SDL_OpenURL(page.AbsoluteUri)) return true;
        logger.LogWarning("No browser opened: {Reason}", SDL3.SDL_GetError());
        return false;
    }
}

/// <summary>Opens nothing and remembers what it was asked for.</summary>
public sealed class SilentBrowser : IBrowser
{
    readonly List<string> opened = [];

    public IReadOnlyList<string> Opened => opened;

    /// <summary>As on a machine without a browser.</summary>
    public bool IsMissing { get; set; }

    public bool Open(string address)
    {
        if (IsMissing || !WebAddress.TryRead(address, out _)) return false;
        opened.Add(address);
        return true;
    }
}
