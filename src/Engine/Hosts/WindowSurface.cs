using System.Numerics;
using System.Runtime.InteropServices;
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

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext? gpu;
    SKSurface? surface;
    GRBackendRenderTarget? target;

    WindowSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext? gpu)
    {
        this.window = window;
        this.gl = gl;
        this.gpu = gpu;
        SDL_SetWindowMinimumSize(window, MinimumWidth, MinimumWidth * 9 / 16);
        SDL_SetWindowAspectRatio(window, 16 / 9f, 16 / 9f);
    }

    public bool IsGpu => gpu is not null;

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
        var (_, width, height) = FittingSize();
        if ((options.Output == Output.Gpu || options.Output == Output.Auto && MayHaveGpu) && OpenGpu(options, width, height, log) is { } withGpu) return withGpu;
        var window = SDL_CreateWindow(options.Title, width, height, WindowFlags);
        if (window is null) throw new NoDisplayException("The window could not be opened: " + SDL_GetError());
        log?.LogInformation("Drawing with the processor, {Width} x {Height}", width, height);
        return new WindowSurface(window, null, null);
    }

    const SDL_WindowFlags WindowFlags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    /// <summary>The canvas's own size where it fits beside the desktop's bars, otherwise the largest of that shape.</summary>
    static (SDL_Rect Area, int Width, int Height) FittingSize(int frameWidth = 0, int frameHeight = 0)
    {
        SDL_Rect area;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &area)) area = new SDL_Rect { w = 1280, h = 720 };
        var scale = Math.Min(1, Math.Min((area.w - frameWidth) / 1920f, (area.h - frameHeight) / 1080f));
        return (area, (int)(1920 * scale), (int)(1080 * scale));
    }

    /// <summary>Trying OpenGL in vain takes a fifth of the whole start, and Linux shows every GPU as a device.</summary>
    static bool MayHaveGpu => !OperatingSystem.IsLinux() || Path.Exists("/dev/dri") || Path.Exists("/dev/nvidiactl") || Path.Exists("/dev/dxg");

    static WindowSurface? OpenGpu(DesktopOptions options, int width, int height, ILogger? log)
    {
        // Where no driver can make a context, Xlib would end the program before SDL gets to say so.
        if (SDL_GetCurrentVideoDriver() == "x11") IgnoreXErrors();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        var window = SDL_CreateWindow(options.Title, width, height, WindowFlags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) return null;
        var context = SDL_GL_CreateContext(window);
        if (context is not null)
        {
            var renderer = RendererName();
            var emulated = renderer.Length == 0 || new[] { "llvmpipe", "softpipe", "SwiftShader" }.Any(n => renderer.Contains(n, StringComparison.OrdinalIgnoreCase));
            if (!emulated || options.Output == Output.Gpu)
            {
                using var api = GRGlInterface.CreateOpenGl(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
                if (api is not null && GRContext.CreateGl(api) is { } gpu)
                {
                    SDL_GL_SetSwapInterval(1);
                    log?.LogInformation("Drawing with {Renderer}", renderer);
                    return new WindowSurface(window, context, gpu);
                }
            }
            SDL_GL_DestroyContext(context);
        }
        SDL_DestroyWindow(window);
        return null;
    }

    static string RendererName()
    {
        const uint Renderer = 0x1F01;
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        return getString is null ? "" : Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [UnmanagedCallersOnly]
    static int IgnoreXError(nint display, nint error) => 0;

    static void IgnoreXErrors()
    {
        try
        {
            XSetErrorHandler(&IgnoreXError);
        }
        catch (DllNotFoundException)
        {
        }
    }

    public static bool NextEvent(out SDL_Event e)
    {
        SDL_Event next;
        var any = SDL_PollEvent(&next);
        e = next;
        return any;
    }

    /// <summary>Only now the desktop puts its frame around the window, and that must fit on the screen too.</summary>
    public void Show()
    {
        SDL_ShowWindow(window);
        int top, left, bottom, right;
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) || top + left + bottom + right == 0) return;
        var (area, width, height) = FittingSize(left + right, top + bottom);
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, area.x + (area.w + left - right - width) / 2, area.y + (area.h + top - bottom - height) / 2);
    }

    /// <summary>Asks the window itself: the desktop can change it too.</summary>
    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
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
        surface?.Dispose();
        target?.Dispose();
        (surface, target) = (null, null);
        var size = PixelSize;
        if (gpu is not null)
        {
            target = new GRBackendRenderTarget((int)size.X, (int)size.Y, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
            surface = SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            return;
        }
        var memory = SDL_GetWindowSurface(window);
        if (memory is null) return;
        surface = SKSurface.Create(new SKImageInfo(memory->w, memory->h, SKColorType.Bgra8888, SKAlphaType.Premul), memory->pixels, memory->pitch);
    }

    public void Draw(Game game)
    {
        if (surface is null) return;
        if (gpu is null)
        {
            Present(game.DrawChanges(surface.Canvas));
            return;
        }
        game.Draw(surface.Canvas, gpu: true);
        surface.Flush();
        gpu.Flush();
        SDL_GL_SwapWindow(window);
    }

    void Present(IReadOnlyList<SKRectI> drawn)
    {
        if (drawn.Count == 0) return;
        var areas = stackalloc SDL_Rect[drawn.Count];
        for (var i = 0; i < drawn.Count; i++) areas[i] = new SDL_Rect { x = drawn[i].Left, y = drawn[i].Top, w = drawn[i].Width, h = drawn[i].Height };
        SDL_UpdateWindowSurfaceRects(window, areas, drawn.Count);
    }

    /// <summary>Sleeps, but no longer than until the next event.</summary>
    public static void WaitForEvent(double seconds) => SDL_WaitEventTimeout(null, (int)(seconds * 1000));

    public void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        gpu?.Dispose();
        if (gl is not null) SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
    }
}
