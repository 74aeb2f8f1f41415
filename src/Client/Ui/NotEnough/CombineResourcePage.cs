namespace Velmorin.Client.Ui;

/// <summary>Parts that together make what is missing, and how many to make.</summary>
public sealed class CombineResourcePage(GameUi ui) : ExchangePage(ui)
{
    /// <summary>Of these no more are combined than are needed.</summary>
    const string ExCombineItem = "limit_break_crystal";

    readonly CombineShowcase parts = new(ui);
    readonly Label name = new Label(Texts.Heading).Shrinking();
    readonly Label owned = new(Texts.Strong(26, Colors.Teal));
    readonly Label description = new(Texts.Body.InMiddle());
    readonly AmountPicker amount = new(hasMinAndMax: false) { Gap = 4 };
    readonly UIButton combineButton = Buttons.Main("#label_combine", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout() => new Column(18)
    {
        parts,
        new Column { new Row(20) { name, owned }.Centered(), description },
        amount,
        combineButton.Centered(),
    };

    protected override void OnCreated() => combineButton.SetOnClickAction(CombineItems);

    protected override void Refresh()
    {
        var product = new RewardBase(RewardType.Resource, Shortage.ResourceId, 0);
        parts.Init(Item, product);
        (name.Text, description.Text) = Ui.WordsOf(product);
        owned.Text = Ui.OwnedText(Shortage.ResourceId);
        var most = Owned / Item.exchange_resource_price;
        if (Item.id.Contains(ExCombineItem, StringComparison.Ordinal)) most = Math.Min(most, Shortage.NeedCount);
        amount.Init(most, start: most);
    }

    void CombineItems()
    {
        if (Use(amount.Value * Item.exchange_resource_price)) parts.Merge();
        Close();
    }
}
