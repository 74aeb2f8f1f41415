namespace Velmorin.Client.Ui;

/// <summary>Rays that turn slowly behind something and fade towards their ends. For a whole screen <see cref="RewardRays"/> is quicker.</summary>
public sealed class TurningRays : Node
{
    const int Count = 20, Quarters = 4;
    const double SecondsForTurn = 60;

    /// <summary>They turn in small steps: more would be drawn but hardly seen.</summary>
    const double StepsEachSecond = 15, StepsOnGpu = 30;

    readonly float radius;
    readonly SKColor color;
    SKPath[]? rays;
    SKShader? fading;

    public TurningRays(float size, SKColor? tint = null, float opacity = 0.6f)
    {
        (radius, color, Alpha) = (size / 2, tint ?? Colors.Hex(0xFFE9A8), opacity);
        this.AtCenter(0, 0, size, size).Floating();
        for (var i = 0; i < Quarters; i++) Add(new Quarter(this, i).Fill());
    }

    public bool StandsStill { get; init; }

    protected override void OnDestroyed()
    {
        foreach (var ray in rays ?? []) ray.Dispose();
        fading?.Dispose();
    }

    /// <summary>For a GPU each by itself: a form with so many corners would be painted by the processor in each frame, and carried over.</summary>
    SKPath[] Outlines(bool forGpu) => forGpu ? [.. Enumerable.Range(0, Count).Select(i => Outline(i, 1))] : [Outline(0, Count)];

    /// <summary>Wide and narrow by turns.</summary>
    SKPath Outline(int first, int count)
    {
        using var path = new SKPathBuilder();
        for (var i = first; i < first + count; i++)
        {
            var (middle, half) = (360f * i / Count, i % 2 == 0 ? 5.6f : 3.4f);
            path.MoveTo(0, 0);
            path.LineTo(Tip(middle - half));
            path.LineTo(Tip(middle + half));
            path.Close();
        }
        return path.Detach();

        SKPoint Tip(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)) * radius, MathF.Sin(float.DegreesToRadians(degrees)) * radius);
    }

    /// <summary>Each takes its step in another frame: all that lies under and over the whole is too much to draw anew in one.</summary>
    sealed class Quarter(TurningRays whole, int index) : Node, IUpdates
    {
        float angle;

        public void Update()
        {
            if (whole.StandsStill || Game.Host.Rests) return;
            var rate = Game.Gpu is null ? StepsEachSecond : StepsOnGpu;
            var steps = Math.Floor(Game.Clocks.Game * rate - (double)index / Quarters);
            Look(ref angle, (float)(steps / rate / SecondsForTurn * 360 % 360));
        }

        protected override SKRect DrawnArea =>
            SKRect.Create(Size.X / 2 - index % 2 * whole.radius, Size.Y / 2 - index / 2 * whole.radius, whole.radius, whole.radius);

        // Drawn as a form: turning a picture of this size takes several times as long.
        protected override void Draw(Canvas canvas)
        {
            var (skia, color) = (canvas.Skia, whole.color);
            skia.Save();
            skia.ClipRect(DrawnArea);
            skia.Translate(Size.X / 2, Size.Y / 2);
            skia.RotateDegrees(angle);
            // Never quite opaque, not even in a rehearsal: a GPU would need another program for that.
            var paint = canvas.Solid(SKColors.White.WithAlpha(254));
            paint.Shader = whole.fading ??= SKShader.CreateRadialGradient(default, whole.radius,
                [color.WithAlpha(242), color.WithAlpha(153), color.WithAlpha(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
            foreach (var ray in whole.rays ??= whole.Outlines(canvas.IsGpu)) skia.DrawPath(ray, paint);
            paint.Shader = null;
            skia.Restore();
        }
    }
}
