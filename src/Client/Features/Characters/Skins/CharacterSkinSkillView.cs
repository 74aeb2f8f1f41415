namespace Velmorin.Client.Features;

/// <summary>A skill of a look, with the price of its next level.</summary>
public sealed class CharacterSkinSkillView : SkillRow
{
    readonly UIButton button;

    public CharacterSkinSkillView(Tone tone) : this(Buttons.Price(size: ButtonSize.Small), tone)
    {
    }

    CharacterSkinSkillView(UIButton button, Tone tone) : base(button, tone) => this.button = button;

    /// <param name="price">Null where no level can be bought.</param>
    public void Offer(GameUi ui, PriceConfig? price, Action<PriceConfig> buy)
    {
        button.Active = price is not null;
        if (price is null) return;
        button.ShowCost(ui, price.ResourceType, price.Price);
        button.SetOnClickAction(() => buy(price));
    }
}
