/*
 * Shows one server as a card that can be pressed: the constructor puts the parts together, and
 * Init fills them and marks the card if its server is the selected one.
 */
namespace Velmorin.Client.Start;

/// <summary>One server's card, with the player's name there. It is called like its server.</summary>
public sealed class ChangeServerWindowElement : UIButton
{
    static readonly ShapeStyle chosen = Shapes.SeaCard with { Outline = new(Colors.Teal, 4) };

    readonly Shape card = new(Shapes.Card);
    readonly ServerNameView serverNameView = new(isOnCard: true);
    readonly Shape selectedContainer = new(new ShapeStyle(Form.Pill, Colors.Head)) { new Picture("check-bold").AtCenter(0, 0, 28, 28) };
    readonly Label playerName = new(Texts.RowTitle with { Size = 24, Color = Colors.DeepSea }) { Tags = false };
    readonly Row player = new(6) { new Picture("user-fill") { Tint = Colors.DeepSea }.Sized(26, 26) };

    public ChangeServerWindowElement()
    {
        PressedScale = 0.97f;
        // Added here because a field initializer can't refer to another instance field, as the row
        // would have to.
        player.Add(playerName);
        Add(card.Fill(), serverNameView.At(22, 28), selectedContainer.AtTopRight(24, 18, 48, 48), player.AtBottomRight(24, 22));
    }

    public void Init(string server, string region, EServerAvailabilityState state, bool isSelected, Action<string> onClick, PlayerServerInfo? played)
    {
        Name = server;
        serverNameView.Init(server, state, region);
        (card.Style, selectedContainer.Active) = (isSelected ? chosen : Shapes.Card, isSelected);
        playerName.Text = played?.PlayerName ?? "";
        // A server the player hasn't played on comes with played as null, which gives an empty
        // name. The whole row goes then, or its icon would stand there alone.
        player.Active = playerName.Text.Length > 0;
        SetOnClickAction(() => onClick(server));
    }
}
