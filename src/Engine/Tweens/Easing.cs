namespace Velmorin.Engine;

/// <summary>The curves behind <see cref="Ease"/>: all run from 0 at 0 to 1 at 1.</summary>
public static class Easing
{
    const double Overshoot = 1.70158;
    // The overshoot that gives the in-out curve the same height as the single ones.
    const double WideOvershoot = Overshoot * 1.525;

    /// <summary>The share of the way that is done after the share <paramref name="t"/> of the time.</summary>
    public static float At(Ease ease, double t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        return (float)(ease switch
        {
            Ease.Linear or Ease.Custom => t,
            Ease.InSine => 1 - Math.Cos(t * Math.PI / 2),
            Ease.OutSine => Math.Sin(t * Math.PI / 2),
            Ease.InOutSine => (1 - Math.Cos(t * Math.PI)) / 2,
            Ease.InQuad => Power(t, 2),
            Ease.Default or Ease.OutQuad => 1 - Power(1 - t, 2),
            Ease.InOutQuad => InOutPower(t, 2),
            Ease.InCubic => Power(t, 3),
            Ease.OutCubic => 1 - Power(1 - t, 3),
            Ease.InOutCubic => InOutPower(t, 3),
            Ease.InQuart => Power(t, 4),
            Ease.OutQuart => 1 - Power(1 - t, 4),
            Ease.InOutQuart => InOutPower(t, 4),
            Ease.InQuint => Power(t, 5),
            Ease.OutQuint => 1 - Power(1 - t, 5),
            Ease.InOutQuint => InOutPower(t, 5),
            Ease.InExpo => InExpo(t),
            Ease.OutExpo => 1 - InExpo(1 - t),
            Ease.InOutExpo => t < 0.5 ? InExpo(2 * t) / 2 : 1 - InExpo(2 - 2 * t) / 2,
            Ease.InCirc => InCirc(t),
            Ease.OutCirc => 1 - InCirc(1 - t),
            Ease.InOutCirc => t < 0.5 ? InCirc(2 * t) / 2 : 1 - InCirc(2 - 2 * t) / 2,
            Ease.InElastic => InElastic(t, 0.3),
            Ease.OutElastic => 1 - InElastic(1 - t, 0.3),
            Ease.InOutElastic => t < 0.5 ? InElastic(2 * t, 0.45) / 2 : 1 - InElastic(2 - 2 * t, 0.45) / 2,
            Ease.InBack => InBack(t, Overshoot),
            Ease.OutBack => 1 - InBack(1 - t, Overshoot),
            Ease.InOutBack => t < 0.5 ? InBack(2 * t, WideOvershoot) / 2 : 1 - InBack(2 - 2 * t, WideOvershoot) / 2,
            Ease.InBounce => 1 - OutBounce(1 - t),
            Ease.OutBounce => OutBounce(t),
            Ease.InOutBounce => t < 0.5 ? (1 - OutBounce(1 - 2 * t)) / 2 : (1 + OutBounce(2 * t - 1)) / 2,
            _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, "unknown ease"),
        });
    }

    static double Power(double t, int power)
    {
        var result = t;
        for (var i = 1; i < power; i++) result *= t;
        return result;
    }

    static double InOutPower(double t, int power) =>
        t < 0.5 ? Power(2 * t, power) / 2 : 1 - Power(2 - 2 * t, power) / 2;

    static double InExpo(double t) => t <= 0 ? 0 : Math.Pow(2, 10 * t - 10);

    static double InCirc(double t) => 1 - Math.Sqrt(1 - t * t);

    static double InBack(double t, double overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    static double InElastic(double t, double period) =>
        t <= 0 ? 0 : t >= 1 ? 1 : -Math.Pow(2, 10 * t - 10) * Math.Sin((t - 1 - period / 4) * 2 * Math.PI / period);

    static double OutBounce(double t)
    {
        const double height = 7.5625, width = 2.75;
        if (t < 1 / width) return height * t * t;
        var (middle, floor) = t < 2 / width ? (1.5, 0.75) : t < 2.5 / width ? (2.25, 0.9375) : (2.625, 0.984375);
        t -= middle / width;
        return height * t * t + floor;
    }
}
