using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>A ring that closes in on a target. "_BaseRadius" runs from 1, the node's own size, to 0; the two zones show when to tap.</summary>
public class TimingRing(SKColor ring, SKColor good, SKColor perfect) : EffectNode
{
    public (float From, float To) GoodZone { get; init; } = (0.25f, 0.5f);

    public (float From, float To) PerfectZone { get; init; } = (0.3f, 0.45f);

    public float Thickness { get; init; } = 10;

    protected override SKRect DrawnArea => SKRect.Inflate(OwnArea, Thickness, Thickness);

    protected override void Draw(Canvas canvas)
    {
        var radius = Math.Min(Size.X, Size.Y) / 2;
        DrawZone(GoodZone, good);
        DrawZone(PerfectZone, perfect);
        var value = Math.Clamp(Material.GetNumber("_BaseRadius"), 0, 1) * radius;
        if (value > 0) canvas.Skia.DrawCircle(Size.X / 2, Size.Y / 2, value, canvas.Solid(ring, Thickness));

        void DrawZone((float From, float To) zone, SKColor color) =>
            canvas.Skia.DrawCircle(Size.X / 2, Size.Y / 2, (zone.From + zone.To) / 2 * radius, canvas.Solid(color, (zone.To - zone.From) * radius));
    }
}
