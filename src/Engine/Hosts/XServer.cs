using System.Runtime.CompilerServices;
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
    static readonly Queue<Event> waiting = [];
    static volatile bool hasGone;
    static nint display;
    static int screenEvent;
    static bool isHandlingScreen;

    /// <summary>Nothing is shown any more, and no event comes.</summary>
    public static bool HasGone => hasGone;

    public static void IgnoreErrors() => Call(() => XSetErrorHandler(&IgnoreError));

    /// <summary>The program goes on when the server of this window has gone, and when its screen comes and goes.</summary>
    public static void Outlive(SDL_Window* window)
    {
        display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;
        Call(() =>
        {
            HandleScreensOneByOne();
            XSetIOErrorExitHandler(display, &GoOn, 0);
            XSetIOErrorHandler(&NoteEnd);
        });
    }

    /// <summary>
    /// A remote desktop changes its size by taking its screen away and giving it back at once. While SDL moves a window that fills the
    /// screen, it would read the second news within the first, and crash.
    /// </summary>
    static void HandleScreensOneByOne()
    {
        if (!XQueryExtension(display, "RANDR", out _, out var firstEvent, out _)) return;
        screenEvent = firstEvent + 1;
        SDL_SetX11EventHook(&MayHandle, 0);
    }

    /// <summary>To be called whenever SDL has handled its events.</summary>
    public static void HandleNextScreen()
    {
        // Otherwise the last one that was given back still waits to be read, and another would come before it.
        if (!isHandlingScreen) return;
        isHandlingScreen = false;
        if (waiting.TryDequeue(out var next)) XPutBackEvent(display, &next);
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

    [DllImport("libX11.so.6")]
    static extern bool XQueryExtension(nint display, [MarshalAs(UnmanagedType.LPStr)] string name, out int request, out int firstEvent, out int firstError);

    [DllImport("libX11.so.6")]
    static extern int XPutBackEvent(nint display, Event* e);

    /// <summary>Of any kind: Xlib's own has room for 24 longs.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool MayHandle(nint data, nint e)
    {
        var now = (Event*)e;
        if (now->Type != screenEvent) return true;
        if (isHandlingScreen)
        {
            waiting.Enqueue(*now);
            return false;
        }
        return isHandlingScreen = true;
    }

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
