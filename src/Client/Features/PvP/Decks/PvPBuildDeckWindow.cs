/*
 * Edits one deck and starts its fight. PrepareForShow wraps the deck in a PvPCrew, which the list,
 * the slots and the power total all read. A tap on a card or a filled slot ends in OnSelected,
 * which sends the whole new line-up as a command and, if it is accepted, calls Refresh to redraw
 * everything and lets the face of a newcomer fly to its slot. StartPvp waits for the opponent and
 * then opens the next window, except for a quick deck, where it just closes this one.
 */
namespace Velmorin.Client.Features;

/// <summary>Chooses who speaks in one deck. Every change is a command at once; the start leads on to the opponent.</summary>
public sealed partial class PvPBuildDeckWindow(GameUi ui, PvPRepositoriesCollection opponents, PlayerPrefsWrapper prefs)
    : UIWindowBase<PvPBuildDeckWindow.ShowData>
{
    /// <summary>The main deck fights as often as it can at once.</summary>
    public const string MultiPvPCheckBoxPrefsKey = "PvPBuildDeckWindowCheckBoxPrefsKey";

    const double FlightSeconds = 0.25;

    /// <param name="HistoryId">The report that the special deck answers.</param>
    public sealed record ShowData(int DeckId, Guid HistoryId = default) : IShows<PvPBuildDeckWindow>;

    /// <summary>
    /// Shared by the sorting, the cards and the total, and kept from one refresh to the next.
    /// OnHide clears it, so the next showing reckons afresh.
    /// </summary>
    readonly FellowPowerCache powers = new(ui.Player.Rules.FellowModule);
    /// <summary>
    /// Set in PrepareForShow from Data.DeckId; nothing may read it before that.
    /// </summary>
    PvPCrew crew = null!;
    /// <summary>
    /// The flight under way, or null when there is none.
    /// </summary>
    Tween? flight;

    VelmorinGameProfile Profile => ui.Player.Profile;

    protected override void OnCreated()
    {
        coreTypeFilter.Init(_ =>
        {
            InitScroll();
            // Another filter means another list, so it starts from the top. Refresh leaves the
            // offset alone, so choosing a fellow does not make the list jump.
            elements.View.Offset = Vector2.Zero;
        });
        foreach (var (place, slot) in slots.Index()) slot.SetOnClickAction(() => OnUnselected(place));
        deckBuffButton.SetOnClickAction(() => Windows.Show(new PvPSkillsBuffWindow.ShowData(crew.Deck)));
        startButton.SetOnClickAction(StartPvp);
        answerButton.SetOnClickAction(StartPvp);
    }

    protected override void PrepareForShow()
    {
        // Comes first, because all that follows depends on the kind of deck.
        crew = new(ui.Player, Data.DeckId);
        // Ids count from 0 and titles from 1, so the deck with id 2 is titled as number 3.
        head.Title = crew.IsQuick ? Localization.GetTranslation("#pvp_quick_decks_window_deck", Data.DeckId + 1) : "#pvp_your_crew";
        (multiPvPCheckBox.Active, startButton.Active) = (crew.IsMain, !crew.IsSpecial);
        advancedSpecialContainer.Active = answerButton.Active = crew.IsSpecial;
        startButton.InitCenteredText(crew.IsQuick ? "#pvp_window_build_quick_deck_button" : "#pvp_window_start_pvp_button");
        // Each showing starts with the plain invitation, whatever was ticked the last time.
        ChooseInvitation(ResourcesUtils.PvPFightResource);
        elements.View.Offset = Vector2.Zero;
        // Puts the number there at once. Otherwise the CountTo in Refresh would run from the total
        // of the deck shown before.
        deckPowerText.Set(crew.Power(powers));
        Refresh();
        Showing.Every(1, RefreshRests);
        Showing.Start(async () =>
        {
            await heroine.ShowHeroine(ui.Player);
            heroine.Target.ActOut("think");
        });
    }

    /// <summary>The player may come back with invitations.</summary>
    protected override void OnFocus() => ChooseInvitation(GetChosenPvPResource());

    protected override void OnHide()
    {
        // Ends a flight that is still under way, so that it does not go on after the window is
        // hidden.
        flight?.Complete();
        powers.Clear();
        heroine.Release();
    }

    public override void ShowWindowInfo() => ui.Inform("#pvp_build_deck_army_reputation_info");

    void Refresh()
    {
        // Every card and place asks for the skills of all fellows: they are gathered once.
        using var refresh = Profile.OpenRefresh();
        InitScroll();
        foreach (var (place, slot) in slots.Index()) crew.ShowPlace(place, slot.Tile);
        deckPowerText.CountTo(crew.Power(powers));
        UpdateCheckBox();
    }

    void InitScroll()
    {
        // The filter calls this method without going through Refresh, so it opens a refresh of its
        // own.
        using var refresh = Profile.OpenRefresh();
        // A quick deck leaves out fellows who are in any quick deck, this one included, so they
        // can be taken out through their slots alone. For the other decks nothing is left out, and
        // chosen cards stay in the list with a mark.
        var taken = crew.IsQuick ? Profile.PvPData.QuickDecks.SelectMany(deck => deck.Fellows).ToHashSet() : [];
        var fellows = (Profile.Fellows.Collection ?? [])
            .Where(fellow => !taken.Contains(fellow.Id) && coreTypeFilter.Lets(new FellowCharacter(ui.Player, fellow.Id).Config.Type))
            .OrderByDescending(fellow => powers.GetPower(Profile, fellow)).ToList();
        emptyText.Active = fellows.Count == 0;
        // The card itself is passed along as the place where the flight begins.
        elements.Show(fellows, () => new PvPBuildDeckWindowElement(ui), (row, fellow) => row.Init(crew, fellow, powers, () => OnSelected(fellow.Id, row.Card)));
    }

    void RefreshRests()
    {
        // Renews just the rest times and states, without sorting or filling the list again each
        // second. Rows not in use are passed over.
        foreach (var row in elements.Rows.Children.OfType<PvPBuildDeckWindowElement>().Where(row => row.Active)) row.InitEnergyInfo();
        UpdateCheckBox();
    }

    /// <summary>
    /// A count below zero is shown as 0.
    /// </summary>
    void UpdateCheckBox() => multiPvPCheckBox.InitStored(prefs, MultiPvPCheckBoxPrefsKey,
        Localization.GetTranslation("#pvp_window_multi_pvp_button", Math.Max(0, crew.FightsLeft)));

    void OnUnselected(int place)
    {
        // Places past the last fellow are empty and ignore the tap: with 3 fellows, place 3 does
        // nothing.
        if (place < crew.Fellows.Count) OnSelected(crew.Fellows[place], slots[place]);
    }

    /// <summary>Takes a fellow in, or out again.</summary>
    void OnSelected(string fellowId, Node tapped)
    {
        // Works on a copy, so a full deck or a refused command leaves the crew as it was.
        var fellows = crew.Fellows.ToList();
        // Remove returns false when the fellow was not in the deck, which means that this tap
        // takes them in.
        var joins = !fellows.Remove(fellowId);
        if (joins) fellows.Add(fellowId);
        if (fellows.Count > PvPUtils.DeckSize || !ui.Player.Execute(new PvPChangeDeckCommand { DeckId = Data.DeckId, Fellows = fellows })) return;
        // An earlier flight must end first, since both would use the same flyingFace.
        flight?.Complete();
        this.PlaySound("card_flip");
        heroine.Target.ActOut(joins ? "nod" : "think");
        Refresh();
        // A newcomer is added at the end, so Count - 1 is their place.
        if (joins) FlyToSlot(tapped, fellows.Count - 1);
    }

    void FlyToSlot(Node card, int place)
    {
        var slot = slots[place];
        crew.ShowPlace(place, flyingFace);
        // Refresh has already filled the slot, so it is emptied again until the face lands;
        // otherwise the fellow would be seen twice.
        slot.Tile.ShowEmpty();
        (flyingFace.Active, flyingFace.Position) = (true, FromMiddle(card));
        flight = this.Play(flyingFace.MoveTo(FromMiddle(slot), FlightSeconds, Ease.InOutQuad).OnComplete(() =>
        {
            (flyingFace.Active, flight) = (false, null);
            // Reads the place from the crew again, so the slot shows who is there on landing.
            crew.ShowPlace(place, slot.Tile);
            slot.Pop(1.1f);
        }));

        // flyingFace is placed from the middle of the window, hence the half size taken off. In a
        // window of 1920 by 1080, a node with its middle at (1060, 540) gives (100, 0).
        Vector2 FromMiddle(Node node) => FromCanvas(node.ToCanvas(node.Size / 2)) - Size / 2;
    }

    /// <summary>
    /// The tick boxes are the only record of the choice, so ChooseInvitation must have set them
    /// before this is asked.
    /// </summary>
    string GetChosenPvPResource() => advancedCheckBox.State ? ResourcesUtils.PvPAdvancedFightResource
        : specialCheckBox.State ? ResourcesUtils.PvPSpecialFightResource
        : ResourcesUtils.PvPFightResource;

    /// <summary>At most one of the two finer invitations is ticked; without a tick the plain one pays.</summary>
    void ChooseInvitation(string chosen)
    {
        // Both boxes are set anew from the one chosen value, so ticking one clears the other.
        Offer(advancedCheckBox, ResourcesUtils.PvPAdvancedFightResource, "#pvp_window_build_deck_advanced");
        Offer(specialCheckBox, ResourcesUtils.PvPSpecialFightResource, "#pvp_window_build_deck_special");
        var times = PvPUtils.GetTargetPvPResourceMult(Profile, ui.Player.Rules, chosen);
        multiplierText.Text = Localization.GetTranslation("#pvp_window_build_deck_advanced_special_mult", times, times, times);
        answerButton.ShowCost(ui, chosen, 1);

        void Offer(UICheckBox box, string invitation, string words)
        {
            // Taking the tick away falls back to the plain invitation, so there is always one that
            // pays.
            box.Init(chosen == invitation, description: words, onClick: isOn => ChooseInvitation(isOn ? invitation : ResourcesUtils.PvPFightResource));
            box.SetBadgeState(ui.Player.Count(invitation) > 0);
        }
    }

    async Task StartPvp()
    {
        // A quick deck is not fought with from here. Its changes were sent one by one, so there is
        // nothing left to save.
        if (crew.IsQuick)
        {
            HideWindow();
            return;
        }
        // The window stays usable while the opponent is on the way, so all is asked again when they are there.
        if (!CanStart() || !await (crew.IsSpecial ? answerButton : startButton).WaitForOpponent(ui, opponents, Data.HistoryId, Showing)) return;
        if (!IsAtRest || !CanStart()) return;
        // Read after the wait, since the player may have ticked another box meanwhile. Decks other
        // than the special one pass an empty id.
        var resourceId = crew.IsSpecial ? GetChosenPvPResource() : "";
        // This window hides once the next one is shown, so there is no gap between them.
        await Windows.Show(new PvPPrepareToFightWindow.ShowData(Data.DeckId, resourceId, Data.HistoryId), onShow: HideWindow);
    }

    /// <summary>
    /// An empty crew is refused for any deck, with a message; the price of an invitation matters
    /// for the special deck alone.
    /// </summary>
    bool CanStart()
    {
        if (crew.Fellows.Count > 0) return !crew.IsSpecial || ui.Affords(GetChosenPvPResource(), 1);
        ui.Inform("#pvp_window_empty_deck_error");
        return false;
    }
}
