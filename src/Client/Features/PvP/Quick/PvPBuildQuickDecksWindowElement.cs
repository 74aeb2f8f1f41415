namespace Velmorin.Client.Features;

/// <summary>One ready crew. Any of its places opens the deck.</summary>
public sealed class PvPBuildQuickDecksWindowElement : ListRow
{
    readonly GameUi ui;
    readonly Label deckNumberText = new Label(Texts.Title(38, Colors.Ink)).Shrinking();
    readonly Label deckPowerText = new(Texts.Strong(32, Colors.Ink));
    readonly UICheckBox motivateCheckBox = new();
    readonly AddFellowButton[] slots = [.. Enumerable.Range(0, PvPUtils.DeckSize).Select(_ => new AddFellowButton(130))];

    public PvPBuildQuickDecksWindowElement(GameUi ui)
    {
        (this.ui, Height) = (ui, 186);
        var words = new Column(16) { new Row(12) { deckNumberText.Growing(), ArenaLook.PowerSign(36), deckPowerText }, motivateCheckBox };
        Add(new Row(28) { words.Growing(), new Row(16) { slots } });
    }

    public void Init(PvPCrew crew, Action changed)
    {
        deckNumberText.Text = ui.Localization.GetTranslation("#pvp_quick_decks_window_deck", crew.DeckId + 1);
        deckPowerText.Text = crew.Power().Short();
        var words = ui.Localization.GetTranslation("#pvp_motivate_x10_check_box", ui.Player.Constants.pvp_motivate_max_count);
        motivateCheckBox.Init(crew.Deck.IsMotivateX20, description: words, onClick: _ =>
        {
            ui.Player.Execute(new PvPMarkDeckAsMotivateX20Command { DeckID = crew.DeckId });
            changed();
        });
        foreach (var slot in slots) slot.SetOnClickAction(() => ui.Show(new PvPBuildDeckWindow.ShowData(crew.DeckId)));
        ShowFaces(crew);
    }

    /// <summary>Dark for as long as they rest.</summary>
    public void ShowFaces(PvPCrew crew)
    {
        foreach (var (place, slot) in slots.Index()) crew.ShowPlace(place, slot.Tile, darkWhileResting: true);
    }
}
