namespace Velmorin.Client.Ui;

/// <summary>
/// The picture behind a screen, softened and darkened so that what stands on it comes forward. All its layers are painted
/// into one picture when it appears: a frame then costs a single copy.
/// </summary>
public sealed class Backdrop : Node
{
    const float CanvasWidth = 1920;
    const float VignetteRadius = 1120;

    [Unnamed] readonly Picture plain = new() { PreserveAspect = false };
    [Unnamed] readonly PaintedPicture painted = new() { PreserveAspect = false, KeepsOldMeanwhile = true };
    readonly float blur;
    readonly Fill? wash;
    readonly bool vignette;

    /// <param name="blur">0 to 12.</param>
    /// <param name="wash">Lies over all of it: <c>Colors.Wash(0.3f)</c>.</param>
    /// <param name="vignette">Darker towards the corners.</param>
    /// <param name="topFade">Darker along the upper edge, for counters.</param>
    public Backdrop(string address = "", float blur = 0, Fill? wash = null, bool vignette = false, bool topFade = false)
    {
        (this.blur, this.wash, this.vignette) = (blur, wash, vignette);
        this.Fill();
        Add(plain.Fill());
        Add(painted.Fill());
        if (topFade) Add(new Shape(Shapes.TopFade).FillTop(170));
        // Switched off, it lets go of the original.
        painted.Changed += () => plain.Active = painted.Sprite is null;
        Address = address;
    }

    public string Address
    {
        get => plain.Address;
        set
        {
            plain.Address = value;
            if (blur > 0 || wash is not null || vignette) painted.Show(value, Paint);
        }
    }

    /// <summary>Nothing behind it can be seen.</summary>
    internal bool HidesAll
    {
        get
        {
            for (Node? node = this; node is not null; node = node.Parent)
                if (node.Alpha < 1 || node.Scale != Vector2.One) return false;
            return Size == Game.CanvasSize && (painted.Sprite ?? plain.Sprite) is { IsOpaque: true };
        }
    }

    protected override void OnEnabled() => FindAbove<UIWindowBase>()?.Backdrops.Add(this);

    protected override void OnDisabled() => FindAbove<UIWindowBase>()?.Backdrops.Remove(this);

    /// <summary>As large as the window and as opaque as the original: so it is only copied, and nothing behind it is drawn.</summary>
    SKImage Paint(SKImage picture)
    {
        var size = new SKSizeI((int)MathF.Round(Game.CanvasSize.X * Game.PixelScale), (int)MathF.Round(Game.CanvasSize.Y * Game.PixelScale));
        var isOpaque = picture.AlphaType == SKAlphaType.Opaque;
        // What is blurred needs few pixels.
        var shrink = blur >= 6 ? 4 : blur >= 2 ? 2 : 1;
        var area = SKRectI.Create(picture.Width / shrink, picture.Height / shrink);
        var worked = Images.Paint(area.Size, canvas => WorkOver(canvas, picture, area), isOpaque, inBands: true);
        if (area.Size == size) return worked;
        using (worked) return Images.Paint(size, canvas => canvas.DrawImage(worked, SKRect.Create(size), Sampling.Linear), isOpaque, inBands: true);
    }

    void WorkOver(SKCanvas canvas, SKImage picture, SKRect area)
    {
        var unit = area.Width / CanvasWidth;
        using var soften = blur > 0 ? SKImageFilter.CreateBlur(blur * unit, blur * unit, SKShaderTileMode.Clamp, null, area) : null;
        using var paint = new SKPaint { ImageFilter = soften };
        canvas.DrawImage(picture, area, Sampling.Linear, paint);
        if (wash is { } fill) Wash(canvas, area, fill);
        if (!vignette) return;
        using var corners = SKShader.CreateRadialGradient(new SKPoint(area.MidX, area.MidY), VignetteRadius * unit,
            [Colors.Wash(0), Colors.Wash(0.55f)], [0.4f, 1], SKShaderTileMode.Clamp);
        (paint.ImageFilter, paint.Shader) = (null, corners);
        canvas.DrawRect(area, paint);
    }

    static void Wash(SKCanvas canvas, SKRect area, Fill fill)
    {
        using var paint = new SKPaint();
        using var shader = fill.Apply(paint, area);
        canvas.DrawRect(area, paint);
    }
}
