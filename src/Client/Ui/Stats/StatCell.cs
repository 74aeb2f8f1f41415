namespace Velmorin.Client.Ui;

/// <summary>One number of a <see cref="StatStrip"/>, with its picture and its name.</summary>
public sealed class StatCell : Row
{
    readonly Picture icon;
    readonly CountingLabel amount;
    [Unnamed] readonly Label caption;

    public StatCell(string icon, string name, Func<ulong, string>? format = null) : base(10)
    {
        this.icon = new Picture(icon).Sized(48, 48);
        amount = new(Texts.Strong(30, Colors.White) with { LineHeight = 34 }, format) { Fit = TextFit.Shrink };
        caption = new Label(Texts.Strong(20, Colors.LightGold) with { LineHeight = 22 }, name).Shrinking();
        Add(this.icon, new Column { amount, caption }.Growing());
    }

    public string Caption
    {
        set => caption.Text = value;
    }

    public string Icon
    {
        set => icon.Address = value;
    }

    public string Value
    {
        get => amount.Text;
        set => amount.Text = value;
    }

    /// <inheritdoc cref="CountingLabel.Show"/>
    public void Show(ulong value, object owner, string prefix = "")
    {
        if (amount.Show(value, owner, prefix)) icon.Pop();
    }
}
