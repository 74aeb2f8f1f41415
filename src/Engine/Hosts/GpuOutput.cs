using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Logging;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>
/// Draws a window through OpenGL. The GPU keeps the last picture: only what has changed is drawn into it, then it is copied to the
/// window, whose own memory holds anything after each swap.
/// </summary>
sealed unsafe class GpuOutput : IDisposable
{
    /// <summary>Parts of their names. The last two are those of Windows and macOS in a virtual machine.</summary>
    static readonly string[] imitations = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render Driver", "Apple Software Renderer"];

    static delegate* unmanaged<uint, void> linkProgram;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext context;
    readonly delegate* unmanaged<uint> resetStatus;
    readonly bool waitsForScreen;
    readonly GpuPrograms programs;
    readonly SKPaint copying = new() { BlendMode = SKBlendMode.Src };
    GRBackendRenderTarget? target;
    SKSurface? shown, kept;
    bool swapFailed;

    GpuOutput(SDL_Window* window, SDL_GLContextState* gl, GRContext context, string renderer)
    {
        Renderer = renderer;
        this.window = window;
        this.gl = gl;
        this.context = context;
        programs = new(context);
        resetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus");
        if (resetStatus is null) resetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB");
        waitsForScreen = SDL_GL_SetSwapInterval(1);
    }

    /// <summary>The GPU's name.</summary>
    public string Renderer { get; }

    /// <summary>The programs that were compiled until now. Each held up a frame.</summary>
    public static int Programs { get; private set; }

    /// <summary>What the next window must have. To be called before it is made.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
    }

    /// <summary>Null where OpenGL can't be had, or where the processor would only imitate a GPU.</summary>
    public static GpuOutput? Open(SDL_Window* window, bool acceptsImitation, ILogger? log)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl is null) return null;
        var renderer = RendererName();
        var isImitation = renderer.Length == 0 || imitations.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (!isImitation || acceptsImitation)
        {
            using var api = GRGlInterface.CreateOpenGl(FindFunction);
            if (api is not null && GRContext.CreateGl(api) is { } context)
            {
                log?.LogInformation("Drawing with {Renderer}", renderer);
                return new(window, gl, context, renderer);
            }
        }
        SDL_GL_DestroyContext(gl);
        return null;
    }

    static nint FindFunction(string name)
    {
        if (name.StartsWith("egl", StringComparison.Ordinal)) return 0;
        var function = SDL_GL_GetProcAddress(name);
        if (name != "glLinkProgram") return function;
        linkProgram = (delegate* unmanaged<uint, void>)function;
        return (nint)(delegate* unmanaged<uint, void>)&CountProgram;
    }

    [UnmanagedCallersOnly]
    static void CountProgram(uint program)
    {
        Programs++;
        linkProgram(program);
    }

    static string RendererName()
    {
        const uint Renderer = 0x1F01;
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        return getString is null ? "" : Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
    }

    /// <summary>The driver has given up: it was replaced, has hung, or the machine has slept. Nothing that is drawn arrives any more.</summary>
    public bool IsLost => swapFailed || context.IsAbandoned || LacksMemory || (resetStatus is not null && resetStatus() != 0);

    bool LacksMemory => target is not null && (shown is null || kept is null);

    public void Resize(Vector2 size)
    {
        DropSurfaces();
        var info = new SKImageInfo(Math.Max((int)size.X, 1), Math.Max((int)size.Y, 1), SKColorType.Rgba8888, SKAlphaType.Premul);
        target = new(info.Width, info.Height, 0, 0, new GRGlFramebufferInfo(0, 0x8058));
        shown = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, info.ColorType);
        kept = SKSurface.Create(context, false, info);
    }

    /// <returns>The seconds that the swap took, if the screen sets the pace.</returns>
    public double? Draw(Game game)
    {
        if (shown is null || kept is null || game.DrawChanges(kept.Canvas).Count == 0) return null;
        kept.Draw(shown.Canvas, 0, 0, copying);
        context.Flush();
        var began = Stopwatch.GetTimestamp();
        swapFailed = !SDL_GL_SwapWindow(window);
        var swapTime = Stopwatch.GetElapsedTime(began).TotalSeconds;
        programs.CompileNext();
        return waitsForScreen ? swapTime : null;
    }

    void DropSurfaces()
    {
        shown?.Dispose();
        target?.Dispose();
        kept?.Dispose();
        (shown, target, kept) = (null, null, null);
    }

    public void Dispose()
    {
        if (IsLost) context.AbandonContext();
        DropSurfaces();
        programs.Dispose();
        copying.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
    }
}
