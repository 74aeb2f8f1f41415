namespace Velmorin.Client.Features;

/// <summary>The card of somebody who can be won. A tap tells all about them.</summary>
public class OfferedPersonCard : UIButton
{
    readonly GameUi ui;
    [Unnamed] readonly CharacterCard card;
    Character? person;

    public OfferedPersonCard(GameUi ui, float width, float height)
    {
        (this.ui, Width, Height, PressedScale) = (ui, width, height, 0.97f);
        Add(card = new CharacterCard(width, height));
        SetOnClickAction(OpenInfo);
    }

    /// <summary>Empty for somebody unknown.</summary>
    public string NameKey => person?.TextKey(FellowLocalization.Name) ?? "";

    /// <summary>For somebody who is invited in their own window: what they cost there.</summary>
    public SummonConfigData? Offer { get; set; }

    public void Init(RewardBase reward, bool isObtained = false, bool withTitle = false)
    {
        person = ui.PersonOf(reward.RewardId);
        card.Active = person is not null;
        if (person is null)
        {
            LogUtil.LogError(this, $"Fellow or Family with id {reward.RewardId} not found");
            return;
        }
        card.Init(person.Config.BaseRarity, person.Type, person.DefaultAssets.PreviewBig, NameKey, withTitle ? person.TextKey(FellowLocalization.Title) : "");
        card.SetState(isObtained ? CharacterCard.CardState.Obtained : CharacterCard.CardState.Normal);
    }

    public void OpenInfo()
    {
        if (person is not null) ui.GoToPerson(person.AsReward, offer: Offer);
    }
}
