namespace Velmorin.Client.Features;

/// <summary>The card of somebody who can be won. A tap tells all about them.</summary>
public class OfferedPersonCard : UIButton
{
    readonly GameUi ui;
    [Unnamed] readonly CharacterCard card;
    OfferedPerson? person;

    public OfferedPersonCard(GameUi ui, float width, float height)
    {
        (this.ui, Width, Height, PressedScale) = (ui, width, height, 0.97f);
        Add(card = new CharacterCard(width, height));
        SetOnClickAction(OpenInfo);
    }

    /// <summary>Empty for somebody unknown.</summary>
    public string NameKey => person?.NameKey ?? "";

    /// <summary>For somebody who is invited in their own window: what they cost there.</summary>
    public SummonConfigData? Offer { get; set; }

    public void Init(RewardBase reward, bool isObtained = false, bool withTitle = false)
    {
        person = OfferedPerson.Of(ui.Player, reward);
        card.Active = person is not null;
        if (person is null) return;
        card.Init(person.Rarity, person.Type, person.Assets.PreviewBig, person.NameKey, withTitle ? person.TitleKey : "");
        card.SetState(isObtained ? CharacterCard.CardState.Obtained : CharacterCard.CardState.Normal);
    }

    public void OpenInfo()
    {
        if (person?.Reward is not { } who) return;
        if (who.Kind == RewardType.Family) ui.Go(new Doors.Family(who.RewardId, Offer: Offer));
        else ui.Go(new Doors.Fellow(who.RewardId, Offer: Offer));
    }
}
