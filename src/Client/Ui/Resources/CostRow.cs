namespace Velmorin.Client.Ui;

/// <summary>The foot of a page: what the next step costs, and the button that takes it.</summary>
public sealed class CostRow : Row
{
    readonly PriceTag cost = new();
    readonly GameUi ui;

    public CostRow(GameUi ui, UIButton button) : base(30)
    {
        this.ui = ui;
        Add(cost, button.Growing());
    }

    /// <summary>Without a price the button stands alone.</summary>
    public void Show(PriceConfig? price)
    {
        cost.Active = price is not null;
        if (price is not null) cost.ShowCost(ui, price.ResourceType, price.Price);
    }
}
