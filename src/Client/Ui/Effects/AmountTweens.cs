namespace Velmorin.Client.Ui;

/// <summary>What happens to an amount when it changes.</summary>
public static class AmountTweens
{
    /// <summary>Counts through the numbers between; each is written in the short form unless told otherwise.</summary>
    public static ValueTween CountTo(this Label label, ulong from, ulong to, Func<ulong, string>? format = null)
    {
        format ??= static amount => GoldCalculator.GetResourceValueForUI(amount);
        return Tween.Between(0, 1, share => label.Text = format(Between(from, to, share)), Motion.CountUp.Seconds, Motion.CountUp.Ease).For(label);
    }

    /// <summary>Swells for a moment, so that the eye finds it.</summary>
    public static Tween Pop(this Node node, float size = 1.15f) => node.Play(new TweenSequence()
        .Chain(node.ScaleTo(size, Motion.CountUp.Seconds / 4, Ease.OutQuad))
        .Chain(node.ScaleTo(1, Motion.CountUp.Seconds / 2, Ease.OutBack)));

    static ulong Between(ulong from, ulong to, float share) => share >= 1 ? to
        : to >= from ? from + (ulong)((to - from) * (double)share)
        : from - (ulong)((from - to) * (double)share);
}
