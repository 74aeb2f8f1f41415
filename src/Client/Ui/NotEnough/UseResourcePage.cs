namespace Velmorin.Client.Ui;

/// <summary>An item that turns into what is missing, one for one, and how many of it to use.</summary>
public sealed class UseResourcePage(GameUi ui, FlyText flyText) : ExchangePage(ui)
{
    readonly ItemShowcase item = new(ui);
    readonly AmountPicker amount = new();
    readonly UIButton useItemButton = Buttons.Main("#label_use", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout() => new Column(32) { item, amount, useItemButton.Centered() };

    protected override void OnCreated()
    {
        amount.Changed += _ => item.Hop();
        useItemButton.SetOnClickAction(UseItems);
    }

    protected override void Refresh()
    {
        item.Init(Item.id);
        var enough = NotEnoughWindow.IsCustomUseResource(Item)
            ? VillageUseItemsHelper.EarningCardsFor(Ui.Player.Profile, Item, Shortage.NeedCount)
            : Shortage.NeedCount;
        amount.Init(Owned, start: enough, outOf: Owned);
    }

    void UseItems()
    {
        var count = amount.Value;
        if (count > 0 && Item.Use is FellowGift)
        {
            var elixir = Item.id;
            Ui.Go(new Doors.FellowForElixir(fellow => Ui.Player.Execute(new UseResourceCommand { ResourceId = elixir, CountUse = count, StringParams1 = fellow })));
            return;
        }
        if (count > 0) UseAndTell(count);
        Close();
    }

    void UseAndTell(ulong count)
    {
        switch (Item.Use)
        {
            case HireCard card:
                Hire(card, count);
                break;
            case EarningCard card:
                Ui.Earn(flyText, card, count, use: () => Use(count));
                break;
            case ChoiceBox:
                Choose((int)Math.Min(count, int.MaxValue));
                break;
            default:
                Use(count);
                break;
        }
    }

    void Hire(HireCard card, ulong count)
    {
        var lines = Ui.HiresOf(card, count).ConvertAll(hired => $"\n{hired.Building}: +{hired.Employees.Digits()}");
        if (Use(count)) Ui.Inform(Ui.Localization.GetTranslation("#label_you_received") + string.Concat(lines));
    }

    void Choose(int count)
    {
        var command = new UseSelectCommand { ResourceId = Item.id, ExchangeResources = { [Shortage.ResourceId] = count } };
        Ui.Claim(command, Item.ExchangeChosen(command.ExchangeResources));
    }
}
