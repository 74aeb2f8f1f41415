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
        var enough = NotEnoughWindow.IsCustomUseResource(Item.id)
            ? VillageUseItemsHelper.EarningCardsFor(Ui.Player.Profile, Item, Shortage.NeedCount)
            : Shortage.NeedCount;
        amount.Init(Owned, start: enough, outOf: Owned);
    }

    void UseItems()
    {
        var count = amount.Value;
        if (count > 0 && Item.id is ResourcesUtils.BasicElixir or ResourcesUtils.AdvancedElixir)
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
        if (Item.id.Contains(ResourcesUtils.BasicHireCard, StringComparison.Ordinal)) Hire(count);
        else if (NotEnoughWindow.IsCustomUseResource(Item.id)) Earn(count);
        else if (Item.HasChoice) Choose((int)Math.Min(count, int.MaxValue));
        else Use(count);
    }

    void Hire(ulong count)
    {
        var perCard = Item.exchange_resource_count_recieve.FirstOrDefault();
        var lines = VillageUseItemsHelper.UseHireCardResult(Ui.Player.Profile, count).ConvertAll(hired =>
            $"\n{Ui.Localization.GetTranslation(VillageBuildingConfigData.GetLocalizationNameKey(hired.villageBuildingType.ToString()))}: +{(hired.count * perCard).Digits()}");
        if (Use(count)) Ui.Show(new InfoWindow.ShowData(Ui.Localization.GetTranslation("#label_you_received") + string.Concat(lines)));
    }

    void Earn(ulong count)
    {
        var gold = VillageUseItemsHelper.UseEarningCardResult(Ui.Player.Profile, Item, count);
        if (Use(count)) flyText.Show("+" + gold.Short(), Ui.IconOf(ResourcesUtils.Gold), color: ColorPreset.GreenLight);
    }

    void Choose(int count)
    {
        var command = new UseSelectCommand { ResourceId = Item.id, ExchangeResources = { [Shortage.ResourceId] = count } };
        Ui.Claim(command, Item.ExchangeChosen(command.ExchangeResources));
    }
}
