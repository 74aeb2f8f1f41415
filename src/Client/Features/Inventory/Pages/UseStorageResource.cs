namespace Velmorin.Client.Features;

/// <summary>How many of an item to use, and what comes of it.</summary>
public sealed class UseStorageResource(GameUi ui, FlyText flyText) : StorageBasePage(ui, StorageItemElement.Form.Upright)
{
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

    ulong Step => item.Use.Price;

    /// <summary>Parts have a page of their own; a card stays one, however it is combined.</summary>
    public static bool CanUse(ResourceConfigData item) => item.storageType is ResourceConfigData.GiveStorageType or ResourceConfigData.GachaStorageType
        || (item.storageType == ResourceConfigData.CombineStorageType && item.Use is HireCard or EarningCard);

    public void InitUseItem(ResourceConfigData shown)
    {
        item = shown;
        var owned = Player.Count(item.id);
        var uses = Step == 0 ? 0 : owned / Step;
        var max = Step * Math.Min(uses, item.Use.Most);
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
        if (item.Use is CharacterGift)
        {
            NeedsReceiver?.Invoke(item, count);
            return;
        }
        Use(new UseResourceCommand { ResourceId = item.id, CountUse = count, Params1 = 1 });
        Used?.Invoke();
    }

    /// <summary>Whatever chance decides is worked out before the command moves the seed on.</summary>
    void Use(UseResourceCommand command)
    {
        var gains = item.Use.Gives(Player.Profile, command, Player.Rules);
        switch (item.Use)
        {
            case HireCard card:
                Hire(card, command);
                break;
            case EarningCard card:
                Ui.Earn(flyText, card, command.CountUse, use: () => Player.Execute(command));
                break;
            case GachaBox box:
                Ui.Claim(new GachaCommand { Id = box.GachaId, Count = (int)command.CountUse }, gains);
                break;
            case RandomFellowBox when gains.Count == 0:
                Ui.Inform("#have_no_fellow_core_type");
                break;
            case not NoUse:
                Ui.Claim(command, gains);
                break;
        }
    }

    void Hire(HireCard card, UseResourceCommand command)
    {
        var hired = Ui.HiresOf(card, command.CountUse);
        if (!Player.Execute(command)) return;
        Life.Start(async () =>
        {
            foreach (var (building, employees) in hired)
            {
                flyText.Show($"{building} +{employees.Short()}", "i_charcount", color: ColorPreset.GreenLight);
                await Life.Delay(HireInterval);
            }
        });
    }
}
