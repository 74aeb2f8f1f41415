namespace Velmorin.Client.Ui;

/// <summary>
/// Shows the screen as it was when this was enabled, blurred and under a colour. Once it is there, nothing behind it needs to
/// be drawn: a dialog over the busiest scene costs no more than one over an empty one.
/// </summary>
public sealed class UIBlurredScreencap : Node
{
    const double SecondsBetweenLooks = 2;

    readonly SKPaint opaque = new() { BlendMode = SKBlendMode.Src };
    readonly MadeAside<Sprite> blurring = new();
    readonly MadeAside<SKImage> enlarging = new();
    Sprite? blurred;
    SKImage? full;

    public UIBlurredScreencap() => this.Fill();

    public int BlurTextureSize { get; init; } = 512;

    public int BlurIterations { get; init; } = 2;

    public bool BlurOnEnable { get; init; } = true;

    public bool DisposeOnDisable { get; init; } = true;

    /// <summary>Lies over the blurred screen.</summary>
    public SKColor Veil { get; init; } = SKColors.Transparent;

    /// <summary>The picture is of what lies behind this node; without one, of the whole screen.</summary>
    public Node? Behind { get; init; }

    /// <summary>Takes a new picture of the screen. This node isn't on it.</summary>
    public async Task UpdateBlur()
    {
        Dispose();
        if (ControlServices.Of(Game).Blur is not { } blur)
        {
            LogUtil.LogError(this, "UIBlurredScreencap requires DualKawaseBlur component.");
            return;
        }
        var next = await blurring.Make(Life, async _ => await blur.GenerateBlurredScreenCap(iterations: BlurIterations, size: BlurTextureSize, behind: Behind));
        if (next is null) return;
        (blurred, Alpha) = (next, 0);
        if (await Enlarge()) _ = this.Play(this.FadeTo(1, Motion.Change.Seconds / 2));
    }

    /// <summary>Shows nothing and gives its memory back.</summary>
    public void Dispose()
    {
        blurring.Forget();
        Shrink();
        // A worker may still read it: then it goes with the last reference.
        if (!enlarging.IsComing) blurred?.Dispose();
        enlarging.Forget();
        blurred = null;
        Invalidate();
    }

    protected override void OnEnabled()
    {
        if (BlurOnEnable) Life.Start(UpdateBlur);
        WhileActive.Every(SecondsBetweenLooks, () =>
        {
            // Behind other windows the small one is enough, until this is seen again.
            if (!Game.IsSeen(this)) Shrink();
        });
    }

    protected override void OnDisabled()
    {
        if (DisposeOnDisable) Dispose();
    }

    protected override void OnShelved() => Shrink();

    protected override void OnUnshelved()
    {
        if (full is null && blurred is not null && !enlarging.IsComing) Life.Start(Enlarge);
    }

    protected override bool IsComing => full is null && enlarging.IsComing;

    protected override void OnDestroyed()
    {
        Dispose();
        opaque.Dispose();
    }

    protected override bool CoversCanvas => blurred is not null && Size == Engine.Game.CanvasSize;

    protected override void Draw(Canvas canvas)
    {
        if (blurred is null) return;
        if (IsLost(full ?? blurred.Image))
        {
            Life.Start(UpdateBlur);
            return;
        }
        // The window has another size now, or this was not seen for a while.
        if ((full is null || !Fits(full)) && !enlarging.IsComing) Life.Start(Enlarge);
        var image = full ?? blurred.Image;
        var (skia, view) = (canvas.Skia, Game.Viewport);
        var before = skia.TotalMatrix;
        skia.SetMatrix(SKMatrix.Identity);
        var paint = canvas.Alpha >= 1 ? opaque : canvas.Faded();
        if (Fits(image)) skia.DrawImage(image, MathF.Round(view.Left), MathF.Round(view.Top), Sampling.Exact, paint);
        else skia.DrawImage(image, view, Sampling.Linear, paint);
        if (full is null) skia.DrawRect(view, canvas.Solid(Veil));
        skia.SetMatrix(before);
    }

    SKSizeI ScreenSize => new((int)MathF.Ceiling(Game.Viewport.Width), (int)MathF.Ceiling(Game.Viewport.Height));

    bool Fits(SKImage image) => image.Info.Size == ScreenSize;

    /// <summary>Its GPU no longer draws this window.</summary>
    bool IsLost(SKImage image) => image.IsTextureBacked && !image.IsValid(Game.Gpu);

    /// <summary>Stretching it in each frame would take longer than everything else together.</summary>
    async Task<bool> Enlarge()
    {
        var (small, size) = (blurred!.Image, ScreenSize);
        if (IsLost(small))
        {
            await UpdateBlur();
            return false;
        }
        var large = await enlarging.Make(Life, async _ =>
            small.IsTextureBacked ? Images.Paint(size, Paint, Game.Gpu!) : await Game.Background.Run(() => Images.Paint(size, Paint, isOpaque: true)));
        if (large is null) return false;
        full?.Dispose();
        full = large;
        Invalidate();
        return true;

        void Paint(SKCanvas canvas)
        {
            canvas.DrawImage(small, SKRect.Create(size), Sampling.Linear);
            canvas.DrawColor(Veil, SKBlendMode.SrcOver);
        }
    }

    void Shrink()
    {
        full?.Dispose();
        full = null;
    }
}
