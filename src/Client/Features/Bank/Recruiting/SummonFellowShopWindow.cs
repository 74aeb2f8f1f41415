namespace Velmorin.Client.Features;

/// <summary>People who come for a fixed number of invitations.</summary>
public sealed class SummonFellowShopWindow(GameUi ui) : UIWindowBase<SummonFellowShopWindow.ShowData>
{
    /// <param name="Title">A key or a text, as is the description.</param>
    public sealed record ShowData(string Title, string Description, List<SummonConfigData> Summons) : IShows<SummonFellowShopWindow>;

    readonly TitleRibbon titleTMP = new(ribbon: TitleRibbon.Teal);
    readonly Label descriptionTMP = new(Texts.DialogText.OverPicture());
    readonly Row shopItems = new(28);
    readonly ResourceCounter counter = new(ui);

    protected override Node Layout() => Recruits.Gallery(titleTMP, descriptionTMP, shopItems, counter);

    protected override void PrepareForShow() => (titleTMP.Text, descriptionTMP.Text) = (Data.Title, Data.Description);

    protected override void OnShowStart()
    {
        this.PlaySound("card_flip");
        foreach (var (order, item) in shopItems.OfType<SummonFellowShopItem>().Index()) item.Animate(order);
    }

    protected override void OnFocus()
    {
        var rows = ui.Player.Shown(Data.Summons);
        shopItems.Show(rows, () => new SummonFellowShopItem(ui), (item, row) => item.InitOffer(row, OnFocus));
        (counter.Active, counter.Resource) = (rows.Count > 0, rows.FirstOrDefault()?.PriceResourceType ?? "");
    }
}
