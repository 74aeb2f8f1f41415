namespace Velmorin.Client.Features;

/// <summary>The legends of the sea. Each is invited in their own window.</summary>
public sealed class SummonArchdemonsWindow(GameUi ui) : UIWindowBase<SummonArchdemonsWindow.ShowData>
{
    public sealed record ShowData(List<SummonConfigData> Summons) : IShows<SummonArchdemonsWindow>;

    readonly Label descriptionTMP = new(Texts.DialogText.OverPicture());
    readonly Row archdemons = new(28);
    readonly ResourceCapsule ownedResource = new();

    protected override Node Layout() =>
        Recruits.Gallery(new TitleRibbon("#summon_window_recruit_archdemons", TitleRibbon.Teal), descriptionTMP, archdemons, ownedResource);

    protected override void PrepareForShow()
    {
        archdemons.Show(Data.Summons, () => new SummonFellowShopItem(ui), (item, row) => item.InitPortrait(row));
        descriptionTMP.ShowText(ui.Player.SpecialSkillValue() is { } value ? ui.Text("#summon_archdemons_window_descr", value.TrimStart('+')) : "");
    }

    protected override void OnShowStart()
    {
        this.PlaySound("card_flip");
        foreach (var (order, item) in archdemons.OfType<SummonFellowShopItem>().Index()) item.Animate(order);
    }

    protected override void OnFocus() => ownedResource.ShowOwned(ui, Data.Summons.FirstOrDefault());
}
