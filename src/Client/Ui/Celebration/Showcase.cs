namespace Velmorin.Client.Ui;

/// <summary>A lit box in a panel that puts one thing on show: <c>new Showcase(Tone.Violet) { picture }.Sized(400, 300)</c>.</summary>
public class Showcase : Stack
{
    /// <param name="light">How far the light reaches across.</param>
    /// <param name="lightAt">Where it shines from, as shares of the width and height from the upper left corner; by default the middle.</param>
    public Showcase(Tone? tone = null, float light = 640, Vector2? lightAt = null, float radius = 24)
    {
        tone ??= Tone.Sea;
        ChildAlign = Align.Center;
        var lamp = new Node { new Glow(light * 0.9f, tone.Light.WithAlpha(150)), new TurningRays(light, opacity: 0.34f) }.AtCenter();
        if (lightAt is { } at) lamp.AnchorMin = lamp.AnchorMax = new(at.X, 1 - at.Y);
        this.On(new ShapeStyle(radius, tone.Showcase));
        Add(new Node { lamp }.Fill().Floating().Clipped(radius));
    }
}
