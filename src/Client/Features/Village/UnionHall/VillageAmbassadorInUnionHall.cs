namespace Velmorin.Client.Features;

/// <summary>One ambassador in the hall: the player's own, or one whom another player offers.</summary>
public sealed class VillageAmbassadorInUnionHall : UnionCard
{
    const float FullHeight = 560, PersonHeight = 384, OfferedPersonHeight = 360, ButtonRoom = 92;

    static readonly ButtonSize buttonSize = ButtonSize.Small with { Padding = 14 };

    readonly GameUi ui;
    readonly AmbassadorCard person;
    readonly Label earningsText;
    readonly Label playerNameText = new Label(Texts.Small.InMiddle()) { Tags = false }.Shrinking();
    readonly CountPill requirementText = new(color: Colors.Plum);
    readonly CountPill expiryText = new(color: Colors.DeepSea) { Sign = "clock-fill" };
    readonly UIButton unionButton = Buttons.Second(size: buttonSize);
    readonly UIButton cancelButton = Buttons.Quiet("#button_cancel", buttonSize);
    DateTime? expiresAt;

    /// <param name="isOffered">By another player, whose name needs a line. What such a partner earns is no gain of the player's.</param>
    public VillageAmbassadorInUnionHall(GameUi ui, bool isOffered = false)
    {
        (this.ui, person, playerNameText.Active) = (ui, new(296, isOffered ? OfferedPersonHeight : PersonHeight), isOffered);
        earningsText = isOffered ? new(Texts.Strong(26, Colors.Ink)) : NewEarningsText();
        this.Sized(316, FullHeight);
        person.Add(expiryText.AtBottom(66));
        Add(new Column { person, Earnings(earningsText).Padded(new(0, 14, 0, 0)), playerNameText }.At(10, 10, 296));
        Add(unionButton.AtBottom(22, 276, 68), cancelButton.AtBottom(22, 276, 68), requirementText.AtTopRight(-6, -12));
    }

    /// <summary>The player's own, without any button yet.</summary>
    public void Init(AmbassadorServerData ambassador) => Fill(ambassador.Rarity, ambassador.Portrait, ambassador.Name, ui.IncomeText(ambassador.Earnings));

    public void Init(AmbassadorsUnionOfferDTO offer, Action accept)
    {
        Fill(offer.Rarity, offer.Portrait, offer.AmbassadorName, ui.Text("#union_partner_earns", offer.Earnings.Short()));
        (Subject, playerNameText.Text) = (offer.Id, offer.CreatedPlayerName ?? "");
        ShowRequirement(offer.Requirement);
        ShowButton("#union_accept", accept, isNextStep: false);
    }

    public void ShowButton(string text, Action onClick, bool isNextStep)
    {
        (unionButton.Active, Height) = (true, FullHeight);
        unionButton.InitCenteredText(text);
        unionButton.SetVisualState(isNextStep ? UIButton.ButtonVisualState.Green : UIButton.ButtonVisualState.Brown);
        unionButton.SetOnClickAction(onClick);
    }

    public void ShowOwnOffer(AmbassadorsUnionOfferDTO offer, Action withdraw)
    {
        (cancelButton.Active, Height, expiresAt) = (true, FullHeight, offer.ExpiresAt);
        RefreshExpiry();
        ShowRequirement(offer.Requirement);
        cancelButton.SetOnClickAction(() =>
        {
            HideOffer();
            withdraw();
        });
    }

    public void RefreshExpiry() => expiryText.Text = expiresAt is { } end ? ui.TimeText(ui.TimeUntil(end)) : "";

    void Fill(Rarity rarity, string portrait, string name, string earnings)
    {
        person.Init(rarity, portrait, name);
        (earningsText.Text, unionButton.Active, Height) = (earnings, false, FullHeight - ButtonRoom);
        HideOffer();
    }

    void HideOffer()
    {
        (cancelButton.Active, expiresAt) = (false, null);
        ShowRequirement(0);
        RefreshExpiry();
    }

    void ShowRequirement(ulong earnings) => requirementText.Text = earnings > 0 ? ui.Text("#union_wants", earnings.Short()) : "";
}
