namespace Velmorin.Client.Ui;

/// <summary>Lets the player choose how many to buy or to give. It checks and spends nothing itself.</summary>
public sealed class SelectResourcesSliderWindow(GameUi ui) : UIWindowBase<SelectResourcesSliderWindow.ShowData>
{
    /// <param name="ButtonText">A key.</param>
    public sealed record ShowData(
        string ResourceIdToSelect,
        ulong CanSelectMax,
        Action<ulong> SelectedAction,
        string? PriceResourceId = null,
        ulong PriceForOne = 0,
        string? ButtonText = null) : IShows<SelectResourcesSliderWindow>;

    readonly ResourceCounter priceCounter = new(ui) { OnPlus = null };
    readonly ItemShowcase item = new(ui);
    readonly AmountPicker amount = new();
    readonly UIButton useItemButton = Buttons.Main(size: ButtonSize.Wide).AnswersEnter();
    bool isAnswered;

    protected override Node Layout() => new Dialog("#label_choose", gap: 30)
    {
        priceCounter.AtTopRight(90, 18).Floating(),
        item,
        amount,
        useItemButton.Centered(),
    };

    protected override void OnCreated()
    {
        useItemButton.SetOnClickAction(UseItems);
        amount.Changed += _ =>
        {
            item.Hop();
            UpdateButton();
        };
    }

    protected override void PrepareForShow()
    {
        isAnswered = false;
        item.Init(Data.ResourceIdToSelect);
        amount.Init(Data.CanSelectMax, outOf: Data.CanSelectMax);
        priceCounter.Resource = Data.PriceResourceId ?? "";
        priceCounter.Active = priceCounter.Resource.Length > 0;
        UpdateButton();
    }

    void UpdateButton()
    {
        var hasPrice = priceCounter.Active && Data.PriceForOne > 0;
        var total = ulong.CreateSaturating((UInt128)Data.PriceForOne * amount.Value);
        useItemButton.SetVisualState(hasPrice ? UIButton.ButtonVisualState.Orange : UIButton.ButtonVisualState.Green);
        if (!hasPrice) useItemButton.InitCenteredText(Data.ButtonText ?? "#label_choose");
        else if (string.IsNullOrEmpty(Data.ButtonText)) useItemButton.ShowPrice(ui, priceCounter.Resource, total);
        else useItemButton.ShowCost(ui, priceCounter.Resource, total, Data.ButtonText);
    }

    void UseItems()
    {
        if (isAnswered) return;
        isAnswered = true;
        Data.SelectedAction(amount.Value);
        // The action may have asked for the next amount in this window.
        if (isAnswered) HideWindow();
    }
}
