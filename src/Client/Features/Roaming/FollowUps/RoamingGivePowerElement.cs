namespace Velmorin.Client.Features;

/// <summary>A fellow who could get stronger.</summary>
public sealed class RoamingGivePowerElement : ListRow
{
    readonly FaceTile face = new(96);
    readonly Label nameLabel = new(Texts.RowTitle);
    readonly Label powerLabel = new(Texts.Strong(26, Colors.Teal));
    readonly UIButton selectButton = Buttons.Second("#label_choose", ButtonSize.Small);

    protected override Node Layout() => new Row(22)
    {
        face,
        new Column(2) { nameLabel, new Row(8) { new Picture("i_fellow_power").Sized(30, 30), powerLabel } }.Growing(),
        selectButton,
    };

    public void Init(FellowCharacter fellow, ulong power, Action onSelected)
    {
        face.Init(fellow.Rarity, fellow.WornAssets.PreviewSmall);
        (nameLabel.Text, powerLabel.Text) = (fellow.TextKey(FellowLocalization.Name), power.Short());
        selectButton.SetOnClickAction(onSelected);
    }
}
