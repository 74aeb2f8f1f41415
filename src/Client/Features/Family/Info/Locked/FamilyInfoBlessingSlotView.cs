namespace Velmorin.Client.Features;

/// <summary>A fellow whom a stranger would bless, and from when on.</summary>
public sealed class FamilyInfoBlessingSlotView : ListRow
{
    readonly FaceTile portrait = new(80);
    readonly Label label = new Label(Texts.RowTitle).Shrinking();
    readonly Label condition = new Label(Texts.Small).Shrinking();

    public FamilyInfoBlessingSlotView() => (Height, Padding) = (104, new(14, 0, 20, 4));

    public void Init(GameUi ui, FamilyBlessingSlotData slot)
    {
        var fellow = new FellowCharacter(ui.Player, slot.FellowId);
        (Name, label.Text) = ("FamilyInfoBlessingSlotView_" + fellow.Id, fellow.TextKey(FellowLocalization.Name));
        portrait.ShowPerson(fellow);
        condition.ShowText(ui.WhyLocked(slot));
    }

    protected override Node Layout() => new Row(24) { portrait, new Column { label, condition }.Growing() };
}
