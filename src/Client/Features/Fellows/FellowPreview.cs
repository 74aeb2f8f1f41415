namespace Velmorin.Client.Features;

/// <summary>A fellow's card that can be tapped: in the collection, and wherever fellows are picked.</summary>
public sealed class FellowPreview : UIButton
{
    public enum FellowPreviewState { Normal, Selected, Working, Locked, Obtained }

    [Unnamed] readonly CharacterCard card;

    public FellowPreview(float width = 232, float height = 298)
    {
        (PressedScale, SuppressUnassignedClickLog) = (0.96f, true);
        Add(card = new CharacterCard(width, height).AtTop(0));
    }

    public string Id { get; private set; } = "";

    public CoreType CoreType { get; private set; }

    public FellowPreviewState State { get; private set; }

    /// <summary>The fellow as the player has them, with name and level; somebody who hasn't joined as the sheet has them.</summary>
    public void Init(GameUi ui, string id, Action? onClickAction = null, string earning = "", bool showBadge = false)
    {
        var fellow = new FellowCharacter(ui.Player, id);
        var level = fellow.Owned is { } owned ? ui.Localization.GetTranslation("#fellow_preview_level", owned.Level) : "";
        Init(id, fellow.Rarity, fellow.WornAssets.PreviewBig, fellow.TextKey(FellowLocalization.Name), earning, level, fellow.Config.Type,
            onClickAction, showBadge);
    }

    /// <summary>Empty texts leave their room to the others. The state stays as it is.</summary>
    public void Init(string id, FellowRarity rarity, string portrait, string nameStr, string earning, string level, CoreType coreType,
        Action? onClickAction, bool showBadge)
    {
        (Id, Name, CoreType, card.HasDot) = (id, "FellowPreview_" + id, coreType, showBadge);
        card.Init(rarity, coreType, portrait, nameStr, level, earning);
        SetOnClickAction(onClickAction);
    }

    /// <param name="customLockedText">On the pill, in place of the state's own words.</param>
    public void SetState(FellowPreviewState state, string? customLockedText = null)
    {
        (State, card.IsChosen) = (state, state == FellowPreviewState.Selected);
        var look = state switch
        {
            FellowPreviewState.Working => CharacterCard.CardState.Working,
            FellowPreviewState.Locked => CharacterCard.CardState.Locked,
            FellowPreviewState.Obtained => CharacterCard.CardState.Obtained,
            _ => CharacterCard.CardState.Normal,
        };
        card.SetState(look, look == CharacterCard.CardState.Normal || string.IsNullOrEmpty(customLockedText) ? null : customLockedText);
    }

    /// <summary>Its place among the chosen, from 1; 0 shows none.</summary>
    public void SetSelectionNumber(int number) => card.Order = number;
}
