namespace Velmorin.Client.Ui;

/// <summary>One resource against its limit: its icon over a bar.</summary>
public sealed class ResourceProgressBar : Column
{
    readonly Picture icon = new() { Width = 208, Height = 208 };
    readonly UISlider bar = new(Colors.Stamina, height: 38, track: Colors.Sand);

    public ResourceProgressBar() : base(26) => Add(icon.Centered(), bar);

    /// <summary>What has grown slides to its new length, unless instant.</summary>
    public void Set(ulong value, ulong maxValue, bool instant)
    {
        if (instant)
        {
            bar.Init(value, maxValue, value.OutOf(maxValue));
            return;
        }
        bar.SlideTo(value, maxValue, value.OutOf(maxValue), Motion.CountUp);
        icon.Pop();
    }

    public void LoadIcon(string? iconAddress) => icon.ShowPicture(iconAddress);
}
