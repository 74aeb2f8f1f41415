namespace Velmorin.Client.Features;

/// <summary>
/// Paper and print of an <see cref="AlbumPhoto"/>. Without a GPU a turned picture costs many times an upright one, so both are painted
/// once at the angle at which the photo rests, and from then on only copied.
/// </summary>
sealed class PhotoPaper : Node
{
    /// <summary>For the shadow, and the corners that turn outwards.</summary>
    const float Reach = 40;

    static readonly ShapeStyle paper = new(10, Colors.White) { Shadow = new(Colors.Shade(0.26f), 12, 5) };

    readonly KeptImage kept;
    readonly Padding border;

    /// <summary>Its own area, for the worker that paints.</summary>
    SKRect sheet;

    public PhotoPaper(Padding border) => (this.border, kept) = (border, new(Paint));

    /// <summary>The angle of the photo around it, at rest.</summary>
    public float Tilt { get; set => Repaint(ref field, value); }

    public Fill Ground { get; set => Repaint(ref field, value); } = Colors.Sand;

    public SKColor Tint { get; set => Repaint(ref field, value); } = Colors.White;

    public Sprite? Print { get; set => Repaint(ref field, value); }

    protected override SKRect DrawnArea => SKRect.Inflate(OwnArea, Reach, Reach);

    protected override void Draw(Canvas canvas)
    {
        var skia = canvas.Skia;
        sheet = OwnArea;
        skia.Save();
        skia.RotateDegrees(Tilt, OwnArea.MidX, OwnArea.MidY);
        if (Math.Abs(skia.TotalMatrix.SkewX) < 1e-4f) skia.SetMatrix(skia.TotalMatrix with { SkewX = 0, SkewY = 0 });
        kept.Draw(canvas, 0, 0, SKRect.Inflate(DrawnArea, -10, -10));
        skia.Restore();
    }

    protected override void OnDisabled() => kept.Forget();

    protected override void OnDestroyed() => kept.Dispose();

    void Repaint<T>(ref T held, T value)
    {
        if (EqualityComparer<T>.Default.Equals(held, value)) return;
        kept.Forget();
        held = value;
        Invalidate();
    }

    void Paint(SKCanvas skia)
    {
        var window = new SKRect(border.Left, border.Top, sheet.Right - border.Right, sheet.Bottom - border.Bottom);
        skia.RotateDegrees(-Tilt, sheet.MidX, sheet.MidY);
        paper.Paint(skia, sheet);
        new ShapeStyle(Form.Rectangle, Ground).Paint(skia, window);
        if (Print is not { IsDisposed: false } print) return;
        using var tint = Tint == Colors.White ? null : SKColorFilter.CreateBlendMode(Tint, SKBlendMode.Modulate);
        using var paint = new SKPaint { IsAntialias = true, ColorFilter = tint };
        skia.DrawImage(print.Image, window, Sampling.Linear, paint);
    }
}
