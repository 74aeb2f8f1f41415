using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// The living picture of one figure. Each moment is drawn aside into one of two surfaces while the other is on show, so the
/// game's thread only copies pixels. Used from the game's thread.
/// </summary>
sealed class FigurePicture
{
    /// <summary>Pixels of room around the figure: it can move that far on the same surface.</summary>
    const int Room = 32;

    readonly FigureKit kit;
    readonly Background background;
    readonly FigurePose pose;
    readonly FigureLayers layers = new();
    readonly SKPixmap pixels = new();
    Sheet? front, back;
    SKSizeI size;
    Lazy<FigureLook>? look;
    Order order;
    bool isGone;

    // Made once: some hundred pictures a second are drawn through them.
    readonly Func<SKRectI> paint;
    readonly Action<SKRectI> show;
    readonly Action<Exception> fail;

    public FigurePicture(FigureKit kit, Background background, Action<FigurePicture> drawn, Action<Exception> failed)
    {
        this.kit = kit;
        this.background = background;
        pose = new(kit);
        paint = Paint;
        show = used =>
        {
            IsDrawing = false;
            if (isGone)
            {
                Dispose();
                return;
            }
            Show(used);
            drawn(this);
        };
        fail = error =>
        {
            IsDrawing = false;
            if (isGone) Dispose();
            failed(error);
        };
    }

    /// <summary>What was asked for last.</summary>
    public Order Wanted => order;

    /// <summary>What <see cref="Image"/> shows.</summary>
    public Order Shown { get; private set; }

    public SKImage? Image { get; private set; }

    /// <summary>Where the image lies on the stage, in pixels from its upper left corner.</summary>
    public SKPointI Corner { get; private set; }

    /// <summary>The part of the image that isn't empty.</summary>
    public SKRectI Body { get; private set; }

    /// <summary>The last picture asked for differs from the one before by no more than breath and face.</summary>
    public bool OnlyBreathes { get; private set; }

    public bool Blinks => pose.Parts[FigureKit.Part("eyes")] is "half" or "closed";

    /// <summary>While this is true, nothing new can be asked for.</summary>
    public bool IsDrawing { get; private set; }

    /// <summary>Draws the state as it is now. In a test the picture is there when this returns.</summary>
    public void Draw(FigureState state, in Order wanted)
    {
        OnlyBreathes = state.IsCalm && state.Look == look && wanted == order with { Version = wanted.Version };
        order = wanted;
        pose.CopyFrom(state.Pose);
        IsDrawing = true;
        look = state.Look;
        background.Run(paint, show, fail);
    }

    /// <summary>Gives the memory back, at the latest when the worker is through.</summary>
    public void Dispose()
    {
        isGone = true;
        if (IsDrawing) return;
        Image?.Dispose();
        front?.Surface.Dispose();
        back?.Surface.Dispose();
        layers.Clear();
        pixels.Dispose();
    }

    SKRectI Paint()
    {
        var (stage, margin) = (kit.Stage, Margin);
        var whole = new SKRectI(0, 0, (int)MathF.Ceiling(stage.Width * order.Scale) + 2 * margin.X, (int)MathF.Ceiling(stage.Height * order.Scale) + margin.Y);
        var top = margin.Y - stage.Top * order.Scale;
        var view = order.Mirrored
            ? new SKMatrix(-order.Scale, 0, margin.X + stage.Right * order.Scale, 0, order.Scale, top, 0, 0, 1)
            : new SKMatrix(order.Scale, 0, margin.X - stage.Left * order.Scale, 0, order.Scale, top, 0, 0, 1);
        var used = SKRectI.Intersect(SKRectI.Ceiling(look!.Value.Bounds(pose, view), true), whole);
        if (back?.Area.Contains(used) != true)
        {
            back?.Surface.Dispose();
            // All pictures of one size, which only grows: then a GPU takes each into the memory of the one before.
            size = new(Math.Max(size.Width, used.Width + 2 * Room), Math.Max(size.Height, used.Height + 2 * Room));
            var area = SKRectI.Create(used.MidX - size.Width / 2, used.MidY - size.Height / 2, size.Width, size.Height);
            back = new(Images.NewSurface(area.Width, area.Height), area);
        }
        var canvas = back.Surface.Canvas;
        canvas.Clear();
        canvas.Save();
        // The surface may lie over the border of the figure's reach.
        canvas.ClipRect(SKRect.Create(used.Left - back.Area.Left, used.Top - back.Area.Top, used.Width, used.Height));
        if (OnlyBreathes) layers.Draw(canvas, look.Value.Placed(pose, view), back.Area.Location);
        else
        {
            layers.Clear();
            look.Value.Draw(canvas, pose, view.PostConcat(SKMatrix.CreateTranslation(-back.Area.Left, -back.Area.Top)));
        }
        if (order.Tint != SKColors.White) canvas.DrawColor(order.Tint, SKBlendMode.Modulate);
        canvas.Restore();
        return used;
    }

    /// <summary>Pixels beside and above the stage.</summary>
    SKPointI Margin => new((int)((kit.Stage.Left - kit.Reach.Left) * order.Scale), (int)((kit.Stage.Top - kit.Reach.Top) * order.Scale));

    void Show(SKRectI used)
    {
        Image?.Dispose();
        (front, back) = (back, front);
        // No copy: nothing is drawn into this surface until the next picture has taken its place.
        front!.Surface.PeekPixels(pixels);
        Image = SKImage.FromPixels(pixels);
        Corner = new(front.Area.Left - Margin.X, front.Area.Top - Margin.Y);
        Body = SKRectI.Create(used.Left - front.Area.Left, used.Top - front.Area.Top, used.Width, used.Height);
        Shown = order;
    }

    /// <summary>A surface for a part of the figure's reach, most of which stays empty.</summary>
    sealed record Sheet(SKSurface Surface, SKRectI Area);

    /// <summary>Which moment of the figure, and how: pixels for each unit of the kit, turned to the other side, tinted.</summary>
    public readonly record struct Order(int Version, float Scale, bool Mirrored, SKColor Tint);
}
