namespace Velmorin.Client.Features;

/// <summary>One fellow of a rank: with the player, waiting to be taken, or still to come.</summary>
public sealed class ProfileNewFellowsWindowElement(GameUi ui) : Node
{
    const float CardWidth = 322, CardHeight = 544;

    readonly CharacterCard card = new(CardWidth, CardHeight);
    readonly TemperamentChip coreType = new();
    readonly UIButton cardButton = new() { PressedScale = 0.97f };
    readonly UIButton getButton = Buttons.Main("#button_claim");
    readonly Label rankText = new Label(Texts.Strong(26, Colors.MutedInk)).Shrinking();
    readonly Row obtainedContainer = Stamp.Claimed("#owned_str_clear");
    readonly Row rankTooLowContainer = new(12) { Spread = Spread.Center };

    public void Init(string fellowId, int rank, Action<string> get)
    {
        var profile = ui.Player.Profile;
        var fellow = ui.Player.Rules.FellowModule.GetConfigData(profile, fellowId) ?? throw new KeyNotFoundException($"There is no fellow {fellowId}.");
        var isOwned = profile.HasFellow(fellowId);
        var canGet = !isOwned && profile.Profile.PlayerRank >= rank;
        this.Sized(CardWidth, CardHeight + 116);
        // The empty line keeps the chip's room free.
        card.Init(fellow.BaseRarity, CoreType.No, fellow.Assets.PreviewBig, FellowModule.GetFellowLocalization(fellowId, FellowLocalization.Name), " ", " ");
        (card.IsChosen, coreType.Type) = (canGet, fellow.Type);
        (obtainedContainer.Active, getButton.Active, rankTooLowContainer.Active) = (isOwned, canGet, !isOwned && !canGet);
        rankText.Text = ui.Text("#profile_new_fellows_window_rank_arrived", rank.Digits());
        getButton.SetBadgeState(canGet);
        Action onClick = canGet ? () => get(fellowId) : () => ui.Go(new Doors.Fellow(fellowId));
        cardButton.SetOnClickAction(onClick);
        getButton.SetOnClickAction(onClick);
    }

    protected override Node Layout()
    {
        cardButton.Add(card, coreType.AtBottom(16));
        rankTooLowContainer.Add(new LockDisc(44), rankText);
        return new Node
        {
            cardButton.AtTop(0, CardWidth, CardHeight),
            obtainedContainer.AtBottom(26),
            getButton.AtBottom(8, CardWidth),
            rankTooLowContainer.AtBottom(14, CardWidth, 64),
        }.Fill();
    }
}
