namespace Velmorin.Client.Features;

/// <summary>What the town's income is made of, now and at its best.</summary>
public sealed class EarningInfoTooltipWindow(GameUi ui) : UIWindowBase
{
    const float ColumnWidth = 160;

    readonly EarningRow total = new("i_income", "#label_income", Shapes.SeaCard);
    readonly EarningRow buildings = new("village", "#village_buildings", Shapes.Card);
    readonly EarningRow ambassadors = new("handshake", "#village_ambassadors", Shapes.Card);
    readonly EarningRow farm = new("tropical-fish", "#building_name_fishfarm", Shapes.Card);

    protected override Node Layout() => new Dialog("#label_income", width: 800, gap: 14)
    {
        new Row(10) { Heading("#village_income_now"), Heading("#village_income_best") }.Spreading(Spread.End).Padded(new(20, 0)),
        total,
        buildings,
        ambassadors,
        farm,
    };

    protected override void PrepareForShow()
    {
        var (profile, statistic) = (ui.Player.Profile, ui.Player.Profile.Statistic);
        var fish = GoldCalculator.GetFarmAutoTapIncomeValue(profile, ui.Player.Rules);
        Show(total, GoldCalculator.GetTotalGoldIncomeValue(profile), statistic.MaxIncome);
        Show(buildings, statistic.IncomeBuildings, statistic.MaxIncomeBuildings);
        Show(ambassadors, statistic.IncomeAmbassadors, statistic.MaxIncomeAmbassadors);
        Show(farm, fish, fish);
    }

    protected override void OnShowStart() => this.PlaySound("coin");

    void Show(EarningRow row, ulong now, ulong best) =>
        (row.Now.Text, row.Best.Text) = (ui.Text("#income_description_short", now.Short()), ui.Text("#income_description_short", best.Short()));

    static Label Heading(string key) => new Label(Texts.Small.InMiddle(), key).Shrinking().Sized(ColumnWidth, 32);

    sealed class EarningRow : Row
    {
        public EarningRow(string icon, string name, ShapeStyle card) : base(10)
        {
            (Height, Padding) = (72, new(20, 0));
            this.On(card);
            Add(new Picture(icon).Sized(48, 48), new Label(Texts.Body, name).Shrinking().Growing(), Now, Best);
        }

        public Label Now { get; } = new Label(Texts.Strong(26, Colors.PositiveOnCream).InMiddle()).Shrinking().Sized(ColumnWidth, 40);

        public Label Best { get; } = new Label(Texts.Strong(26, Colors.MutedInk).InMiddle()).Shrinking().Sized(ColumnWidth, 40);
    }
}
