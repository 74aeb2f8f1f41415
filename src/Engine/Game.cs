using System.Diagnostics;
using System.Numerics;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// One running game: its scene, clocks and services. Nothing of it is static, so that ten games can run side by side
/// in the tests and a restart leaves nothing behind.
/// </summary>
public sealed class Game : IDisposable
{
    /// <summary>All places and sizes count in these units, whatever the window's size.</summary>
    public static readonly Vector2 CanvasSize = new(1920, 1080);

    static readonly TimeSpan busyFrame = TimeSpan.FromMilliseconds(3);

    const double SecondsOfStillness = 0.6;

    /// <summary>A window that has kept its size for so long isn't being dragged any more.</summary>
    const double SecondsUntilSettled = 0.3;

    readonly List<Node> starting = [];
    readonly List<Node> destroyed = [];
    readonly UpdateList<IUpdates> updates = new();
    readonly UpdateList<ILateUpdates> lateUpdates = new();
    readonly Canvas canvas;
    readonly FrameCaptures captures = new();
    readonly Sweeper sweeper = new();
    readonly DrawList drawList;
    readonly ILogger log;
    bool allChanged;
    int layoutPasses;
    long frameBegan;
    double lastChange, lastResize;
    (string Message, long Frame) lastError = ("", 0);
    IAssets? assets;

    public Game(IHost host, TimeProvider? time = null, ILoggerFactory? logs = null)
    {
        Host = host;
        Logs = logs ?? NullLoggerFactory.Instance;
        log = Logs.CreateLogger<Game>();
        Clocks = new Clocks(time ?? TimeProvider.System);
        drawList = new DrawList(Report, captures, usesWorkers: !host.WorksInline);
        MainQueue = new MainQueue(Report);
        Frame = new Frame(Clocks, Report);
        Background = new Background(MainQueue, host.WorksInline);
        canvas = new Canvas(null!) { PaintAside = host.WorksInline ? null : painting => painting.Begin(Background, Report) };
        Tweens = new TweenPlayer(Clocks, Report);
        Input = new PlayerInput(this);
        Root = new Node { Name = "" };
        Root.Fill();
        Root.SizeOffset = CanvasSize;
        Root.Position = CanvasSize / 2;
        SetView(CanvasSize);
        Root.JoinAsRoot(this);
    }

    public IHost Host { get; }

    public ILoggerFactory Logs { get; }

    public Clocks Clocks { get; }

    public Frame Frame { get; }

    public MainQueue MainQueue { get; }

    public Background Background { get; }

    /// <summary>Everything that is loaded by address. The game's own content is opened when first asked for.</summary>
    public IAssets Assets
    {
        get => assets ??= GameAssets.Open(ContentFolder.Find(), Background);
        set => assets = value;
    }

    public TweenPlayer Tweens { get; }

    public PlayerInput Input { get; }

    /// <summary>What texts are written with. Whoever starts the game sets them before the first text is shown.</summary>
    public FontSet Fonts
    {
        get => field ?? throw new InvalidOperationException("The game has no fonts yet.");
        set;
    }

    /// <summary>Gives the text of a key that begins with "#", such as "#ok". Labels ask it, so that a layout can name its texts by key.</summary>
    public Func<string, string> Translate { get; set; } = static key => key;

    /// <summary>Gives a small copy of the picture at an address, if there is one in memory. It is shown while the picture loads.</summary>
    public Func<string, Sprite?>? SmallCopy { get; set; }

    /// <summary>The kept images of panels, buttons and everything else that is painted.</summary>
    public ShapeImages Shapes { get; } = new();

    /// <summary>The whole canvas; everything that is shown hangs below.</summary>
    public Node Root { get; }

    /// <summary>True when something visible has changed since the last drawing.</summary>
    public bool NeedsDrawing { get; private set; } = true;

    /// <summary>From units of the canvas, upwards, to pixels, downwards.</summary>
    internal Matrix3x2 View { get; private set; }

    /// <summary>The area of the window that the canvas fills, in pixels; the rest is bars.</summary>
    public SKRect Viewport { get; private set; }

    /// <summary>What draws the window, if it isn't the processor. When it is lost another follows, and images in its memory are no longer valid.</summary>
    public GRRecordingContext? Gpu { get; internal set; }

    /// <summary>Pixels per unit.</summary>
    public float PixelScale { get; private set; } = 1;

    /// <summary>The same, but while the window is being resized, as before: for what takes long to make in another size.</summary>
    public float SettledScale { get; private set; } = 1;

    /// <summary>Above 0 while sizes are worked out: what was measured in this pass still holds.</summary>
    internal int LayoutPass { get; private set; }

    /// <summary>Fits the canvas into a window of that many pixels, its shape kept.</summary>
    public void SetView(Vector2 pixels)
    {
        var (smaller, larger) = (Math.Min(pixels.X / CanvasSize.X, pixels.Y / CanvasSize.Y), Math.Max(pixels.X / CanvasSize.X, pixels.Y / CanvasSize.Y));
        // A window that has nearly the canvas's shape, as 1366 x 768, gets no bar of one pixel.
        PixelScale = Math.Max(0.01f, Vector2.Round(CanvasSize * larger) == pixels ? larger : smaller);
        // Whole pixels, as those that pictures are copied to: at its borders nothing old may stay.
        var size = Vector2.Round(CanvasSize * PixelScale);
        // A window of a few pixels shows a corner: systems refuse to show what lies outside.
        var corner = Vector2.Max(Vector2.Zero, Vector2.Round((pixels - size) / 2));
        Viewport = SKRect.Create(corner.X, corner.Y, size.X, size.Y);
        View = new Matrix3x2(PixelScale, 0, 0, -PixelScale, corner.X, corner.Y + CanvasSize.Y * PixelScale);
        lastResize = Clocks.Real;
        if (Clocks.FrameNumber == 0) SettledScale = PixelScale;
        Root.MarkSizeChanged();
        Invalidate();
    }

    /// <summary>A point of the window, in pixels from its upper left corner, as a point of the canvas.</summary>
    public Vector2 ToCanvas(Vector2 pixel) =>
        new((pixel.X - Viewport.Left) / PixelScale, CanvasSize.Y - (pixel.Y - Viewport.Top) / PixelScale);

    /// <summary>The next frame draws everything anew.</summary>
    public void Invalidate() => NeedsDrawing = allChanged = true;

    /// <summary>It was part of the last frame: visible, and not behind a cover.</summary>
    public bool IsSeen(Node node) => drawList.Has(node);

    internal void AskForFrame() => NeedsDrawing = true;

    /// <summary>How much of the work that lifetimes have started is still under way.</summary>
    public int RunningWork { get; private set; }

    /// <summary>Work needs an owner: it is started through a <see cref="Lifetime"/>.</summary>
    internal async void Start(Func<Task> work)
    {
        RunningWork++;
        try
        {
            await work();
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception e)
        {
            Report(e);
        }
        RunningWork--;
    }

    /// <summary>The one place for errors that nobody else handles. One that comes again in every frame is logged once.</summary>
    public void Report(Exception error)
    {
        if (error.Message != lastError.Message || Clocks.FrameNumber > lastError.Frame + 1) log.LogError(error, "{Message}", error.Message);
        lastError = (error.Message, Clocks.FrameNumber);
        Failed?.Invoke(error);
    }

    public event Action<Exception>? Failed;

    /// <summary>Everything of a frame but the drawing.</summary>
    public void Step(double seconds)
    {
        frameBegan = Stopwatch.GetTimestamp();
        Clocks.Advance(seconds, Gpu is not null);
        if (SettledScale != PixelScale && Clocks.Real - lastResize >= SecondsUntilSettled)
        {
            SettledScale = PixelScale;
            Invalidate();
        }
        Input.BeginFrame();
        StartNodes();
        updates.Run(static u => u.Update(), this);
        Frame.RunUpdates();
        MainQueue.Run();
        Tweens.Update();
        lateUpdates.Run(static u =>
        {
            // Whoever came during this frame's updates has not started yet.
            (u as Node)?.Start();
            u.LateUpdate();
        }, this);
        Frame.RunLateUpdates();
        DestroyNodes();
        LayOut(Root);
    }

    /// <summary>Draws the whole scene; afterwards the finished picture can be read by whoever awaits the frame's end.</summary>
    public void Draw(SKCanvas surface)
    {
        Draw(surface, everything: true, isStill: true);
        // This was not the surface that holds the last frame.
        allChanged = true;
    }

    /// <summary>Draws only what has changed, onto a surface that still holds what this drew last.</summary>
    /// <returns>The pixels that were drawn; good until the next drawing.</returns>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas surface)
    {
        Gpu = surface.Context;
        Draw(surface, allChanged);
        return drawList.Drawn;
    }

    void Draw(SKCanvas surface, bool everything, bool isStill = false)
    {
        NeedsDrawing = allChanged = false;
        captures.Begin();
        (canvas.Skia, canvas.PixelScale, canvas.Gpu) = (surface, PixelScale, surface.Context);
        drawList.Draw(Root, canvas, Viewport, everything, isStill ? null : Clocks.Real);
        // What moves is drawn once more when it has come to rest.
        NeedsDrawing |= drawList.IsMoving;
        if (drawList.Drawn.Count > 0) lastChange = Clocks.Real;
        captures.TakeFrom(surface, Viewport);
    }

    /// <summary>
    /// Paints aside all that a node and those below it will need, although they can't be seen yet. Ends when that is nearly done and their
    /// pictures have come, or after so many seconds; at once where little is missing, and in tests.
    /// </summary>
    public async Task Rehearse(Node node, double mostSeconds)
    {
        if (Host.WorksInline) return;
        if (!HasTimeLeft) await Frame.Next();
        for (var end = Clocks.Real + mostSeconds; Clocks.Real < end && node.ActiveInTree; await Frame.Next())
        {
            LayOut(node);
            (canvas.PixelScale, canvas.Gpu) = (PixelScale, Gpu);
            var (unfinished, isComing) = drawList.Rehearse(node, canvas, Viewport);
            foreach (var painting in unfinished) canvas.PaintAside!(painting);
            if (!isComing && unfinished.Sum(painting => painting.Bytes) < Canvas.SlowBytes) break;
        }
        if (Gpu is not null && node.ActiveInTree) drawList.RehearseOnGpu(node, canvas, Viewport);
    }

    /// <summary>
    /// A smaller copy of the next frame, taken when that has been drawn and without the bars beside the canvas. It belongs to the caller.
    /// </summary>
    /// <param name="behind">Leaves out this node and all in front of it, if it is drawn in that frame.</param>
    public Task<SKImage> CaptureFrame(int longestSide, Node? behind = null)
    {
        AskForFrame();
        // Pixels that are kept from the last frame hold what lies in front too.
        allChanged |= behind is not null;
        return captures.Add(longestSide, behind);
    }

    /// <summary>The canvas as it looks now, without the bars beside it. The picture belongs to the caller.</summary>
    public SKImage TakePicture()
    {
        using var surface = DrawAside(null);
        using var whole = surface.Snapshot();
        return whole.Subset(SKRectI.Round(Viewport)) ?? throw new InvalidOperationException("The canvas has no size.");
    }

    SKSurface DrawAside(GRRecordingContext? gpu)
    {
        LayOut(Root);
        var needed = NeedsDrawing;
        var surface = Images.NewSurface((int)Viewport.Right, (int)Viewport.Bottom, gpu);
        Draw(surface.Canvas);
        NeedsDrawing = needed;
        return surface;
    }

    public void EndFrame()
    {
        // Without a window, or with a hidden one, nobody has drawn this frame. Some of its images may be in the GPU's memory.
        if (captures.AreWaiting) DrawAside(Gpu is GRContext { IsAbandoned: false } ? Gpu : null).Dispose();
        captures.Finish();
        Frame.RunEnds();
        sweeper.Update(Clocks.Real, HasTimeLeft, IsMemoryScarce, Shapes, assets as AssetStore, Gpu as GRContext);
    }

    /// <summary>What is kept only in case that it shows again must go. In tests, where many games share the memory, it may always stay.</summary>
    public bool IsMemoryScarce => PixelMemory.IsScarce && !Host.WorksInline;

    /// <summary>This frame has taken so little time until now that something else has room in it. In tests all frames have.</summary>
    public bool HasTimeLeft => Host.WorksInline || FrameTime <= busyFrame;

    /// <summary>What this frame has taken until now.</summary>
    public TimeSpan FrameTime => Stopwatch.GetElapsedTime(frameBegan);

    /// <summary>Nothing has moved for a moment, or nobody looks: a pause of three frames would not be seen.</summary>
    public bool StandsStill => Host.Rests || Clocks.Real - lastChange > SecondsOfStillness;

    /// <summary>Frees all that is kept in case that it shows again, at the end of this frame or of one soon: for when it is known not to.</summary>
    public void SweepAll() => sweeper.TakesAll = true;

    internal void LayOut(Node node)
    {
        // A layout that asks for another one while it runs is already inside the pass that will do it.
        if (LayoutPass > 0)
        {
            node.LayOutTree();
            return;
        }
        LayoutPass = ++layoutPasses;
        try
        {
            node.LayOutTree();
        }
        finally
        {
            LayoutPass = 0;
        }
    }

    internal void DestroyLater(Node node) => destroyed.Add(node);

    internal void Enabled(Node node, bool first)
    {
        if (first) starting.Add(node);
        if (node is IUpdates u) updates.Add(u);
        if (node is ILateUpdates l) lateUpdates.Add(l);
    }

    internal void Disabled(Node node)
    {
        if (node is IUpdates u) updates.Remove(u);
        if (node is ILateUpdates l) lateUpdates.Remove(l);
        if (node is Label label) sweeper.Hidden(label);
    }

    void StartNodes()
    {
        // A first frame may bring further nodes, which start before their first update too.
        for (var i = 0; i < starting.Count; i++)
        {
            // Switched off again before its first frame: it starts when it comes back.
            if (!starting[i].ActiveInTree) continue;
            try
            {
                starting[i].Start();
            }
            catch (Exception e)
            {
                Report(e);
            }
        }
        starting.Clear();
    }

    void DestroyNodes()
    {
        // What is destroyed may destroy others.
        for (var i = 0; i < destroyed.Count; i++)
        {
            try
            {
                destroyed[i].DestroyNow();
            }
            catch (Exception e)
            {
                Report(e);
            }
        }
        destroyed.Clear();
    }

    public void Dispose()
    {
        Root.DestroyNow();
        Frame.CancelAll();
        captures.CancelAll();
        drawList.Dispose();
        Shapes.Dispose();
        (assets as IDisposable)?.Dispose();
    }

    /// <summary>Nodes may come and go while the list runs; those that come wait for the next frame.</summary>
    sealed class UpdateList<T> where T : class
    {
        readonly List<T?> items = [];
        bool hasHoles;

        public void Add(T item) => items.Add(item);

        public void Remove(T item)
        {
            var index = items.IndexOf(item);
            if (index < 0) return;
            items[index] = null;
            hasHoles = true;
        }

        public void Run(Action<T> update, Game game)
        {
            for (int i = 0, count = items.Count; i < count; i++)
            {
                if (items[i] is not { } item) continue;
                try
                {
                    update(item);
                }
                catch (Exception e)
                {
                    game.Report(e);
                }
            }
            if (!hasHoles) return;
            items.RemoveAll(static i => i is null);
            hasHoles = false;
        }
    }
}
