using System.Diagnostics;
using System.Numerics;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Time.Testing;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Runs a game without a window, a sound device or a clock of its own: the caller steps the time, taps, types and takes pictures.
/// Everything else is the same as on the desktop.
/// </summary>
public sealed class HeadlessHost : IHost, IDisposable
{
    /// <summary>After so many, no press comes too soon.</summary>
    const int HastyFrames = 60;

    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly List<Exception> errors = [];
    readonly float pictureScale;
    readonly bool usesWorkers;
    SKSurface? surface;

    /// <param name="pictureScale">Size of the pictures, 1 for 1920 x 1080.</param>
    /// <param name="time">The clock of an earlier host, or of a server; without one it is noon of 1 June 2026.</param>
    /// <param name="usesWorkers">Decodes and draws aside, as the desktop does; for measurements, since no run is like another then.</param>
    public HeadlessHost(float pictureScale = 1, FakeTimeProvider? time = null, ILoggerFactory? logs = null, bool usesWorkers = false)
    {
        this.pictureScale = pictureScale;
        this.usesWorkers = usesWorkers;
        Time = time ?? new FakeTimeProvider(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
        Game = new Game(this, Time, logs);
        Game.SetView(Game.CanvasSize * pictureScale);
        Game.Failed += errors.Add;
        Sound = new SilentSound(() => Game.Clocks.Real);
        SynchronizationContext.SetSynchronizationContext(Game.MainQueue);
    }

    public Game Game { get; }

    /// <summary>The time of day, which each step moves on. Its <c>AdjustTime</c> sets it back, as a player might.</summary>
    public FakeTimeProvider Time { get; }

    /// <summary>While this is true, as during a request, no time and no frame passes: a step waits, and only runs what is posted.</summary>
    public Func<bool>? StandsStill { get; set; }

    /// <summary>If set, each step draws into it what has changed, as into the window on a desktop.</summary>
    public SKSurface? Window { get; set; }

    /// <summary>Length of a frame.</summary>
    public double FrameTime { get; set; } = 1 / 60d;

    /// <summary>Errors that nothing in the game handled. A step throws the first of them unless this is read by the test itself.</summary>
    public IReadOnlyList<Exception> Errors => errors;

    public bool Rests { get; set; }

    public bool ThrowsErrors { get; set; } = true;

    public string Clipboard { get; set; } = "";

    public SilentSound Sound { get; }

    public SilentBrowser Browser { get; } = new();

    ISound IHost.Sound => Sound;

    IBrowser IHost.Browser => Browser;

    bool IHost.WorksInline => !usesWorkers;

    /// <summary>The field that the system would show its input method for.</summary>
    public ITextTarget? TextTarget { get; private set; }

    void IHost.TextInputChanged(ITextTarget? target) => TextTarget = target;

    /// <summary>A long absence in one jump: moves the time of day without running frames.</summary>
    public void PassTime(TimeSpan time) => Time.Advance(time);

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            WaitWhileStill();
            Time.Advance(TimeSpan.FromSeconds(FrameTime));
            Game.Step(FrameTime);
            if (Window is not null && Game.NeedsDrawing) Game.DrawChanges(Window.Canvas);
            Game.EndFrame();
            ThrowErrors();
        }
    }

    void WaitWhileStill()
    {
        var began = Stopwatch.GetTimestamp();
        while (StandsStill?.Invoke() == true)
        {
            if (Stopwatch.GetElapsedTime(began).TotalSeconds > 60) throw new TimeoutException("The clock has stood still for a minute.");
            if (Game.MainQueue.IsEmpty) Thread.Sleep(1);
            Game.MainQueue.Run();
        }
    }

    void ThrowErrors()
    {
        if (ThrowsErrors && errors.Count > 0) throw new AggregateException(errors);
    }

    public void StepSeconds(double seconds) => Step((int)Math.Ceiling(seconds / FrameTime - 1e-6));

    /// <summary>Runs frames until the work is done.</summary>
    public void Run(Func<Task> work, double mostSeconds = 60) => Run(async () =>
    {
        await work();
        return true;
    }, mostSeconds);

    public T Run<T>(Func<Task<T>> work, double mostSeconds = 60)
    {
        var task = work();
        for (var left = mostSeconds; !task.IsCompleted; left -= FrameTime)
        {
            if (left < 0) throw new TimeoutException($"Still waiting after {mostSeconds} seconds of game time.");
            Step();
            // Files and loopback requests need real time, not frames.
            if (!task.IsCompleted && Game.MainQueue.IsEmpty) Thread.Sleep(usesWorkers ? 1 : 0);
        }
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Runs frames until something is true.</summary>
    public void Until(Func<bool> condition, double mostSeconds = 60)
    {
        for (var left = mostSeconds; !condition(); left -= FrameTime)
        {
            if (left < 0) throw new TimeoutException($"Not true after {mostSeconds} seconds of game time.");
            Step();
        }
    }

    /// <summary>Finds an active node by its path, as tutorials do.</summary>
    public Node Find(string path) =>
        Game.Root.Find(path) ?? throw new ArgumentException($"Nothing active at \"{path}\".", nameof(path));

    /// <summary>
    /// Taps the middle of a node with a finger that knows nothing of the game: whatever lies above gets the tap. It belongs to somebody
    /// who has seen what is there, so a tap may wait for a moment; <see cref="DoubleClick"/> never does.
    /// </summary>
    public void Tap(string path) => Tap(Find(path));

    public void Tap(Node node)
    {
        Game.LayOut(Game.Root);
        Tap(node.ToCanvas(node.Size / 2));
    }

    public void Tap(Vector2 position)
    {
        for (var i = 0; i < HastyFrames && !Game.Input.WouldHear(position); i++) Step();
        Click(position);
    }

    /// <summary>Two presses in quick succession, whatever the first one brings about.</summary>
    public void DoubleClick(Vector2 position, double seconds = 0.15)
    {
        Click(position);
        StepSeconds(seconds);
        Click(position);
    }

    void Click(Vector2 position)
    {
        Game.Input.PointerMoved(position);
        Game.Input.PointerPressed(position);
        Step();
        Game.Input.PointerReleased(position);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 6)
    {
        Game.Input.PointerMoved(from);
        Game.Input.PointerPressed(from);
        for (var i = 1; i <= frames; i++)
        {
            Step();
            Game.Input.PointerMoved(Vector2.Lerp(from, to, i / (float)frames));
        }
        Step();
        Game.Input.PointerReleased(to);
        Step();
    }

    /// <summary>Like <see cref="Tap(Node)"/>, of somebody who presses again where the key came too soon to mean anything.</summary>
    public void Press(Key key)
    {
        for (var i = 0; i < HastyFrames; i++)
        {
            Game.Input.KeyDown(key);
            Step();
            Game.Input.KeyUp(key);
            if (!Game.Input.KeyWasRefused) return;
        }
    }

    public void Type(string text)
    {
        Game.Input.TextTyped(text);
        Step();
    }

    /// <summary>Draws the scene as it is. The picture belongs to the caller.</summary>
    public SKImage Picture()
    {
        surface ??= Images.NewSurface((int)(1920 * pictureScale), (int)(1080 * pictureScale));
        Game.LayOut(Game.Root);
        Game.Draw(surface.Canvas);
        ThrowErrors();
        return surface.Snapshot();
    }

    public void Dispose()
    {
        Game.Dispose();
        surface?.Dispose();
        SynchronizationContext.SetSynchronizationContext(before);
    }
}
