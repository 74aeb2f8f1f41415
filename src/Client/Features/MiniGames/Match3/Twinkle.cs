namespace Velmorin.Client.Features;

/// <summary>A spark that comes and goes for as long as it is there.</summary>
public sealed class Twinkle : Picture
{
    readonly double seconds;

    public Twinkle(float size, double seconds) : base(PuzzleEffects.Spark) => (Width, Height, this.seconds) = (size, size, seconds);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Alpha = 1;
        WhileActive.OnEnd(this.Play(this.FadeTo(0.15f, seconds, Ease.InOutSine).Repeat(backAndForth: true)).Stop);
    }
}
