namespace Velmorin.Client.Ui;

/// <summary>The item that refreshes the embassy's ambassadors: for one slot, for all, or as many as the player says.</summary>
public sealed class UseResourceSpyPage(GameUi ui) : ExchangePage(ui)
{
    readonly ItemShowcase item = new(ui);
    readonly UIButton useAllRestoreButton = Buttons.Main(size: ButtonSize.Large);
    readonly UIButton useAllRestoreAllSlotsButton = Buttons.Second(size: ButtonSize.Large);
    readonly UIButton openUseResourceSlider = Buttons.Round("dots-three-bold", size: 64);
    readonly UIButton closeUseResourceContainer = Buttons.Round("x-bold", size: 64);
    readonly AmountPicker amount = new();
    readonly UIButton useItemButton = Buttons.Main("#label_use", ButtonSize.Wide);
    [Unnamed] readonly Row restoreButtons = new(24);
    [Unnamed] readonly Column oneSlot = new(10);
    [Unnamed] readonly Column useResourceContainer = new(32);
    ulong price;
    ulong priceAllSlots;

    protected override Node Layout()
    {
        restoreButtons.Add(new Column(10) { Title("#label_restore_all"), useAllRestoreAllSlotsButton }.Growing(), oneSlot.Growing());
        oneSlot.Add(Title("#label_restore_one"), useAllRestoreButton);
        useResourceContainer.Add(amount, useItemButton.Centered());
        item.Add(openUseResourceSlider.AtTopRight(16, 16).Floating(), closeUseResourceContainer.AtTopRight(16, 16).Floating());
        return new Column(32) { item, restoreButtons, useResourceContainer };

        static Label Title(string text) => new(Texts.RowTitle.InMiddle(), text);
    }

    protected override void OnCreated()
    {
        useAllRestoreButton.SetOnClickAction(() => Restore(price));
        useAllRestoreAllSlotsButton.SetOnClickAction(() => Restore(priceAllSlots, allSlots: true));
        useItemButton.SetOnClickAction(() => Restore(amount.Value));
        openUseResourceSlider.SetOnClickAction(() => ShowAmount(true));
        closeUseResourceContainer.SetOnClickAction(() => ShowAmount(false));
        amount.Changed += _ => item.Hop();
    }

    protected override void Refresh()
    {
        item.Init(Item.id);
        price = Math.Min(Shortage.NeedCount, Owned);
        priceAllSlots = Math.Min(ulong.TryParse(Shortage.CountResource, CultureInfo.InvariantCulture, out var all) ? all : 0, Owned);
        // The slot that was asked for may have all that it needs, and others not.
        oneSlot.Active = price > 0;
        useAllRestoreButton.InitCenteredCountAndPrice(Owned, price, Item.icon);
        useAllRestoreAllSlotsButton.InitCenteredCountAndPrice(Owned, priceAllSlots, Item.icon);
        amount.Init(price, outOf: price);
        ShowAmount(false);
    }

    void ShowAmount(bool on)
    {
        useResourceContainer.Active = closeUseResourceContainer.Active = on;
        restoreButtons.Active = !on;
        openUseResourceSlider.Active = !on && oneSlot.Active;
    }

    void Restore(ulong count, bool allSlots = false)
    {
        if (Use(count, allSlots)) this.PlaySound(Sounds.Reward(FellowRarity.R));
        Close();
    }
}
