namespace Velmorin.Client.Features;

/// <summary>The lasting power that the special deck has gained in its fight, and how it is reckoned.</summary>
public sealed class PvPPowerUpWindow(GameUi ui) : UIWindowBase<PvPPowerUpWindow.ShowData>
{
    /// <param name="Deck">As it went into the fight.</param>
    public sealed record ShowData(int DefeatedCount, string ResourceId, PvPDeckServerData Deck) : IShows<PvPPowerUpWindow>;

    readonly Label forEachText = Factor(), defeatedText = Factor(), timesText = Factor();
    readonly Picture invitation = new();
    readonly Label formulaText = new(Texts.Shine(104));
    readonly Row elements = new(36);
    readonly UIButton okButton = Buttons.Main("#label_ok", ButtonSize.Large with { MinWidth = 380 }).HidesWindow().AnswersEnter();

    protected override void OnShowStart()
    {
        var (profile, rules) = (ui.Player.Profile, ui.Player.Rules);
        var forEach = ui.Player.Table<MathFunctions>().Evaluate(PvPUtils.PowerUpFormula, profile.PvPData.CounterLevel);
        var times = PvPUtils.GetTargetPvPResourceMult(profile, rules, Data.ResourceId);
        var gain = PvPUtils.GetTargetPvPPowerUpBuff(profile, rules, Data.ResourceId, Data.DefeatedCount);
        (forEachText.Text, defeatedText.Text, timesText.Text) = (forEach.ToString("0.##", CultureInfo.InvariantCulture), Data.DefeatedCount.Digits(), times.Digits());
        (invitation.Address, formulaText.Text) = (ui.IconOf(Data.ResourceId), "+" + gain.Digits());
        formulaText.Pop(1.2f);
        elements.Show(Data.Deck.Fellows.Index(), () => new CrewCard(232, 298), (place, fellow) =>
        {
            // The empty line keeps the gain's room free.
            place.Card.Init(ui, fellow.Item, earning: " ");
            place.Appear(fellow.Index, "+" + gain.Digits());
        });
        this.PlaySound("level_up");
    }

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil)
    {
        new RewardRays(),
        new TitleRibbon("#pvp_power_up_title", TitleRibbon.Teal, 1100).AtTop(50),
        new Row(20)
        {
            Chip(ArenaLook.PowerSign(64), forEachText), Sign("×"), Chip(new Picture("handshake").Sized(64, 64), defeatedText), Sign("×"),
            Chip(invitation.Sized(64, 64), timesText), Sign("="), formulaText,
        }.AtTop(296),
        elements.AtTop(490),
        okButton.AtBottom(64),
    };

    static Label Factor() => new(Texts.Title(52, Colors.White));

    static Label Sign(string sign) => new(Texts.Title(48, Colors.LightGold), sign);

    static Row Chip(Picture icon, Label number) => new Row(14) { icon, number }.Padded(new(26, 16, 32, 16)).On(Shapes.Box(Tone.Violet));
}
