/*
 * Shows one fellow in the deck builder's list and decides what a tap on the card does. Init fills
 * the card for a crew and ends in InitEnergyInfo, which the window also calls each second to renew
 * the fights left or the rest time. A tap on a fellow with fights left goes to the window's
 * callback, and on a resting one it is refused with the time to wait.
 */
using static Velmorin.Client.Features.FellowPreview;

namespace Velmorin.Client.Features;

/// <summary>A fellow who may join the deck: the card, and below it the fights that are left or the time of rest.</summary>
public sealed class PvPBuildDeckWindowElement : Node
{
    /// <summary>
    /// Holds the card and the line below it: 246 + 19 + 28 = 293.
    /// </summary>
    public const float CellHeight = 300;

    const float CardHeight = 246;

    readonly GameUi ui;
    readonly CountPill bonusText = CountPill.Bonus();
    readonly Label limitText = new Label(Texts.Strong(20, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Label waitTimeText = new Label(Texts.Strong(22, Colors.MissingOnCream).InMiddle()).Shrinking();
    PvPCrew crew = null!;

    public PvPBuildDeckWindowElement(GameUi ui)
    {
        this.ui = ui;
        // The pill overlaps the card's foot by 16, and taps on it should still reach the card.
        bonusText.BlocksPointer = false;
        Add(Card.AtTop(0, ArenaLook.CardWidth, CardHeight), bonusText.AtTop(CardHeight - 16));
        // Both labels take the same place, and InitEnergyInfo shows one of them at a time.
        Add(limitText.AtTop(CardHeight + 19, ArenaLook.CardWidth, 28), waitTimeText.AtTop(CardHeight + 19, ArenaLook.CardWidth, 28));
    }

    [field: Unnamed]
    public FellowPreview Card { get; } = new(ArenaLook.CardWidth, CardHeight);

    public void Init(PvPCrew shown, FellowOwnedData fellow, FellowPowerCache powers, Action onSelected)
    {
        crew = shown;
        var power = PvPUtils.GetFellowPower(ui.Player.Profile, ui.Player.Rules, fellow, crew.DeckId, powers);
        Card.Init(ui, fellow.Id, ClickOnFellow, power.Short());
        // IndexOf gives -1 for a fellow who is not in the crew, so they get 0 and the first one
        // chosen gets 1.
        Card.SetSelectionNumber(crew.Fellows.IndexOf(fellow.Id) + 1);
        bonusText.Text = crew.OwnBonusText(fellow);
        // Must follow Card.Init, because it reads the fellow from Card.Id.
        InitEnergyInfo();

        void ClickOnFellow()
        {
            // Asked at the tap and not at Init, so a fellow whose rest has ended since then can be
            // chosen.
            if (crew.FightsLeftOf(fellow.Id) > 0) onSelected();
            else ui.RefuseWhileResting(crew.RestOf(fellow.Id));
        }
    }

    public void InitEnergyInfo()
    {
        // A count of 0 or less means rest. The two conditions exclude each other, so exactly one
        // label is visible.
        var left = crew.FightsLeftOf(Card.Id);
        (limitText.Active, waitTimeText.Active) = (left > 0, left < 1);
        if (left > 0)
        {
            limitText.Text = ui.Localization.GetTranslation("#pvp_window_fellow_energy", left, PvPUtils.GetFightsLimit(crew.DeckId, ui.Player.Constants));
            // Set on each call, which also unlocks the card when the rest ends while the window is
            // open.
            Card.SetState(crew.Fellows.Contains(Card.Id) ? FellowPreviewState.Selected : FellowPreviewState.Normal);
        }
        else
        {
            waitTimeText.Text = ui.TimeText(crew.RestOf(Card.Id));
            Card.SetState(FellowPreviewState.Locked, "#pvp_window_fellow_no_energy");
        }
    }
}
