namespace Velmorin.Client.Ui;

/// <summary>What the player has of what something costs: "6/10", the 6 in red while it isn't enough.</summary>
public sealed class PriceTag : Row
{
    static readonly ShapeStyle paper = new(16, Colors.Hex(0xFFFDF8));

    readonly Picture icon = new() { Width = 40, Height = 40 };
    readonly Label amount = new(new(Texts.Black, 30, 38) { Color = Colors.Ink });

    public PriceTag() : base(10)
    {
        (Height, Padding) = (60, new(20, 0));
        this.On(paper);
        Add(icon);
        Add(amount);
    }

    public void Init(ulong owned, ulong price, string iconAddress)
    {
        icon.Address = iconAddress;
        var (has, costs) = (GoldCalculator.GetResourceValueForUI(owned), GoldCalculator.GetResourceValueForUI(price));
        amount.Text = owned >= price ? $"{has}/{costs}" : $"{has.Colored(Colors.MissingOnCream)}/{costs}";
    }
}
