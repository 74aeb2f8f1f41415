namespace Velmorin.Client.Features;

/// <summary>A ship's wheel in the middle of its parent.</summary>
public sealed class SteeringWheelTween : Picture
{
    const float Seconds = 0.65f, Degrees = -28, Damping = 5, Swings = 2.7f;

    Tween? wiggle;

    public SteeringWheelTween(float size) : base("ships-wheel") => this.AtCenter(0, 0, size, size);

    public void PlaySteeringWiggle()
    {
        wiggle?.Stop();
        wiggle = this.Play(Tween.Between(0, 1, t => Rotation = Degrees * MathF.Exp(-Damping * t) * MathF.Sin(Swings * MathF.PI * t), Seconds)
            .OnComplete(() => Rotation = 0));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        wiggle?.Stop();
        Rotation = 0;
    }
}
