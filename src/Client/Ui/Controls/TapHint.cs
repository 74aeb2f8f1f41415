namespace Velmorin.Client.Ui;

/// <summary>"Tap to go on", for a player who doesn't know that yet. It pulses and takes no taps itself.</summary>
public sealed class TapHint : Row
{
    static readonly ShapeStyle pill = new(Form.Pill, Shapes.Second.Fill) { Outline = new(Colors.White, 3), Edge = new(Colors.DeepSea, 4) };

    Tween? pulse;

    public TapHint() : base(10)
    {
        (Height, Padding) = (52, new(20, 0, 26, 0));
        Add(new Picture("hand-tap-fill") { Tint = Colors.LightGold }.Sized(30, 30));
        Add(new Label(Texts.Timer, "#tutorial_tap_to_continue"));
        this.On(pill);
    }

    protected override void OnEnabled() =>
        pulse = this.Play(Tween.Between(1, 0.7f, alpha => Alpha = alpha, 0.8, Ease.InOutSine).Repeat(backAndForth: true));

    protected override void OnDisabled() => pulse?.Stop();
}
