namespace Velmorin.Client.Features;

/// <summary>What a date has brought, or several of them.</summary>
public sealed class FamilyDateResultWindow(GameUi ui) : UIWindowBase<FamilyDateResultWindow.ShowData>
{
    public sealed record ShowData(IReadOnlyList<DateResultData> Dates) : IShows<FamilyDateResultWindow>;

    /// <param name="CgBonus">Percent more for a date with a picture of its own; 0 for the others.</param>
    public sealed record DateResultData(FellowRarity Rarity, string FamilyId, string DateId, string Portrait, ulong BlessingPoints, int CgBonus);

    const double SecondsBetweenCards = 0.06;
    const int Columns = 5, CardsInView = 10;

    readonly FamilyDateResultPreview singleDatePreview = new(ui, isLarge: true);
    readonly TitleRibbon totalDates = new(width: 880);
    readonly ScrollList multipleDatePreviewContainer = new(
        new Grid(300, 318, 30, Columns) { Centered = true, Padding = new(24, 20) }, onPanel: false)
    { RowsKeepPlace = true };
    readonly UIButton closeButton = Buttons.Main("#date_continue", ButtonSize.Wide).HidesWindow().AnswersEnter();

    public override bool IsGreatMoment => true;

    protected override void PrepareForShow()
    {
        var isOne = Data.Dates.Count == 1;
        (singleDatePreview.Active, totalDates.Active, multipleDatePreviewContainer.Active) = (isOne, !isOne, !isOne);
        totalDates.Text = Localization.GetTranslation("#date_result_count", Data.Dates.Count);
        closeButton.AtCenter(isOne ? 310 : 0, isOne ? -376 : -444);
        if (isOne) singleDatePreview.Init(Data.Dates[0]);
        multipleDatePreviewContainer.Show(isOne ? [] : Data.Dates, () => new FamilyDateResultPreview(ui, isLarge: false), (card, date) => card.Init(date));
        multipleDatePreviewContainer.AtCenter(6, -16, 1680, Data.Dates.Count > Columns ? 708 : 360).View.Offset = Vector2.Zero;
    }

    protected override void OnShowStart()
    {
        this.PlaySound(singleDatePreview.Active ? "reward_r" : "card_flip");
        if (singleDatePreview.Active) singleDatePreview.AnimateShow(0, Showing);
        var cards = multipleDatePreviewContainer.Rows.Children.OfType<FamilyDateResultPreview>().Take(CardsInView).Where(card => card.Active);
        foreach (var (index, card) in cards.Index()) card.AnimateShow(index * SecondsBetweenCards, Showing);
    }

    protected override Node Layout() => DateScreen.With(singleDatePreview.Fill(), totalDates.AtTop(24), multipleDatePreviewContainer, closeButton);
}
