/*
 * Shows two card views and fills each from the terms of its type. Refresh does the full work, with
 * terms, bonus lines and window dots, on opening and whenever a view calls it back; Tick only
 * renews the state of the views.
 */
namespace Velmorin.Client.Features;

/// <summary>The card of the month and the card of the year, side by side.</summary>
public sealed class MonthlyCardPage : BankPage
{
    readonly GameUi ui;
    readonly MonthlyCardView monthlyCardView, annualCardView;

    public MonthlyCardPage(GameUi ui, BankFrame frame, PurchaseProceedHelper purchases) : base(frame)
    {
        this.ui = ui;
        // Both views get the page's Refresh, so a call from one renews the other too.
        monthlyCardView = new(ui, purchases, "#label_monthly_card", "card-monthly", Lights.Night, Refresh);
        annualCardView = new(ui, purchases, "#label_annual_card", "card-annual", Lights.Sunset, Refresh);
        Add(new Row(40) { monthlyCardView, annualCardView }.AtTop(148));
    }

    Constants Constants => ui.Player.Constants;

    public BankPage Init()
    {
        ShowTitles("#bank_window_page_button_monthlycard");
        ShowBackdrop(BankPicture);
        Refresh();
        return this;
    }

    public override void Refresh()
    {
        Show(monthlyCardView, MonthlyCardCommandProcessor.MonthlyCardType);
        Show(annualCardView, MonthlyCardCommandProcessor.AnnualCardType);
        RefreshWindowDots();
    }

    protected override void Tick()
    {
        monthlyCardView.RefreshState();
        annualCardView.RefreshState();
    }

    void Show(MonthlyCardView view, string type)
    {
        // Only the two known types are passed in, hence no test for null.
        var terms = MonthlyCardTerms.Of(type, Constants)!;
        view.Init(terms, [.. Bonuses(terms)]);
    }

    /// <summary>
    /// Gives one line for each bonus that is set, in the order shown; a value of 0 leaves its line
    /// out. Two of the lines are for the monthly card alone.
    /// </summary>
    IEnumerable<string> Bonuses(MonthlyCardTerms terms)
    {
        var isMonthly = terms.Type == MonthlyCardCommandProcessor.MonthlyCardType;
        if (terms.VillageBonus > 0) yield return ui.Text("#monthly_card_village_bonus", terms.VillageBonus.Digits());
        if (isMonthly && Constants.monthly_card_tp_bonus > 0) yield return ui.Text("#monthly_card_ep_bonus", Constants.monthly_card_tp_bonus.Digits());
        if (isMonthly && Constants.monthly_card_auto_handle_stage_events) yield return "#monthly_card_auto_handle_stage_events";
        if (terms.OfflineSeconds > 0) yield return ui.Text("#monthly_card_offline_reward_bonus", Time(terms.OfflineSeconds));
        if (terms.GoldRewardSeconds > 0) yield return ui.Text("#monthly_card_gold_reward_bonus", Time(terms.GoldRewardSeconds));

        string Time(double seconds) => ui.TimeText(TimeSpan.FromSeconds(seconds)).Colored(Colors.PositiveOnCream);
    }
}
