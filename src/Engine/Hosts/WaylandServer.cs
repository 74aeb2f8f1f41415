using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>What shows windows on newer Linux desktops.</summary>
static class WaylandServer
{
    public static bool IsUsed => SDL_GetCurrentVideoDriver() == "wayland";

    /// <summary>For good: one that is only slow, or stopped for a while, is still there.</summary>
    public static bool HasGone =>
        SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0) is var display and not 0
        && wl_display_get_error(display) != 0;

    [DllImport("libwayland-client.so.0")]
    static extern int wl_display_get_error(nint display);
}
