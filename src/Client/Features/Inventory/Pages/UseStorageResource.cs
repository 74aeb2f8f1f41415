namespace Velmorin.Client.Features;

/// <summary>How many of an item to use, and what comes of it.</summary>
public sealed class UseStorageResource(GameUi ui, FlyText flyText) : StorageBasePage(ui, StorageItemElement.Form.Upright)
{
    /// <summary>In the place of what an item gives: its effect is no list of rewards.</summary>
    const string Logic = "logic";

    const double HireInterval = 0.5;

    readonly AmountPicker amount = new();
    readonly UIButton useItemButton = Buttons.Main("#label_use").AnswersEnter();
    ResourceConfigData item = null!;

    /// <summary>The shelves are out of date.</summary>
    public event Action? Used;

    /// <summary>So many of the item are for somebody whom the player has yet to choose.</summary>
    public event Action<ResourceConfigData, ulong>? NeedsReceiver;

    public override Node MainButton => useItemButton;

    Player Player => Ui.Player;

    ulong Step => item.exchange_resource_id.Contains(Logic) ? 1 : item.exchange_resource_price;

    bool IsGacha => item.storageType == ResourceConfigData.GachaStorageType;

    bool IsHireCard => item.id.Contains(ResourcesUtils.BasicHireCard, StringComparison.Ordinal);

    /// <summary>The rules take only so many draws at once.</summary>
    bool DrawsEachTime => IsGacha || IsHireCard || item.TurnsInto("randomfellow") || item.TurnsInto("family");

    bool IsForSomebodyChosen =>
        !IsGacha && !item.TurnsInto("randomfellow") && !item.TurnsInto("randomfamily") && (item.TurnsInto("fellow_power") || item.TurnsInto("family"));

    public static bool CanUse(ResourceConfigData item) => item.storageType is ResourceConfigData.GiveStorageType or ResourceConfigData.GachaStorageType
        || (item.storageType == ResourceConfigData.CombineStorageType && item.exchange_resource_id.Contains(Logic));

    public void InitUseItem(ResourceConfigData shown)
    {
        item = shown;
        var owned = Player.Count(item.id);
        var uses = Step == 0 ? 0 : owned / Step;
        var max = Step * (DrawsEachTime ? Math.Min(uses, GachaCommandProcessor.MostDraws) : uses);
        amount.Init(max, start: 1, Step, outOf: owned);
        useItemButton.LooksReady = max > 0;
        Block.Init(item, amount.Value);
    }

    protected override Node Layout() => Page(Block, amount, useItemButton);

    protected override void OnCreated()
    {
        amount.Changed += Block.ShowCount;
        useItemButton.SetOnClickAction(UseItems);
    }

    void UseItems()
    {
        if (amount.Value == 0) HidePage();
        if (amount.Value == 0 || amount.Value < Step) return;
        var count = amount.Value / Step * Step;
        if (IsForSomebodyChosen)
        {
            NeedsReceiver?.Invoke(item, count);
            return;
        }
        Use(new UseResourceCommand { ResourceId = item.id, CountUse = count, Params1 = 1 }, count);
        Used?.Invoke();
    }

    /// <summary>Whatever chance decides is worked out before the command moves the seed on.</summary>
    void Use(UseResourceCommand command, ulong count)
    {
        if (IsGacha) OpenGacha(item.exchange_resource_id[0], (int)count);
        else if (IsHireCard) Hire(command);
        else if (item.id is ResourcesUtils.BasicEarningCard or ResourcesUtils.EarningCard) Earn(command);
        else if (item.TurnsInto("randomfellow")) StrengthenSomebody(command);
        else if (item.TurnsInto(Logic)) Player.Execute(command);
        else if (!item.TurnsInto("randomfamily")) Ui.Claim(command, item.Exchange(count));
    }

    void OpenGacha(string gachaId, int count) => Ui.Claim(new GachaCommand { Id = gachaId, Count = count },
        GachaCommandProcessor.GetGachaRewards(Player.Profile, Player.Table<GachaConfigProvider>().gachas[gachaId], count));

    void StrengthenSomebody(UseResourceCommand command)
    {
        var buffs = ResourcesCommandProcessor.DrawFellowBuffs(Player.Profile, item, command.CountUse, Player.Rules);
        if (buffs.Count > 0) Ui.Claim(command, buffs);
        else Ui.Show(new InfoWindow.ShowData(Ui.Localization.GetTranslation("#have_no_fellow_core_type")));
    }

    void Earn(UseResourceCommand command)
    {
        var gold = VillageUseItemsHelper.UseEarningCardResult(Player.Profile, item, command.CountUse);
        if (!Player.Execute(command)) return;
        flyText.Show("+" + gold.Short(), "i_resource_gold", color: ColorPreset.GreenLight);
        flyText.PlaySound("coin");
    }

    void Hire(UseResourceCommand command)
    {
        var perCard = item.exchange_resource_count_recieve.FirstOrDefault();
        var hired = VillageUseItemsHelper.UseHireCardResult(Player.Profile, command.CountUse);
        if (!Player.Execute(command)) return;
        Life.Start(async () =>
        {
            foreach (var (building, cards) in hired)
            {
                var name = Ui.Localization.GetTranslation(VillageBuildingConfigData.GetLocalizationNameKey(building.ToString()));
                flyText.Show($"{name} +{(cards * perCard).Short()}", "i_charcount", color: ColorPreset.GreenLight);
                await Life.Delay(HireInterval);
            }
        });
    }
}
