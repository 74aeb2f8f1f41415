using System.Numerics;
using Microsoft.Extensions.Logging;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>
/// The window and what draws it. Two outputs stand behind one canvas: the processor writes straight into the window's memory,
/// which is the faster way without a real GPU; otherwise the GPU draws through OpenGL.
/// </summary>
sealed unsafe class WindowSurface : IDisposable
{
    const int MinimumWidth = 640;

    /// <summary>In points. SDL doesn't tell it.</summary>
    const int MacTitleBar = 32;

    readonly SDL_Window* window;
    readonly GpuOutput? gpu;
    SKSurface? surface;

    /// <summary>Where a screen hasn't the usual 32-bit colours, the picture is drawn here and converted. Otherwise null.</summary>
    SDL_Surface* unconverted;

    WindowSurface(SDL_Window* window, GpuOutput? gpu)
    {
        this.window = window;
        this.gpu = gpu;
        SDL_SetWindowMinimumSize(window, MinimumWidth, MinimumWidth * 9 / 16);
        // A Mac and Wayland keep it also where the window fills the screen, and there it then doesn't fit.
        if (!OperatingSystem.IsMacOS() && !WaylandServer.IsUsed) SDL_SetWindowAspectRatio(window, 16 / 9f, 16 / 9f);
        XServer.Outlive(window);
    }

    public bool IsGpu => gpu is not null;

    /// <inheritdoc cref="GpuOutput.IsLost"/>
    public bool IsLost => gpu is { IsLost: true };

    /// <summary>Seconds from one frame to the next: those of the window's screen, but a processor that draws is spared the fast ones.</summary>
    public double FrameTime
    {
        get
        {
            if (!IsGpu) return FramePace.FrameTime;
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode is null || mode->refresh_rate <= 0 ? FramePace.FrameTime : 1 / mode->refresh_rate;
        }
    }

    public Vector2 PixelSize
    {
        get
        {
            int w, h;
            SDL_GetWindowSizeInPixels(window, &w, &h);
            return new(w, h);
        }
    }

    /// <summary>The pointer comes in points of the window, which can be larger than pixels.</summary>
    public float PixelsPerPoint => Math.Max(0.1f, SDL_GetWindowPixelDensity(window));

    public void SetIcon(SKImage image)
    {
        using var pixels = new SdlPicture(image);
        if (pixels.Surface is not null) SDL_SetWindowIcon(window, pixels.Surface);
    }

    public static WindowSurface Open(DesktopOptions options, ILogger? log)
    {
        var size = AreaFor(null);
        var (width, height) = (size.Width, size.Height);
        if ((options.Output == Output.Gpu || options.Output == Output.Auto && MayHaveGpu) && options.MayTryGpu() && OpenGpu(options, width, height, log) is { } withGpu) return withGpu;
        var window = SDL_CreateWindow(options.Title, width, height, WindowFlags);
        if (window is null) throw new NoDisplayException("The window could not be opened: " + SDL_GetError());
        log?.LogInformation("Drawing with the processor");
        return new WindowSurface(window, null);
    }

    const SDL_WindowFlags WindowFlags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    /// <summary>That place, where its screen is still there; otherwise the middle of the main screen. The frame must fit beside the desktop's bars.</summary>
    static SKRectI AreaFor(WindowPlace? place, int top = 0, int left = 0, int bottom = 0, int right = 0)
    {
        if (place is not null && AreaOnItsScreen(place, top, left, bottom, right) is { } area) return area;
        var main = SDL_GetPrimaryDisplay();
        var room = Room(main, top, left, bottom, right);
        if (place is not null) return place.InMiddleOf(room);
        // Wayland tells nothing of the desktop's bars, and GNOME maximizes a window that leaves too little room for them.
        if (WaylandServer.IsUsed) room.Inflate(-room.Width * 3 / 40, -room.Height * 3 / 40);
        // Unknown is 0.
        return WindowPlace.MiddleOf(room, Math.Max(1, SDL_GetDisplayContentScale(main)));
    }

    static SKRectI? AreaOnItsScreen(WindowPlace place, int top = 0, int left = 0, int bottom = 0, int right = 0)
    {
        using var displays = SDL_GetDisplays();
        var screens = new List<SKRectI>();
        for (var i = 0; i < displays?.Count; i++) screens.Add(Room(displays[i], top, left, bottom, right));
        return place.AreaOn(screens);
    }

    static SKRectI Room(SDL_DisplayID display, int top, int left, int bottom, int right)
    {
        SDL_Rect area;
        // X11 knows one free area for all screens. With a bar between two of them, one can lie wholly outside it.
        if ((!SDL_GetDisplayUsableBounds(display, &area) || area.w == 0) && !SDL_GetDisplayBounds(display, &area)) area = new SDL_Rect { w = 1280, h = 720 };
        return new(area.x + left, area.y + top, area.x + area.w - right, area.y + area.h - bottom);
    }

    /// <summary>Trying OpenGL in vain takes a fifth of the whole start, and Linux shows every GPU as a device.</summary>
    static bool MayHaveGpu => !OperatingSystem.IsLinux() || Path.Exists("/dev/dri") || Path.Exists("/dev/nvidiactl") || Path.Exists("/dev/dxg");

    static WindowSurface? OpenGpu(DesktopOptions options, int width, int height, ILogger? log)
    {
        // Where no driver can make a context, Xlib would end the program before SDL gets to say so.
        XServer.IgnoreErrors();
        GpuOutput.Prepare();
        var window = SDL_CreateWindow(options.Title, width, height, WindowFlags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) return null;
        if (GpuOutput.Open(window, acceptsImitation: options.Output == Output.Gpu, log) is { } gpu) return new WindowSurface(window, gpu);
        SDL_DestroyWindow(window);
        return null;
    }

    public static bool NextEvent(out SDL_Event e)
    {
        XServer.HandleNextScreen();
        SDL_Event next;
        var any = SDL_PollEvent(&next);
        e = next;
        return any;
    }

    /// <summary>For the log: the screen, and what draws.</summary>
    public string Description
    {
        get
        {
            SDL_Rect screen;
            var display = SDL_GetDisplayForWindow(window);
            SDL_GetDisplayBounds(display, &screen);
            return FormattableString.Invariant($"screen {screen.w} x {screen.h} at {SDL_GetDisplayContentScale(display):0.##}, drawn by {gpu?.Renderer ?? "the processor"}");
        }
    }

    /// <summary>To be set before <see cref="Show"/>; from then on it follows the window.</summary>
    public WindowPlace? Place { get; set; }

    public void Show()
    {
        var area = AreaFor(Place);
        MoveTo(area);
        SDL_ShowWindow(window);
        // Only now the desktop has put its frame around the window.
        int top, left, bottom, right;
        var isKnown = SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        if (!isKnown && OperatingSystem.IsMacOS()) top = MacTitleBar;
        if (top + left + bottom + right > 0) MoveTo(area = AreaFor(Place, top, left, bottom, right));
        Place = new(area, Place?.Mode ?? WindowMode.Normal);
        if (Place.Mode == WindowMode.Maximized) SDL_MaximizeWindow(window);
        if (Place.Mode == WindowMode.FullScreen) IsFullScreen = true;
    }

    void MoveTo(SKRectI area)
    {
        SDL_SetWindowSize(window, area.Width, area.Height);
        SDL_SetWindowPosition(window, area.Left, area.Top);
    }

    /// <summary>After the window has moved or changed its size or mode.</summary>
    public void NotePlace()
    {
        var flags = SDL_GetWindowFlags(window);
        if (Place is null || (flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0) return;
        var mode = IsFullScreen ? WindowMode.FullScreen : (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 ? WindowMode.Maximized : WindowMode.Normal;
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        Place = new(mode == WindowMode.Normal ? SKRectI.Create(x, y, width, height) : Place.Area, mode);
    }

    /// <summary>Asks the window itself: the desktop can change it too.</summary>
    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            SDL_SetWindowFullscreen(window, value);
            if (!value) ReturnIntoSight();
        }
    }

    /// <summary>Out of full screen, a window goes back to its old place, even if the screen there has been unplugged meanwhile.</summary>
    void ReturnIntoSight()
    {
        if (Place is not { } place || AreaOnItsScreen(place) is not null) return;
        SDL_SyncWindow(window);
        // A Wayland desktop lets no program move its window, but finds a good place for one that opens.
        if (WaylandServer.IsUsed) SDL_HideWindow(window);
        Place = place with { Mode = WindowMode.Normal };
        Show();
    }

    public void SetTextInput(bool on)
    {
        if (on) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    public void PlaceInputMethod(Vector2 corner, Vector2 size)
    {
        var area = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = Math.Max(1, (int)size.X), h = Math.Max(1, (int)size.Y) };
        SDL_SetTextInputArea(window, &area, 0);
    }

    /// <summary>Takes the window's new memory; the old is gone once its size has changed.</summary>
    public void Resize()
    {
        if (gpu is not null)
        {
            gpu.Resize(PixelSize);
            return;
        }
        DropSurface();
        var memory = SDL_GetWindowSurface(window);
        if (memory is not null && memory->format is not (SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888))
        {
            // SDL takes every screen of 30 bits for an HDR one.
            SDL_SetSurfaceColorspace(memory, SDL_Colorspace.SDL_COLORSPACE_SRGB);
            memory = unconverted = SDL_CreateSurface(memory->w, memory->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        }
        if (memory is null) return;
        surface = SKSurface.Create(new SKImageInfo(memory->w, memory->h, SKColorType.Bgra8888, SKAlphaType.Premul), memory->pixels, memory->pitch);
    }

    /// <inheritdoc cref="GpuOutput.Draw"/>
    public double? Draw(Game game)
    {
        if (gpu is not null) return gpu.Draw(game);
        if (surface is not null) Present(game.DrawChanges(surface.Canvas));
        return null;
    }

    void Present(IReadOnlyList<SKRectI> drawn)
    {
        if (drawn.Count == 0) return;
        var areas = stackalloc SDL_Rect[drawn.Count];
        for (var i = 0; i < drawn.Count; i++) areas[i] = new SDL_Rect { x = drawn[i].Left, y = drawn[i].Top, w = drawn[i].Width, h = drawn[i].Height };
        if (unconverted is not null)
            for (var i = 0; i < drawn.Count; i++) SDL_BlitSurface(unconverted, &areas[i], SDL_GetWindowSurface(window), &areas[i]);
        SDL_UpdateWindowSurfaceRects(window, areas, drawn.Count);
    }

    /// <summary>Sleeps, but no longer than until the next event.</summary>
    public static void WaitForEvent(double seconds) => SDL_WaitEventTimeout(null, (int)(seconds * 1000));

    void DropSurface()
    {
        surface?.Dispose();
        surface = null;
        SDL_DestroySurface(unconverted);
        unconverted = null;
    }

    public void Dispose()
    {
        DropSurface();
        gpu?.Dispose();
        SDL_DestroyWindow(window);
    }
}
