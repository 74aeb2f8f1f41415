namespace Velmorin.Client.Features;

/// <summary>A pearl, with a trail that swings round behind it.</summary>
public sealed class PachinkoBall : Node, IDisposable
{
    const float Diameter = 60;

    /// <summary>How quickly the trail follows a bend, per second.</summary>
    const float RotationSmoothing = 14;

    static readonly ShapeStyle streak = new(Form.Ellipse, new Fill(Colors.White.WithAlpha(0), Colors.White.WithAlpha(220), Angle: 90));

    readonly Node trail = new();
    Tween? fading;

    public PachinkoBall()
    {
        this.AtCenter(0, 0, Diameter, Diameter);
        Alpha = 0;
        trail.Add(new Shape(streak).AtCenter(-58, 0, 160, 48));
        Add(trail, new Picture("pachinko-ball").Fill());
    }

    public Tween Toggle(bool on)
    {
        fading?.Stop();
        return fading = this.Play(this.FadeTo(on ? 1 : 0, Motion.Change.Seconds));
    }

    /// <param name="seconds">Since the last turn; without them it turns at once.</param>
    public void RotateTowards(Vector2 lookAhead, float? seconds = null)
    {
        var direction = lookAhead - Position;
        if (direction.LengthSquared() <= 0.0001f) return;
        var turn = MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)) - trail.Rotation, 360);
        trail.Rotation += turn * (seconds is { } step ? 1 - MathF.Exp(-RotationSmoothing * step) : 1);
    }

    public void Dispose()
    {
        fading?.Stop();
        Alpha = 0;
    }
}
