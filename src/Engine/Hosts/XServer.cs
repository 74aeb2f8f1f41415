using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>
/// What shows windows on most Linux desktops. Where a call to it fails, and when it goes with the desktop's session, Xlib would end
/// the program on the spot.
/// </summary>
static unsafe class XServer
{
    static volatile bool hasGone;

    /// <summary>Nothing is shown any more, and no event comes.</summary>
    public static bool HasGone => hasGone;

    public static void IgnoreErrors() => Call(() => XSetErrorHandler(&IgnoreError));

    /// <summary>The program goes on when the server of this window has gone.</summary>
    public static void Outlive(SDL_Window* window)
    {
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;
        Call(() =>
        {
            XSetIOErrorExitHandler(display, &GoOn, 0);
            XSetIOErrorHandler(&NoteEnd);
        });
    }

    static void Call(Action xlib)
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        try
        {
            xlib();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // An old Xlib has no way to go on.
        }
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern void XSetIOErrorExitHandler(nint display, delegate* unmanaged<nint, nint, void> handler, nint data);

    [UnmanagedCallersOnly]
    static int IgnoreError(nint display, nint error) => 0;

    [UnmanagedCallersOnly]
    static int NoteEnd(nint display)
    {
        hasGone = true;
        return 0;
    }

    /// <summary>In place of leaving the program.</summary>
    [UnmanagedCallersOnly]
    static void GoOn(nint display, nint data)
    {
    }
}
