namespace Velmorin.Client.Features;

/// <summary>Dates with the one on show, at a price: an afternoon, which is cheaper early in the week, or a whole weekend.</summary>
public sealed class FamilyInfoDatePageView(GameUi ui, FamilyDates dates) : FamilyInfoPageView(ui, "#label_page_dates", "coffee-fill")
{
    /// <summary>So many dates of a week have the big discount, and so many after them the small one.</summary>
    const int BigDiscounts = 2, SmallDiscounts = 3;

    readonly UIButton singleDateButton = Buttons.Price("#family_info_single_date_button", FootButton);
    readonly UIButton singleDateInfoButton = Buttons.Round("question-bold", size: 64);
    readonly UIButton doubleDateButton = Buttons.Main("#family_info_double_date_button", FootButton);

    public override string TabText => "#family_tab_date";

    public override bool HasDot => Member.Badges.HasDateBadge(Profile);

    PriceConfig SinglePrice => new(Module.SingleDatePriceResource(Profile), Module.GetSingleDatePrice(Profile, Ui.Player.Now));

    PriceConfig DoublePrice => new(Module.DoubleDatePriceResource(Profile), (ulong)Math.Max(0, Module.DoubleDatePrice(Profile)));

    protected override void OnCreated()
    {
        singleDateButton.SetOnClickAction(() => ProcessFamilyDateCommand(FamilyDateCommand.DateType.Single, SinglePrice));
        doubleDateButton.SetOnClickAction(() => ProcessFamilyDateCommand(FamilyDateCommand.DateType.Double, DoublePrice));
        singleDateInfoButton.SetOnClickAction(ShowSingleDateInfo);
    }

    public override void Refresh()
    {
        var sale = Module.GetSingleDateCurrentSalePercent(Profile, Ui.Player.Now);
        singleDateButton.ShowCost(Ui, SinglePrice.ResourceType, SinglePrice.Price);
        singleDateButton.ToggleSale(sale != 0, $"-{sale.Digits()}%");
        doubleDateButton.ShowCost(Ui, DoublePrice.ResourceType, DoublePrice.Price);
        doubleDateButton.SetBadgeState(HasDot);
    }

    Task ShowSingleDateInfo()
    {
        var had = FamilyModule.GetSingleDatesOfWeek(Profile, Ui.Player.Now);
        return Ui.Windows.Show<BigInfoWindow, string>(Ui.Localization.GetTranslation("#family_info_single_date_info_description",
            Math.Max(0, BigDiscounts - had), Math.Clamp(BigDiscounts + SmallDiscounts - had, 0, SmallDiscounts)));
    }

    async Task ProcessFamilyDateCommand(FamilyDateCommand.DateType type, PriceConfig price)
    {
        if (!Ui.Affords(price.ResourceType, price.Price)) return;
        if (Module.IsAmbassadorFromDateUnlocked(Profile) && !Module.HasAvailableAmbassadorSlot(Profile))
        {
            var answer = new Signal<bool>();
            Ui.Show(new ConfirmWindow.ShowData("#family_date_no_embassy_slot", answer, "#info_window_title", "#info_window_ok_button", "#no"));
            if (!await answer) return;
        }
        await dates.GoOnOne(type, Member.Id);
    }

    protected override Node Layout() => Parts(
        new Node { new Postcard("card-tea", 750, 346).AtTop(4), singleDateInfoButton.AtTopRight(20, 22), singleDateButton.AtBottom(6, 610) }.Growing(),
        new Node { new Postcard("card-weekend", 750, 346).AtTop(4), doubleDateButton.AtBottom(6, 610) }.Growing());
}
