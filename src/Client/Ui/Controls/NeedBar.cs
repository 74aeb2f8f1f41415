namespace Velmorin.Client.Ui;

/// <summary>How far the player is with one thing that is needed: its name, the count, and a bar.</summary>
public sealed class NeedBar : Row
{
    readonly Label count = new(Texts.Strong(28, Colors.MutedInk));
    readonly UISlider bar;
    readonly Fill fill;

    /// <param name="fill"><see cref="Colors.Stamina"/> for fame; by default the colours of progress.</param>
    public NeedBar(string icon = "", string title = "", Fill? fill = null) : base(16)
    {
        (Height, this.fill) = (72, fill ?? Colors.Progress);
        bar = new UISlider(fill, 22) { Width = 0 };
        var name = new Label(Texts.RowTitle, title).Shrinking();
        Add(new Picture(icon).Sized(56, 56), new Column(6) { new Row(14) { name.Growing(), count }, bar }.Growing());
    }

    /// <summary>The colours of the bar once there is enough, if they are others.</summary>
    public Fill? MetFill { get; init; }

    /// <param name="slides">The bar grows before the eyes of the player.</param>
    public void Show(ulong has, ulong needs, bool slides = false)
    {
        (count.Text, count.Color) = (has.OutOf(needs), has >= needs ? Colors.PositiveOnCream : Colors.MutedInk);
        if (MetFill is { } met) bar.Color = has >= needs ? met : fill;
        if (slides) bar.SlideTo(has, needs, "");
        else bar.Init(has, needs, "");
    }
}
