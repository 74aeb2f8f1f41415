namespace Velmorin.Client.Ui;

/// <summary>A whole number with all its digits, which counts to its next value.</summary>
public sealed class CountingLabel : Label
{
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
        if (counts) counting = this.Play(this.CountTo(shown, value, amount => prefix + amount.Digits()));
        else Text = prefix + value.Digits();
        (shownOwner, shown) = (owner, value);
        return counts;
    }
}
