namespace Velmorin.Client.Features;

/// <summary>The button itself, in the light.</summary>
public sealed class BigRedButton : Node
{
    const float Squashed = 0.8f;

    readonly Picture cap = new("big-red-button_cap");

    public BigRedButton(float width = 640)
    {
        (Width, Height) = (width, width * 620 / 640);
        Add(ChanceEventWindow.Spotlight(width * 1.5f).AtCenter(), new Picture("big-red-button_base").Fill(), cap.Fill());
        // Where it sits in its ring.
        cap.Pivot = new(0.5f, 0.57f);
    }

    public void Press() => this.Play(new TweenSequence()
        .Chain(cap.ScaleTo(new Vector2(1, Squashed), Motion.Press.Seconds))
        .Pause(Motion.Change.Seconds)
        .Chain(cap.ScaleTo(1, Motion.CountUp.Seconds, Ease.OutElastic)));
}
