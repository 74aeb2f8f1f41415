namespace Velmorin.Client.Ui;

/// <summary>Ballast, asleep wherever there is room. He breathes.</summary>
public sealed class SleepingCat : Node
{
    const double BreathSeconds = 3;

    readonly Picture cat = new("ballast-asleep");
    Tween? breathing;

    public SleepingCat()
    {
        Add(cat.Fill());
        cat.Pivot = new(0.5f, 0);
    }

    protected override void OnEnabled() => breathing = this.Play(new TweenSequence()
        .Chain(cat.ScaleTo(new Vector2(1, 1.03f), BreathSeconds / 2, Ease.InOutSine))
        .Chain(cat.ScaleTo(1, BreathSeconds / 2, Ease.InOutSine))
        .Repeat());

    protected override void OnDisabled()
    {
        breathing?.Stop();
        cat.Scale = Vector2.One;
    }
}
