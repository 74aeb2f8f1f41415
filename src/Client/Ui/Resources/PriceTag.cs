namespace Velmorin.Client.Ui;

/// <summary>What the player has of what something costs: "6/10", the 6 in red while it isn't enough, then all in green.</summary>
public sealed class PriceTag : Row
{
    readonly Picture icon = new() { Width = 44, Height = 44 };
    readonly Label amount = new(new(Texts.Black, 30, 38) { Color = Colors.Ink });

    public PriceTag() : base(10)
    {
        (Height, Padding) = (76, new(22, 0));
        this.On(Shapes.Card);
        Add(icon);
        Add(amount);
    }

    public void Init(ulong owned, ulong price, string iconAddress)
    {
        icon.Address = iconAddress;
        var (has, costs) = (GoldCalculator.GetResourceValueForUI(owned), GoldCalculator.GetResourceValueForUI(price));
        amount.Text = owned >= price ? $"{has}/{costs}".Colored(Colors.PositiveOnCream) : $"{has.Colored(Colors.MissingOnCream)}/{costs}";
    }
}
