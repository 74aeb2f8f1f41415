using SkiaSharp;
using Velmorin.Engine;

namespace Velmorin.ContentTool;

/// <summary>The two clips of the recruit event, made of its gate's curtains. They are clear wherever no curtain is.</summary>
static class CurtainClips
{
    /// <summary>How much of its half a curtain covers: at rest, and thrown open.</summary>
    const float Resting = 0.42f, Open = 0.1f;

    /// <summary>The gate's opening in its drawing.</summary>
    static readonly SKRect stage = SKRect.Create(250, 200, 600, 656);

    public static void Run(ContentFolder content)
    {
        var drawing = File.ReadAllText(Directory.GetFiles(content.PathOf("drawings"), "recruit-gate.svg", SearchOption.AllDirectories).Single());
        using var left = Drawing.Render(drawing, layer: "curtain-left");
        using var right = Drawing.Render(drawing, layer: "curtain-right");
        Film("idle_recruit_gacha", rate: 10, seconds: 3, time => (Resting, 7 * MathF.Sin(time / 3 * MathF.Tau)));
        Film("active_recruit_gacha", rate: 25, seconds: 2.6f, Draw);

        void Film(string name, int rate, float seconds, Func<float, (float Cover, float Swing)> pose) => ClipCommand.Write(content, name, rate,
            [.. Enumerable.Range(0, (int)MathF.Round(seconds * rate)).Select(frame => Paint(left, right, pose((float)frame / rate)))]);
    }

    /// <summary>They shut, shiver more and more, and fly open. Their hems come late.</summary>
    static (float Cover, float Swing) Draw(float time)
    {
        const float Shut = 0.45f, Opens = 1.4f, Flight = 0.45f;
        if (time < Shut) return (float.Lerp(Resting, 1, MathF.Pow(time / Shut, 2)), -30 * MathF.Sin(time / Shut * MathF.PI));
        if (time < Opens) return (1.03f, 14 * (time - Shut) / (Opens - Shut) * MathF.Sin((time - Shut) * 6 * MathF.Tau));
        var since = time - Opens;
        return (float.Lerp(Open, 1, MathF.Pow(1 - Math.Min(1, since / Flight), 3)), 90 * MathF.Exp(-3 * since) * MathF.Sin(since * 1.4f * MathF.Tau));
    }

    /// <param name="pose">The swing is how far the hems reach further inwards than the tops.</param>
    static SKBitmap Paint(SKImage left, SKImage right, (float Cover, float Swing) pose)
    {
        var frame = new SKBitmap((int)stage.Width, (int)stage.Height);
        using var canvas = new SKCanvas(frame);
        canvas.Clear();
        foreach (var (curtain, edge) in new[] { (left, stage.Left), (right, stage.Right) })
        {
            // Strip by strip, each squeezed towards the side: so the cloth bends, and stays fixed at the pillar.
            for (var y = 0; y < stage.Height; y++)
            {
                var cover = Math.Max(0.02f, pose.Cover + pose.Swing * MathF.Pow(y / stage.Height, 2) / stage.Width * 2);
                var strip = SKRect.Create(0, stage.Top + y, curtain.Width, 1);
                canvas.DrawImage(curtain, strip, SKRect.Create(edge - stage.Left - edge * cover, y, curtain.Width * cover, 1), Sampling.Linear);
            }
        }
        return frame;
    }
}
