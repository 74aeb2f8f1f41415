using SkiaSharp;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Loop;

namespace Velmorin.Engine.Figures;

/// <summary>
/// The living picture of one figure. Each moment is drawn aside into one of two surfaces while the other is on show, so the
/// game's thread only copies pixels. Used from the game's thread.
/// </summary>
sealed class FigurePicture(FigureKit kit, Background background, Action<FigurePicture> drawn, Action<Exception> failed)
{
    readonly FigurePose pose = new(kit);
    SKSurface? front, back;
    Order order;
    bool isGone;

    /// <summary>What was asked for last.</summary>
    public Order Wanted => order;

    /// <summary>What <see cref="Image"/> shows.</summary>
    public Order Shown { get; private set; }

    public SKImage? Image { get; private set; }

    /// <summary>The part of the image that isn't empty.</summary>
    public SKRectI Used { get; private set; }

    /// <summary>While this is true, nothing new can be asked for.</summary>
    public bool IsDrawing { get; private set; }

    /// <summary>Draws the state as it is now. In a test the picture is there when this returns.</summary>
    public void Draw(FigureState state, in Order wanted)
    {
        order = wanted;
        pose.CopyFrom(state.Pose);
        IsDrawing = true;
        var look = state.Look;
        background.Run(() => Paint(look), Show, error =>
        {
            IsDrawing = false;
            if (isGone) Dispose();
            failed(error);
        });
    }

    /// <summary>Gives the memory back, at the latest when the worker is through.</summary>
    public void Dispose()
    {
        isGone = true;
        if (IsDrawing) return;
        Image?.Dispose();
        front?.Dispose();
        back?.Dispose();
    }

    SKRectI Paint(FigureLook look)
    {
        var stage = kit.Stage;
        var info = new SKImageInfo((int)MathF.Ceiling(stage.Width * order.Scale), (int)MathF.Ceiling(stage.Height * order.Scale));
        if (back?.Canvas.DeviceClipBounds.Size != info.Size)
        {
            back?.Dispose();
            back = Images.NewSurface(info.Width, info.Height);
        }
        var canvas = back.Canvas;
        canvas.ResetMatrix();
        canvas.Clear();
        var view = order.Mirrored
            ? new SKMatrix(-order.Scale, 0, stage.Right * order.Scale, 0, order.Scale, -stage.Top * order.Scale, 0, 0, 1)
            : new SKMatrix(order.Scale, 0, -stage.Left * order.Scale, 0, order.Scale, -stage.Top * order.Scale, 0, 0, 1);
        var touched = look.Draw(canvas, pose, view);
        canvas.ResetMatrix();
        if (order.Tint != SKColors.White) canvas.DrawColor(order.Tint, SKBlendMode.Modulate);
        return SKRectI.Intersect(SKRectI.Ceiling(touched, true), new SKRectI(0, 0, info.Width, info.Height));
    }

    void Show(SKRectI used)
    {
        IsDrawing = false;
        if (isGone)
        {
            Dispose();
            return;
        }
        Image?.Dispose();
        (front, back) = (back, front);
        // No copy: nothing is drawn into this surface until the next picture has taken its place.
        using var pixels = front!.PeekPixels();
        Image = SKImage.FromPixels(pixels);
        (Used, Shown) = (used, order);
        drawn(this);
    }

    /// <summary>Which moment of the figure, and how: pixels for each unit of the kit, turned to the other side, tinted.</summary>
    public readonly record struct Order(int Version, float Scale, bool Mirrored, SKColor Tint);
}
