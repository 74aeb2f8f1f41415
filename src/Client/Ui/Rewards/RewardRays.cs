namespace Velmorin.Client.Ui;

/// <summary>
/// The light behind rewards; it turns slowly. The rays have one plain colour and a still picture lies over them that is
/// bright in the middle and dark at the borders: rays with a gradient of their own would take seven times as long.
/// </summary>
public sealed class RewardRays : Node, IUpdates
{
    const int Count = 20;
    const double SecondsForTurn = 60;
    const float Length = 1500;

    readonly SKPath rays = Rays(Count);
    readonly SKPath ray = Rays(1);
    readonly MadeAside<SKImage> painting = new();
    SKImage? light;
    float angle;

    public RewardRays()
    {
        this.Fill();
        BlocksPointer = false;
        Alpha = 0;
    }

    public RayLight Light { get; init; } = RayLight.Gold;

    /// <summary>At the borders.</summary>
    public SKColor Night { get; init; } = Colors.RewardVeil;

    /// <summary>How far to the right of the middle the thing stands that they shine from.</summary>
    public float Aside { get; init; }

    /// <summary>How far above the middle.</summary>
    public float Above { get; init; }

    /// <summary>Behind moving figures, which leave no time to paint the whole screen anew.</summary>
    public bool StandsStill { get; init; }

    public void Update()
    {
        if (!StandsStill) Look(ref angle, (float)(Game.Clocks.Beat / SecondsForTurn * 360 % 360));
    }

    protected override void Draw(Canvas canvas)
    {
        var skia = canvas.Skia;
        var before = skia.TotalMatrix;
        skia.SetMatrix(before.PreConcat(SKMatrix.CreateTranslation(Size.X / 2 + Aside, Size.Y / 2 - Above)).PreConcat(SKMatrix.CreateRotationDegrees(angle)));
        if (canvas.IsGpu) DrawOneByOne(skia, canvas.Solid(Light.Ray));
        else skia.DrawPath(rays, canvas.Solid(Light.Ray));
        skia.SetMatrix(before);
        if (light is not null) Images.Draw(skia, light, 0, 0, canvas.PixelScale, canvas.Faded());
    }

    /// <summary>For a GPU: a form with so many corners would be painted by the processor in each frame, and carried over.</summary>
    void DrawOneByOne(SKCanvas skia, SKPaint paint)
    {
        for (var i = 0; i < Count; i++)
        {
            skia.DrawPath(ray, paint);
            skia.RotateDegrees(360f / Count);
        }
    }

    protected override bool IsComing => light is null && Alpha > 0;

    protected override void OnEnabled() => WhileActive.Start(PaintLight);

    protected override void OnShelved() => Forget();

    protected override void OnUnshelved() => WhileActive.Start(PaintLight);

    async Task PaintLight()
    {
        var (area, density) = (SKRect.Create(Size.X, Size.Y), Game.PixelScale);
        var painted = await painting.Make(WhileActive, async _ => await Game.Background.Run(() => Images.Paint(area, density, canvas => PaintLight(canvas, area))));
        if (painted is null) return;
        light = painted;
        Invalidate();
        if (Alpha < 1) _ = this.Play(this.FadeTo(1, Motion.Change.Seconds));
    }

    protected override void OnDisabled()
    {
        Alpha = 0;
        Forget();
    }

    void Forget()
    {
        painting.Forget();
        light?.Dispose();
        light = null;
    }

    protected override void OnDestroyed()
    {
        rays.Dispose();
        ray.Dispose();
    }

    void PaintLight(SKCanvas canvas, SKRect area)
    {
        var reach = area.Width * 0.56f;
        // The far side of a light that stands aside isn't all night.
        var end = reach + Math.Abs(Aside);
        using var shader = SKShader.CreateRadialGradient(new SKPoint(area.MidX + Aside, area.MidY - Above), end,
            [.. Light.Steps.Select(step => step.Color), Night.WithAlpha(235)], [.. Light.Steps.Select(step => step.At * reach / end), 0.95f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(area, paint);
    }

    static SKPath Rays(int count)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            path.MoveTo(0, 0);
            path.LineTo(Tip(2 * i));
            path.LineTo(Tip(2 * i + 1));
            path.Close();
        }
        return path.Detach();

        SKPoint Tip(int step)
        {
            // No edge stands upright or lies flat: at rest it would look like a seam.
            var (sin, cos) = MathF.SinCos(MathF.PI * (step - 0.5f) / Count);
            return new(sin * Length, cos * Length);
        }
    }
}
