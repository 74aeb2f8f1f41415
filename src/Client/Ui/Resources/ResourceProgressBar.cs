namespace Velmorin.Client.Ui;

/// <summary>One resource against its limit: its icon before a bar.</summary>
public sealed class ResourceProgressBar : Row
{
    static readonly Motion filling = new(0.2f, Ease.Default);

    readonly Picture icon = new() { Width = 56, Height = 56 };
    readonly UISlider bar = new(Colors.Stamina);

    public ResourceProgressBar() : base(10) => Add(icon, bar.Growing());

    public void Set(ulong value, ulong maxValue, bool instant)
    {
        if (instant) bar.Init(value, maxValue, value.OutOf(maxValue));
        else bar.SlideTo(value, maxValue, value.OutOf(maxValue), filling);
    }

    public void LoadIcon(string? iconAddress) => icon.ShowPicture(iconAddress);
}
