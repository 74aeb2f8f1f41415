using SkiaSharp;
using Velmorin.Engine;

namespace Velmorin.ContentTool;

/// <summary>The looping clip behind the pearl drop's hub: paper lanterns rise from the beach into the night.</summary>
static class LanternClip
{
    const int Width = 960, Height = 540, Rate = 12, Seconds = 8, Lanterns = 26;

    static readonly SKColor night = new(0x22, 0x16, 0x54), flame = new(0xFF, 0xB3, 0x5C), paper = new(0xFF, 0xE3, 0x8A);

    public static void Run(ContentFolder content)
    {
        using var beach = Beach(File.ReadAllText(content.PathOf("drawings/places/scene-beach-lanterns.svg")));
        ClipCommand.Write(content, "v_bg_beach_lanterns", Rate, [.. Enumerable.Range(0, Rate * Seconds).Select(frame => Paint(beach, (float)frame / (Rate * Seconds)))], quality: 92);
    }

    /// <summary>As soft and dark as the still backdrop that the clip fades in over.</summary>
    static SKImage Beach(string drawing) => Images.Paint(SKRect.Create(Width, Height), 1, canvas =>
    {
        var area = SKRect.Create(Width, Height);
        using var picture = Drawing.RenderToFit(drawing, Width);
        using var blur = SKImageFilter.CreateBlur(2, 2, SKShaderTileMode.Clamp, null, area);
        using var soft = new SKPaint { ImageFilter = blur };
        canvas.DrawImage(picture, area, Sampling.Linear, soft);
        using var corners = SKShader.CreateRadialGradient(new(area.MidX, area.MidY), 560, [night.WithAlpha(64), night.WithAlpha(168)], [0.4f, 1], SKShaderTileMode.Clamp);
        using var vignette = new SKPaint { Shader = corners };
        canvas.DrawRect(area, vignette);
    });

    /// <param name="round">How far the loop has come, 0 to 1. Each lantern lights up, rises and goes out once in it.</param>
    static SKBitmap Paint(SKImage beach, float round)
    {
        var frame = new SKBitmap(Width, Height, isOpaque: true);
        using var canvas = new SKCanvas(frame);
        canvas.DrawImage(beach, 0, 0, Sampling.Exact);
        var random = new Random(7);
        for (var lantern = 0; lantern < Lanterns; lantern++)
        {
            var (age, size) = ((round + random.NextSingle()) % 1, 4 + 7 * random.NextSingle());
            var x = (lantern + random.NextSingle()) * Width / Lanterns + size * MathF.Sin((age + random.NextSingle()) * MathF.Tau);
            var y = Height * (0.3f + 0.7f * random.NextSingle()) - age * size * 16;
            var light = Math.Min(1, 4 * Math.Min(age, 1 - age));
            Blot(flame.WithAlpha((byte)(130 * light)), size * 2, size * 1.4f);
            Blot(flame.WithAlpha((byte)(240 * light)), size, 1.2f);
            Blot(paper.WithAlpha((byte)(255 * light)), size * 0.55f, size * 0.25f);

            void Blot(SKColor color, float radius, float softness)
            {
                using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
                using var paint = new SKPaint { Color = color, MaskFilter = blur, IsAntialias = true };
                canvas.DrawRoundRect(x - radius, y - radius * 1.25f, radius * 2, radius * 2.5f, radius * 0.75f, radius * 0.75f, paint);
            }
        }
        return frame;
    }
}
