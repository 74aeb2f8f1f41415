namespace Velmorin.Client.Features;

/// <summary>An evening at the bar: first a guest, then a drink that is worth one, two or three steps of the friendship.</summary>
public sealed partial class RoamingBarWindow(GameUi ui, SoundManager sound) : UIWindowBase<RoamingBarWindow.ShowData>
{
    /// <param name="SelectAction">Hears of the drink, and of the friendship as it was before.</param>
    public sealed record ShowData(Action<RoamingBuyDrinkCommand, int> SelectAction, RoamingConfigData hostConfigData) : IShows<RoamingBarWindow>;

    const int MostGuests = 4;

    string selectedFamilyId = "";
    bool isServed;

    Player Player => ui.Player;

    RoamingBarDrink[] Drinks => [freeDrink, midDrink, luxDrink];

    public override void OnClosePress()
    {
    }

    protected override void PrepareForShow()
    {
        (chooseFamilyContainer.Active, chooseDrinkContainer.Active, guest.Active, isServed) = (true, false, false, false);
        var rows = Player.Table<RoamingConfig>().roamings.Where(row => row.has_in_bar && ui.PersonOf(row.id) is not null);
        elements.Show(rows.Take(MostGuests), () => new BondCard(), (card, row) =>
        {
            var bond = Player.BondWith(row.id);
            card.Init(ui.PersonOf(row.id)!, isTicked: bond >= row.bounds_to_obtain, () => OnSelectedFamilyMember(row));
            card.ShowHeart(bond, row.bounds_to_obtain);
        });
        sound.PlayMusicWhile(Showing, "bgm_tender");
    }

    protected override void OnShowStart()
    {
        chooseFamilyContainer.Arrive(new(0, 200), delay: 0.1);
        this.PlaySound("door_bell");
    }

    /// <summary>The player may come back with more gems.</summary>
    protected override void OnFocus()
    {
        if (isServed) return;
        foreach (var drink in Drinks) drink.Init(ui, () => OnDrinkSelected(drink));
    }

    protected override void OnHide() => guest.Release();

    void OnSelectedFamilyMember(RoamingConfigData row)
    {
        LogUtil.Log(this, "Bar member chosen: " + row.id);
        // Only those who can move in take a drink.
        if (ui.PersonOf(row.id) is not FamilyCharacter member) return;
        selectedFamilyId = row.id;
        (chooseFamilyContainer.Active, chooseDrinkContainer.Active, guest.Active) = (false, true, true);
        barHostBound.Show(Player.BondWith(row.id), row.bounds_to_obtain);
        barHostBoundNameLabel.Text = Localization.GetTranslation("#bound_progress_descr")
            .Replace("%name%", Localization.GetTranslation(member.TextKey(FellowLocalization.Name)));
        Showing.Start(() => guest.LoadWithView(member.DefaultAssets.AnimationBig, "a:idle"));
        chooseDrinkContainer.Arrive(new(120, 0));
    }

    async Task OnDrinkSelected(RoamingBarDrink drink)
    {
        if (isServed || !ui.Affords(ResourcesUtils.Gems, RoamingCommandProcessor.GetDrinkPrice(Player.Constants, drink.Bounds))) return;
        var (before, order) = (Player.BondWith(selectedFamilyId), new RoamingBuyDrinkCommand { FellowId = selectedFamilyId, Bounds = drink.Bounds });
        isServed = true;
        if (Player.Execute(order))
        {
            this.PlaySound("heart");
            await drink.SlideTo(guest);
            Data.SelectAction(order, before);
        }
        HideWindow();
    }
}
