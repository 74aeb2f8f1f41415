namespace Velmorin.Client.Features;

/// <summary>Somebody who could get an item.</summary>
public sealed class StorageFellowFamilyElement : ListRow
{
    readonly FaceTile portrait = new(90);
    readonly Label nameTMP = new Label(Texts.RowTitle).Shrinking();
    readonly Picture icon = new();
    readonly Label powerTMP = new Label(Texts.Strong(24, Colors.MutedInk)).Shrinking();
    readonly UIButton selectButton = Buttons.Second("#label_choose", ButtonSize.Small with { Padding = 18, MinWidth = 150 });

    public StorageFellowFamilyElement() => (Height, Padding) = (104, new(8, 0, 14, 4));

    public void Init(SelectGiveStoragePower.Receiver receiver, Action give)
    {
        portrait.Init(receiver.Rarity, receiver.Portrait);
        (Name, nameTMP.Text, icon.Address, powerTMP.Text) = (receiver.Id, receiver.Name, receiver.Icon, receiver.Value.Short());
        selectButton.SetOnClickAction(give);
    }

    protected override Node Layout() => new Row(14)
    {
        portrait,
        new Column { nameTMP, new Row(8) { icon.Sized(30, 30), powerTMP.Growing() } }.Growing(),
        selectButton,
    };
}
