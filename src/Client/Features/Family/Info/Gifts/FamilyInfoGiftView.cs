namespace Velmorin.Client.Features;

/// <summary>A gift that can be chosen, with how many the player has of it.</summary>
public sealed class FamilyInfoGiftView(GameUi ui) : RewardVisual(ui, 118)
{
    readonly Player player = ui.Player;

    public void Init(string giftId, bool isSelected, Action<string> onGiftClick)
    {
        Init(new RewardBase(RewardType.Resource, giftId, player.Count(giftId).Digits()), onClick: _ => onGiftClick(giftId));
        (Name, Card.IsChosen) = (giftId, isSelected);
    }
}
