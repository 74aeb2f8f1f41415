using System.Diagnostics;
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
    /// <summary>By then a desktop that has no browser has said so.</summary>
    const int MostMillisecondsToRefuse = 500;

    /// <summary>A shell's answer.</summary>
    const int NoSuchProgram = 127;

    public bool Open(string address)
    {
        if (!WebAddress.TryRead(address, out var page))
        {
            logger.LogWarning("Not a web address, so it is not opened: {Address}", address);
            return false;
        }
        if (OperatingSystem.IsLinux() ? OpenOnLinux(page) : SDL3.SDL_OpenURL(page.AbsoluteUri)) return true;
        logger.LogWarning("No browser opened. {Reason}", SDL3.SDL_GetError());
        return false;
    }

    /// <summary>SDL only says whether the desktop's opener is there, not whether that has found a browser.</summary>
    static bool OpenOnLinux(Uri page)
    {
        // In a session of its own, a browser that this starts outlives game and terminal. What it says might hold the address, which can be secret.
        using var opener = Process.Start("sh", ["-c", "exec setsid xdg-open \"$0\" > /dev/null 2>&1", page.AbsoluteUri]);
        if (!opener.WaitForExit(MostMillisecondsToRefuse) || opener.ExitCode == 0) return true;
        return opener.ExitCode == NoSuchProgram && SDL3.SDL_OpenURL(page.AbsoluteUri);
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
