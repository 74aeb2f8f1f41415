/*
 * Builds one answer as a button with its number and text, and with an icon and amount when it has
 * a price. A click only hands the number to the callback, which decides whether the answer is
 * taken. The colour of the amount follows what the player owns for as long as the button is
 * active.
 */
namespace Velmorin.Client.Features;

/// <summary>One answer to choose, with its price.</summary>
public sealed class LoveDirectPlayerMessageChoiceView : UIButton
{
    const float FullWidth = 620;

    static readonly ShapeStyle ground = Shapes.Button(Shapes.Quiet, 36, 5) with { Shadow = null };

    readonly Label priceLabel = new(Texts.Strong(30, Colors.Ink));
    readonly GameUi ui;
    readonly PriceConfig? price;

    public LoveDirectPlayerMessageChoiceView(GameUi ui, int number, string text, PriceConfig? price, Action<int> onChoiceSelected)
    {
        (this.ui, this.price) = (ui, price);
        (Name, Width, MinHeight, PressedScale) = ("Choice_" + number.Digits(), FullWidth, 72, 0.97f);
        var row = new Row(10) { new Label(Texts.RowTitle with { Color = Colors.DeepSea, LineHeight = 34 }, $"{number.Digits()}. {text}").Growing() };
        if (price is not null)
        {
            priceLabel.Text = price.Price.Digits();
            row.Add(new Picture(ui.IconOf(price.ResourceType)).Sized(44, 44), priceLabel);
        }
        Add(row.Padded(new(30, 12)).On(ground).Fill());
        SetOnClickAction(() => onChoiceSelected(number));
    }

    protected override void OnEnabled()
    {
        if (price is null) return;
        ColorPrice();
        // The subscription lasts only while the button is active, so each enabling colours the
        // price afresh and subscribes again.
        ui.Player.OnChanged(WhileActive, ColorPrice);

        // Owning exactly the price is enough: at a price of 50, 49 owned gives the warning colour
        // and 50 gives ink.
        void ColorPrice() => priceLabel.Color = ui.Player.Count(price.ResourceType) < price.Price ? Colors.MissingOnCream : Colors.Ink;
    }
}
