namespace Velmorin.Client.Features;

/// <summary>The player picks the housemate of the next date.</summary>
public sealed class RoamingNextDateWindow(GameUi ui) : UIWindowBase
{
    [Unnamed] readonly Dialog dialog = new("#roaming_next_date", icon: "sparkling-heart", closes: false);
    readonly BondCards cards = new();

    List<FamilyOwnedData> Family => ui.Player.Profile.Family.Collection ?? [];

    protected override Node Layout()
    {
        dialog.Add(cards);
        return dialog;
    }

    /// <summary>The player has to pick, if there is anybody.</summary>
    public override void OnClosePress()
    {
        if (Family.Count == 0) HideWindow();
    }

    protected override void PrepareForShow()
    {
        dialog.Panel.Width = BondCards.DialogWidth(Family.Count);
        cards.Show(Family, () => new BondCard(), (card, member) =>
        {
            card.Init(new FamilyCharacter(ui.Player, member.Id), isTicked: false, () => OnSelected(member));
            card.ShowButton();
        });
    }

    void OnSelected(FamilyOwnedData member)
    {
        if (IsLeaving) return;
        if (ui.Player.Execute(new RoamingNextDateCommand { FamilyId = member.Id })) this.PlaySound("heart");
        HideWindow();
    }
}
