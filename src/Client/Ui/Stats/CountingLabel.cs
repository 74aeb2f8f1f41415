namespace Velmorin.Client.Ui;

/// <summary>A number that counts up when it grows, and jumps when it falls.</summary>
/// <param name="format">By default all its digits, as long as they are few enough to be read.</param>
public sealed class CountingLabel(TextStyle style, Func<ulong, string>? format = null) : Label(style)
{
    const ulong ShortFrom = 100_000_000;

    object? shownOwner;
    string shownPrefix = "";
    Tween? counting;

    /// <summary>Where it is counting to.</summary>
    public ulong Value { get; private set; }

    public void Set(ulong value)
    {
        counting?.Stop();
        (Value, Text, Fit) = (value, Write(value), TextFit.Shrink);
    }

    /// <returns>By how much it grows.</returns>
    public ulong CountTo(ulong value)
    {
        var before = Value;
        if (value == before) return 0;
        Set(value);
        if (value < before) return 0;
        counting = this.Play(this.CountTo(before, value, Write));
        return value - before;
    }

    /// <summary>Counts while the number is the same owner's; somebody else's stands there at once. True when it counts.</summary>
    public bool Show(ulong value, object owner, string prefix = "")
    {
        if (owner == shownOwner) return CountTo(value) > 0;
        (shownOwner, shownPrefix) = (owner, prefix);
        Set(value);
        return false;
    }

    string Write(ulong value) =>
        shownPrefix + (format?.Invoke(value) ?? (value < ShortFrom ? value.Digits() : GoldCalculator.GetResourceValueForUI(value, "0.###")));
}
