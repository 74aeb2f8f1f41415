namespace Velmorin.Client.Features;

/// <summary>A number that counts up when it grows, and jumps when it falls.</summary>
public sealed class CountingLabel(TextStyle style, Func<ulong, string> format) : Label(style)
{
    Tween? counting;

    /// <summary>Where it is counting to.</summary>
    public ulong Value { get; private set; }

    public void Set(ulong value)
    {
        counting?.Stop();
        (Value, Text, Fit) = (value, format(value), TextFit.Shrink);
    }

    /// <returns>By how much it grows.</returns>
    public ulong CountTo(ulong value)
    {
        var before = Value;
        if (value == before) return 0;
        Set(value);
        if (value < before) return 0;
        counting = this.Play(this.CountTo(before, value, format));
        return value - before;
    }
}
