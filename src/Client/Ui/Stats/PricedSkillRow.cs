namespace Velmorin.Client.Ui;

/// <summary>A skill with the price of its next level, on a button that buys it.</summary>
public class PricedSkillRow : SkillRow
{
    readonly UIButton button;

    public PricedSkillRow(Tone tone) : this(Buttons.Price(size: ButtonSize.Small with { Padding = 14, MinWidth = 170 }), tone)
    {
    }

    PricedSkillRow(UIButton button, Tone tone) : base(button, tone) => this.button = button;

    /// <param name="price">Null where no level can be bought.</param>
    public void Offer(GameUi ui, PriceConfig? price, Action<PriceConfig> buy)
    {
        button.Active = price is not null;
        if (price is null) return;
        button.ShowCost(ui, price.ResourceType, price.Price);
        button.SetBadgeState(ui.Player.Count(price.ResourceType) >= price.Price);
        button.SetOnClickAction(() => buy(price));
    }
}
