using SkiaSharp;
using Velmorin.Client.Ui.Theme;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Rewards;

/// <summary>
/// The light behind rewards; it turns slowly. The rays have one plain colour and a still picture lies over them that is
/// bright in the middle and dark at the borders: rays with a gradient of their own would take seven times as long.
/// </summary>
public sealed class RewardRays : Node, IUpdates
{
    const int Count = 20;
    const double SecondsForTurn = 60;

    /// <summary>They turn in small steps: more would be drawn but not seen.</summary>
    const double StepsEachSecond = 30;

    static readonly SKColor ray = Colors.Hex(0xFFD9A0, 0.42f);
    static readonly SKColor night = Colors.RewardVeil.WithAlpha(255);

    readonly SKPath rays = Rays(1400);
    readonly KeptImage light;
    SKRect area;
    float angle;

    public RewardRays()
    {
        this.Fill();
        BlocksPointer = false;
        light = new KeptImage(PaintLight);
    }

    public void Update()
    {
        var now = (float)(Math.Floor(Game.Clocks.Game * StepsEachSecond) / StepsEachSecond / SecondsForTurn * 360 % 360);
        Look(ref angle, now);
    }

    protected override void Draw(Canvas canvas)
    {
        var skia = canvas.Skia;
        var before = skia.TotalMatrix;
        skia.SetMatrix(before.PreConcat(SKMatrix.CreateTranslation(Size.X / 2, Size.Y / 2)).PreConcat(SKMatrix.CreateRotationDegrees(angle)));
        skia.DrawPath(rays, canvas.Solid(ray));
        skia.SetMatrix(before);
        area = SKRect.Create(Size.X, Size.Y);
        light.Draw(skia, 0, 0, area, canvas.PixelScale, canvas.Alpha);
    }

    protected override void OnDisabled() => light.Forget();

    protected override void OnDestroyed()
    {
        rays.Dispose();
        light.Dispose();
    }

    void PaintLight(SKCanvas canvas)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(area.MidX, area.MidY), area.Width * 0.56f,
            [Colors.Hex(0xFFE3AE, 0.75f), Colors.Hex(0xF0B088, 0.38f), night.WithAlpha(90), night.WithAlpha(235)], [0, 0.22f, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(area, paint);
    }

    static SKPath Rays(float length)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < Count; i++)
        {
            path.MoveTo(0, 0);
            path.LineTo(Tip(2 * i));
            path.LineTo(Tip(2 * i + 1));
            path.Close();
        }
        return path.Detach();

        SKPoint Tip(int step)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * step / Count);
            return new(sin * length, cos * length);
        }
    }
}
