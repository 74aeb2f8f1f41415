namespace Velmorin.Client.Ui;

/// <summary>One row of a ranking. The first three have a seal; the player's own stands out.</summary>
public sealed class LeaderboardElement : ListRow
{
    static readonly ShapeStyle[] seals = [Seal(0xFFE07A, 0xF7B52C, 0xC98418), Seal(0xEEF2F6, 0xB4C0CC, 0x8A98A8), Seal(0xF2B98E, 0xCF8652, 0x9C5C34)];

    readonly Shape seal = new(seals[0]);
    readonly Label place = new Label(Texts.Strong(30, Colors.Ink).InMiddle()).Shrinking();
    readonly Avatar avatar = new(76);
    readonly Label name = new(Texts.RowTitle) { Fit = TextFit.Shrink, Tags = false };
    readonly Picture icon = new() { Width = 34, Height = 34 };
    readonly Label amount = new(Texts.Strong(28, Colors.Ink));

    public LeaderboardElement()
    {
        (Height, Padding) = (92, new(16, 0, 26, 0));
        Add(new Row(16) { new Stack { seal, place }.Sized(66, 66), avatar, name.Growing(), icon, amount });
    }

    /// <summary>Null from the fourth place on.</summary>
    public static ShapeStyle? SealOf(int place) => seals.ElementAtOrDefault(place - 1);

    public void Init(Ranked player)
    {
        (seal.Active, seal.Style) = (SealOf(player.Place) is not null, SealOf(player.Place) ?? seal.Style);
        (place.Text, place.Color) = (player.Place.Digits(), seal.Active ? Colors.Ink : Colors.MutedInk);
        (avatar.Address, name.Text, amount.Text) = (player.Picture, player.Name, player.Value);
        icon.ShowPicture(player.Icon);
        Ground = player.IsOwn ? Shapes.OwnCard : Shapes.Card;
    }

    static ShapeStyle Seal(uint from, uint to, uint edge) => new(new Star(12, 0.84f), new Fill(Colors.Hex(from), Colors.Hex(to))) { Edge = new(Colors.Hex(edge), 3) };
}
