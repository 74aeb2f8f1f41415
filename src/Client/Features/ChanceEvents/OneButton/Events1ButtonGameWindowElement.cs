namespace Velmorin.Client.Features;

/// <summary>One player in the ranking beside the button. The player's own row is green.</summary>
public sealed class Events1ButtonGameWindowElement : ListRow
{
    readonly Shape seal = new(LeaderboardElement.SealOf(1)!);
    readonly Label place = new Label(Texts.Strong(26, Colors.Ink).InMiddle()).Shrinking();
    readonly Label player = new(Texts.RowTitle) { Fit = TextFit.Shrink, Tags = false };
    readonly Label server = new(Texts.Small) { Tags = false };
    readonly Label points = new(Texts.Title(30, Colors.Ink) with { Align = TextAlign.Right }) { MinWidth = 84 };

    public Events1ButtonGameWindowElement()
    {
        (Height, Padding) = (76, new(12, 0, 22, 0));
        Add(new Row(14) { new Stack { seal, place }.Sized(54, 54), player.Growing(), server, points });
    }

    public void Init(Ranked entry)
    {
        var style = LeaderboardElement.SealOf(entry.Place);
        (seal.Active, seal.Style) = (style is not null, style ?? seal.Style);
        (place.Text, player.Text, server.Text, points.Text) = (entry.Place.Digits(), entry.Name, entry.Server, entry.Value);
        place.Color = player.Color = points.Color = entry.IsOwn ? Colors.PositiveOnCream : Colors.Ink;
        (server.Color, Ground) = entry.IsOwn ? (Colors.PositiveOnCream, Shapes.OwnCard) : (Colors.MutedInk, Shapes.Card);
    }
}
