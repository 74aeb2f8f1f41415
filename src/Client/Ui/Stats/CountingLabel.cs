namespace Velmorin.Client.Ui;

/// <summary>A whole number with all its digits, which counts to its next value.</summary>
public sealed class CountingLabel : Label
{
    /// <summary>More digits fit nowhere, and nobody reads them.</summary>
    const ulong ShortFrom = 100_000_000;

    object? shownOwner;
    ulong shown;
    Tween? counting;

    public CountingLabel(TextStyle style) : base(style) => Fit = TextFit.Shrink;

    /// <summary>Counts while the number is the same owner's; somebody else's stands there at once. True when it counts.</summary>
    public bool Show(ulong value, object owner, string prefix = "")
    {
        if (owner == shownOwner && value == shown) return false;
        var counts = owner == shownOwner && ActiveInTree;
        counting?.Stop();
        if (counts) counting = this.Play(this.CountTo(shown, value, amount => prefix + Write(amount)));
        else Text = prefix + Write(value);
        (shownOwner, shown) = (owner, value);
        return counts;
    }

    static string Write(ulong value) => value < ShortFrom ? value.Digits() : GoldCalculator.GetResourceValueForUI(value, "0.###");
}
