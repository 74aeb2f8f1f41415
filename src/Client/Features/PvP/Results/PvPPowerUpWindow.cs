namespace Velmorin.Client.Features;

/// <summary>The lasting power that the special deck has gained in its fight, and how it is reckoned.</summary>
public sealed class PvPPowerUpWindow(GameUi ui) : UIWindowBase<PvPPowerUpWindow.ShowData>
{
    /// <param name="Deck">As it went into the fight.</param>
    public sealed record ShowData(int DefeatedCount, string ResourceId, PvPDeckServerData Deck) : IShows<PvPPowerUpWindow>;

    readonly Label formulaText = new(Texts.Strong(32, Colors.Cream).InMiddle());
    readonly Row elements = new(44);
    readonly UIButton okButton = Buttons.Main("#label_ok", ButtonSize.Large with { MinWidth = 380 }).HidesWindow().AnswersEnter();

    protected override void OnShowStart()
    {
        var (profile, rules) = (ui.Player.Profile, ui.Player.Rules);
        var forEach = ui.Player.Table<MathFunctions>().Evaluate(PvPUtils.PowerUpFormula, profile.PvPData.CounterLevel);
        var times = PvPUtils.GetTargetPvPResourceMult(profile, rules, Data.ResourceId);
        var gain = PvPUtils.GetTargetPvPPowerUpBuff(profile, rules, Data.ResourceId, Data.DefeatedCount);
        formulaText.Text = Localization.GetTranslation("#pvp_power_up_window_formula",
            forEach, Data.DefeatedCount, times, Localization.GetTranslation("#" + Data.ResourceId), gain);
        elements.Show(Data.Deck.Fellows.Index(), () => new CrewCard(), (place, fellow) =>
        {
            place.Card.Init(ui, fellow.Item);
            place.Appear(fellow.Index, "+" + gain.Digits());
        });
        this.PlaySound("level_up");
    }

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil)
    {
        new RewardRays(),
        new TitleRibbon("#pvp_power_up_title", TitleRibbon.Teal, 1100).AtTop(50),
        new Row(16) { ArenaLook.PowerSign(52), formulaText }.Padded(new(36, 22)).On(Shapes.Box(Tone.Violet)).AtTop(310),
        elements.AtTop(560),
        okButton.AtBottom(64),
    };
}
