using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using SDL;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>Which surface draws the window.</summary>
public enum Output
{
    /// <summary>The GPU where there is a real one, the processor everywhere else.</summary>
    Auto,
    Gpu,
    Processor,
}

public sealed record DesktopOptions(string Title)
{
    public Output Output { get; init; } = Output.Auto;

    public ILoggerFactory? Logs { get; init; }

    /// <summary>Asked right before a GPU is tried for the first window: a broken driver can end the program there.</summary>
    public Func<bool> MayTryGpu { get; init; } = static () => true;
}

/// <summary>The window could not be opened; the message says why, in words for the player.</summary>
public sealed class NoDisplayException(string message) : Exception(message);

/// <summary>A native window around a game: brings events in, pictures out, and keeps the pace.</summary>
public sealed class DesktopHost : IHost, IDisposable
{
    /// <summary>While the player is elsewhere. Any slower, and the game's time would fall behind.</summary>
    const double RestingFrameTime = 0.1;

    /// <summary>A window without focus still follows the mouse smoothly: it rests only so long after the last event.</summary>
    const double SecondsUntilRest = 1;

    /// <summary>A window that isn't held can be asked for many pictures at once, and needs only the next.</summary>
    const double LeastPauseWhileHeld = 0.005;

    /// <summary>A GPU that is lost again so soon isn't tried a third time.</summary>
    const double SecondsOfTrust = 60;

    /// <summary>Far longer than any frame.</summary>
    static readonly TimeSpan timeForLastFrame = TimeSpan.FromSeconds(5);

    readonly ILogger? log;
    readonly DesktopOptions options;
    readonly FramePace pace;
    readonly Stopwatch clock = Stopwatch.StartNew();
    WindowSurface surface;
    readonly MouseCursors cursors = new();
    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly TaskCompletionSource lastFrameEnded = new();

    /// <summary>Kept beyond the last frame: a terminal that closes asks twice, and the settings are saved in between.</summary>
    readonly List<PosixSignalRegistration> signals = [];

    volatile bool quit;
    bool isInFrame;
    bool hidden;
    bool focused = true;
    double lastEvent;
    double lastFrame;
    double lastEnd;
    double lastLoss = double.NegativeInfinity;
    Vector2 shownSize;
    string? icon;
    ISound? sound;

    public DesktopHost(DesktopOptions options)
    {
        this.options = options with { MayTryGpu = static () => true };
        log = options.Logs?.CreateLogger<DesktopHost>();
        pace = new(() => clock.Elapsed.TotalSeconds, Sleep);
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION"u8, "0"u8);
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS"u8, "0"u8);
        // A pen is a mouse. As a finger too, its every tap would count twice.
        SDL_SetHint("SDL_PEN_TOUCH_EVENTS"u8, "0"u8);
        SDL_SetHint("SDL_APP_NAME", options.Title);
        SDL_SetHint("SDL_NO_SIGNAL_HANDLERS"u8, "1"u8);
        // Otherwise a Mac opens the window behind that of the terminal in which the game was started.
        SDL_SetHint("SDL_MAC_BACKGROUND_APP"u8, "0"u8);
        // With it SDL misses releases outside the window, and the player comes back with a list stuck to the mouse.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoDisplayException("The game needs a screen to open its window on, and found none: " + SDL_GetError());
        surface = WindowSurface.Open(options, log);
        Browser = new SystemBrowser(log ?? (ILogger)NullLogger.Instance);
        Game = new Game(this, logs: options.Logs);
        SynchronizationContext.SetSynchronizationContext(Game.MainQueue);
        FitView();
    }

    /// <summary>A message box, for a game that can't start. Ends when it is closed, or at once where there is no screen.</summary>
    public static unsafe void Tell(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title, message, null);

    public Game Game { get; }

    /// <summary>True when a GPU draws.</summary>
    public bool UsesGpu => surface.IsGpu;

    /// <inheritdoc cref="GpuOutput.Programs"/>
    public static int GpuPrograms => GpuOutput.Programs;

    /// <summary>For the log: the screen, and what draws.</summary>
    public string Screen => surface.Description;

    /// <summary>Where the window opens, if set before <see cref="Run"/>; afterwards, where the player left it.</summary>
    public WindowPlace? Place
    {
        get => surface.Place;
        set => surface.Place = value;
    }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>The device is opened when the first sound is wanted.</summary>
    public ISound Sound => sound ??= DesktopSound.Open(log ?? (ILogger)NullLogger.Instance, () => Game.Clocks.Real);

    /// <summary>Whoever plays in place of a person sets another before the first frame.</summary>
    public IBrowser Browser { get; set; }

    /// <summary>Windows lets people choose it. Elsewhere it is the usual one.</summary>
    double IHost.DoubleClickSeconds => OperatingSystem.IsWindows() ? GetDoubleClickTime() / 1000d : 0.5;

    [DllImport("user32.dll")]
    static extern uint GetDoubleClickTime();

    public bool Rests => hidden || (!focused && Game.Clocks.Real - lastEvent > SecondsUntilRest);

    /// <summary>Tells the seconds that a frame took, from its input until its picture was on the window.</summary>
    public event Action<double>? FrameEnded;

    public void ShowCursor(Sprite? picture, Vector2 hotSpot) => cursors.Show(picture, hotSpot);

    /// <summary>The picture at this address stands for the window on the desktop, as soon as it has loaded.</summary>
    public void ShowIcon(string address)
    {
        icon = address;
        Game.Root.Life.Start(async token =>
        {
            var loading = Game.Assets.Load<Sprite>(address);
            try
            {
                await loading.Wait(token);
                if (loading.Result is { } picture) surface.SetIcon(picture.Image);
            }
            finally
            {
                loading.Release();
            }
        });
    }

    /// <summary>Ends <see cref="Run"/> after this frame.</summary>
    public void Quit() => quit = true;

    public void TextInputChanged(ITextTarget? target) => surface.SetTextInput(target is not null);

    /// <summary>Runs until the player closes the window.</summary>
    /// <param name="lastWork">Begins then. Frames go on without input or drawing until it has ended.</param>
    public void Run(Func<Task>? lastWork = null)
    {
        // Asked to end by the system or by Ctrl+C, the game ends as if the player had closed its window.
        signals.AddRange(new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, EndWell)));
        if (WaylandServer.IsUsed) new Thread(() => OutliveDesktop(lastWork)) { IsBackground = true }.Start();
        surface.Show();
        FitView();
        lastFrame = clock.Elapsed.TotalSeconds;
        using var held = new HeldWindow(FrameWhileHeld);
        while (!quit && !XServer.HasGone)
        {
            ReadEvents();
            var swapTime = RunFrame();
            if (Rests) pace.End(RestingFrameTime);
            else if (swapTime is { } seconds) pace.EndAfterSwap(seconds, surface.FrameTime);
            else pace.End(surface.FrameTime);
        }
        lastFrameEnded.TrySetResult();
        if (lastWork is not null) Finish(lastWork());
    }

    /// <inheritdoc cref="WindowSurface.Draw"/>
    double? RunFrame()
    {
        isInFrame = true;
        var now = clock.Elapsed.TotalSeconds;
        Game.Step(now - lastFrame);
        lastFrame = now;
        double? swapTime = null;
        if (!hidden)
        {
            if (surface.IsLost) OpenAnew();
            if (Game.NeedsDrawing)
            {
                if (Game.Input.TextTarget is { } field) PlaceInputMethod(field);
                swapTime = surface.Draw(Game);
            }
        }
        Game.EndFrame();
        (isInFrame, lastEnd) = (false, clock.Elapsed.TotalSeconds);
        FrameEnded?.Invoke(clock.Elapsed.TotalSeconds - now);
        return swapTime;
    }

    void FrameWhileHeld()
    {
        if (isInFrame || clock.Elapsed.TotalSeconds - lastEnd < LeastPauseWhileHeld) return;
        // The news of another size still waits to be read.
        if (surface.PixelSize != shownSize) FitView();
        RunFrame();
    }

    /// <summary>Another window takes the place of one whose GPU is lost. The game goes on in it without noticing.</summary>
    void OpenAnew()
    {
        var isTrusted = clock.Elapsed.TotalSeconds - lastLoss > SecondsOfTrust;
        lastLoss = clock.Elapsed.TotalSeconds;
        log?.LogWarning("The GPU no longer draws. The window is opened anew{How}", isTrusted ? "" : ", and the processor draws");
        var place = surface.Place;
        surface.Dispose();
        Game.Gpu = null;
        surface = WindowSurface.Open(isTrusted ? options : options with { Output = Output.Processor }, log);
        surface.Place = place;
        surface.Show();
        surface.SetTextInput(Game.Input.TextTarget is not null);
        if (icon is not null) ShowIcon(icon);
        FitView();
    }

    void Finish(Task work)
    {
        for (var clock = Stopwatch.StartNew(); !work.IsCompleted;)
        {
            Thread.Sleep(5);
            var seconds = clock.Elapsed.TotalSeconds;
            clock.Restart();
            Game.Step(seconds);
            Game.EndFrame();
        }
    }

    void EndWell(PosixSignalContext signal)
    {
        signal.Cancel = true;
        quit = true;
        // Once this returns after its console was closed, Windows ends the program at once.
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT) Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>When a Wayland desktop ends, the window's library can wait without end for it to take the last picture.</summary>
    void OutliveDesktop(Func<Task>? lastWork)
    {
        for (var hasGone = false; !lastFrameEnded.Task.Wait(timeForLastFrame); hasGone = WaylandServer.HasGone)
        {
            if (!hasGone) continue;
            log?.LogWarning("The desktop has gone and keeps the last frame, so the game ends without that");
            // The thread of that frame never comes back: this one takes its place.
            SynchronizationContext.SetSynchronizationContext(Game.MainQueue);
            if (lastWork is not null) Finish(lastWork());
            Environment.Exit(0);
        }
    }

    void Sleep(double seconds)
    {
        if (Rests) WindowSurface.WaitForEvent(seconds);
        else SDL_DelayNS((ulong)(seconds * 1e9));
    }

    void PlaceInputMethod(ITextTarget field)
    {
        var (at, size) = field.Caret;
        var corner = Vector2.Transform(at + new Vector2(0, size.Y), Game.View) / surface.PixelsPerPoint;
        surface.PlaceInputMethod(corner, size * Game.PixelScale / surface.PixelsPerPoint);
    }

    void FitView()
    {
        shownSize = surface.PixelSize;
        surface.Resize();
        Game.SetView(shownSize);
    }

    Vector2 FromWindow(float x, float y) => Game.ToCanvas(new Vector2(x, y) * surface.PixelsPerPoint);

    void ReadEvents()
    {
        var windowChanged = false;
        while (WindowSurface.NextEvent(out var e))
        {
            var input = Game.Input;
            lastEvent = Game.Clocks.Real;
            windowChanged |= e.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST;
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    quit = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    FitView();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    Game.Invalidate();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                    hidden = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                    hidden = false;
                    Game.Invalidate();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    focused = e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
                    input.WindowFocused(focused);
                    // NVIDIA's driver for Linux may have lost the picture while the machine slept or showed another console, and tells nobody.
                    if (focused) Game.Invalidate();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                    input.PointerLeft();
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    input.PointerMoved(FromWindow(e.motion.x, e.motion.y));
                    break;
                // On a Mac the title bar and other windows are clicked here too, where the mouse has left this one.
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when (e.button.windowID != 0 || !OperatingSystem.IsMacOS()) && Button(e) is { } button:
                    input.PointerPressed(FromWindow(e.button.x, e.button.y), button: button);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when Button(e) is { } button:
                    input.PointerReleased(FromWindow(e.button.x, e.button.y), button: button);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    input.WheelTurned(FromWindow(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y, e.wheel.x);
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                    input.PointerPressed(FromFinger(e), Finger(e));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                    input.PointerMoved(FromFinger(e), Finger(e));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_UP:
                    input.PointerReleased(FromFinger(e), Finger(e));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                    input.PointerCancelled(Finger(e));
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN:
                    KeyWentDown(e);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_UP:
                    if (SdlKeys.Find(e.key.key) is var up and not Key.None) input.KeyUp(up);
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    input.TextTyped(e.text.GetText() ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                    input.TextComposed(e.edit.GetText() ?? "");
                    break;
            }
        }
        if (windowChanged) surface.NotePlace();
        if (sound is not null) sound.IsHeard = !hidden;
    }

    void KeyWentDown(SDL_Event e)
    {
        var key = SdlKeys.Find(e.key.key);
        var alt = (e.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (!e.key.repeat && (key == Key.F11 || (key == Key.Enter && alt))) surface.IsFullScreen = !surface.IsFullScreen;
        else if (key != Key.None) Game.Input.KeyDown(key, e.key.repeat);
    }

    static PointerButton? Button(SDL_Event e) => e.button.Button switch
    {
        SDLButton.SDL_BUTTON_LEFT => PointerButton.Left,
        SDLButton.SDL_BUTTON_MIDDLE => PointerButton.Middle,
        SDLButton.SDL_BUTTON_RIGHT => PointerButton.Right,
        _ => null,
    };

    Vector2 FromFinger(SDL_Event e) => Game.ToCanvas(new Vector2(e.tfinger.x, e.tfinger.y) * surface.PixelSize);

    /// <summary>The mouse is 0.</summary>
    static int Finger(SDL_Event e) => 1 + (int)((ulong)e.tfinger.fingerID % int.MaxValue);

    public void Dispose()
    {
        Game.Dispose();
        sound?.Dispose();
        cursors.Dispose();
        surface.Dispose();
        SynchronizationContext.SetSynchronizationContext(before);
        // SDL would say goodbye to a server that has gone, and Xlib end the program for that.
        if (!XServer.HasGone) SDL_Quit();
        signals.ForEach(signal => signal.Dispose());
    }
}
