namespace Velmorin.Client.Features;

/// <summary>Who speaks for one side, in their order.</summary>
public sealed class PvPDeckOverviewWindow(GameUi ui) : UIWindowBase<PvPDeckOverviewWindow.ShowData>
{
    /// <param name="Opponent">Null for the player's own deck.</param>
    public sealed record ShowData(int DeckId, LoadPvPPlayerResponseDTO? Opponent = null) : IShows<PvPDeckOverviewWindow>;

    const float CardHeight = 270;

    readonly Label title = new(Texts.WindowTitle) { Tags = false };
    readonly Label countText = new(Texts.RowTitle);
    readonly Label powerText = new(Texts.Title(44, Colors.Ink));
    readonly Row cards = new Row(ArenaLook.CardGap) { Height = CardHeight + 30 }.Spreading(Spread.Center);

    protected override void PrepareForShow()
    {
        var (profile, rules) = (ui.Player.Profile, ui.Player.Rules);
        var army = Data.Opponent?.OpponentArmy ?? PvPUtils.CreateMyArmy(profile, rules, Data.DeckId);
        title.Text = Data.Opponent?.OpponentName ?? Localization.GetTranslation("#pvp_your_crew");
        countText.Text = Localization.GetTranslation("#pvp_prepare_to_fight_window_fellows_count", army.Count);
        powerText.Text = PvPUtils.GetArmyPower(army).Short();

        var known = army.Select(fellow => (fellow, config: rules.FellowModule.GetConfigData(profile, fellow.Id))).Where(found => found.config is not null);
        cards.Show(known.Index(), () => new CrewCard(ArenaLook.CardWidth, CardHeight), (place, found) =>
        {
            var (fellow, config) = found.Item;
            if (Data.Opponent is null) place.Card.Init(ui, fellow.Id, earning: fellow.Power.Short());
            else place.Card.ShowPlain(ui, config!, fellow.Level, fellow.Power.Short());
            place.Appear(found.Index);
        });
    }

    protected override Node Layout() => new Dialog(heading: title, width: 1240, icon: "fellows")
    {
        new Row(14) { countText.Growing(), ArenaLook.PowerSign(48), powerText }.Padded(new(28, 18)).On(Shapes.SeaCard),
        cards,
    };
}
