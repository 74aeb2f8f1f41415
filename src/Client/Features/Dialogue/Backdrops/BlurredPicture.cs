namespace Velmorin.Client.Features;

/// <summary>
/// A blurred copy of a picture under a wash of colour, stretched over the node. It is made once, aside, when it is first drawn;
/// from then on it costs a plain copy, and where it fills the screen nothing behind it is drawn.
/// </summary>
public sealed class BlurredPicture(SKColor wash) : Node
{
    /// <summary>The copy reaches this far beyond the screen, so that a shaken stage shows no edge.</summary>
    const int Margin = 32;

    readonly MadeAside<SKImage> blurring = new();
    Func<Lifetime, Task<SKImage?>>? make;
    SKImage? copy;

    /// <summary>The picture keeps its shape and is cut at the borders. For a node that has the screen's shape.</summary>
    public bool Crops { get; set; }

    /// <summary>Shows this picture from now on. A copy that is finished too late is dropped.</summary>
    /// <param name="size">The longest side while it is blurred: the smaller, the softer.</param>
    public void Show(string address, int passes, int size = Blur.DefaultSize)
    {
        Clear();
        make = wanted => Make(address, passes, size, wanted);
        Invalidate();
    }

    public void Clear()
    {
        blurring.Forget();
        copy?.Dispose();
        (copy, make) = (null, null);
        Invalidate();
    }

    /// <summary>True once the copy can be seen.</summary>
    public bool IsReady => copy is not null;

    protected override bool CoversCanvas => IsReady && Size == Game.CanvasSize;

    protected override SKRect DrawnArea => SKRect.Inflate(Reach, Margin, Margin);

    SKRect Reach => SKRect.Inflate(OwnArea, Margin * Size.X / Game.CanvasSize.X, Margin * Size.Y / Game.CanvasSize.Y);

    protected override void OnDestroyed() => Clear();

    protected override void Draw(Canvas canvas)
    {
        if (make is { } start)
        {
            make = null;
            Life.Start(async () =>
            {
                if (await blurring.Make(Life, start) is { } made) Look(ref copy, made);
            });
        }
        if (copy is null) return;
        var (skia, matrix) = (canvas.Skia, canvas.Skia.TotalMatrix);
        // The processor neither smooths nor tilts it: each would take more than a frame, and on a blur neither is missed.
        if (!canvas.IsGpu && matrix.SkewX != 0)
        {
            var back = SKMatrix.CreateRotation(-MathF.Atan2(matrix.SkewY, matrix.ScaleX), Size.X / 2, Size.Y / 2);
            skia.SetMatrix(matrix.PreConcat(back) with { SkewX = 0, SkewY = 0 });
        }
        skia.DrawImage(copy, Reach, canvas.IsGpu ? Sampling.Linear : Sampling.Exact, canvas.Faded());
        skia.SetMatrix(matrix);
    }

    async Task<SKImage?> Make(string address, int passes, int size, Lifetime wanted)
    {
        // A handle of its own: the worker must not lose the picture when the scene goes on.
        var source = Game.Assets.Load<Sprite>(address);
        try
        {
            if (!await source.Wait(wanted)) return null;
            var sharp = source.Result!.Image;
            return await Game.Background.Run(() => Paint(sharp, passes, size));
        }
        finally
        {
            source.Release();
        }
    }

    SKImage Paint(SKImage sharp, int passes, int size)
    {
        var screen = Game.CanvasSize;
        using var small = Blur.Copy(sharp, passes, size);
        var shape = new Vector2(small.Width, small.Height);
        var scale = screen / shape;
        if (Crops) scale = new(Math.Max(scale.X, scale.Y));
        var corner = (screen - shape * scale) / 2 + new Vector2(Margin);
        using var shader = small.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Sampling.Linear,
            SKMatrix.CreateScaleTranslation(scale.X, scale.Y, corner.X, corner.Y));
        using var paint = new SKPaint { Shader = shader };
        return Images.Paint(new((int)screen.X + 2 * Margin, (int)screen.Y + 2 * Margin), canvas =>
        {
            canvas.Clear(SKColors.Black);
            canvas.DrawPaint(paint);
            canvas.DrawColor(wash, SKBlendMode.SrcOver);
        }, isOpaque: true);
    }
}
