namespace Velmorin.Client.Features;

/// <summary>The ready crews. One tap lets each of them fight as often as it can, without a duel to watch.</summary>
public sealed class PvPBuildQuickDecksWindow(GameUi ui, PvPRepositoriesCollection opponents) : UIWindowBase
{
    readonly ScrollList elements = new(new Column(16) { Padding = 12 });
    readonly Label decksCountText = new(Texts.Strong(28, Colors.MutedInk));
    readonly CountingLabel totalPowerText = new(Texts.Title(52, Colors.Ink), power => power.Short());
    readonly UIButton pvpButton = Buttons.Main("#pvp_window_start_pvp_button", ButtonSize.Wide).AnswersEnter();

    List<PvPCrew> Crews => [.. Enumerable.Range(0, ui.Player.Constants.pvp_quick_decks_count).Select(deckId => new PvPCrew(ui.Player, deckId))];

    protected override void OnCreated()
    {
        pvpButton.SetOnClickAction(OnPvPClick);
        totalPowerText.Set(0);
    }

    protected override void PrepareForShow() => Showing.Every(1, RefreshRests);

    protected override void OnFocus() => InitUI();

    void RefreshRests()
    {
        foreach (var (row, crew) in elements.Rows.Children.OfType<PvPBuildQuickDecksWindowElement>().Zip(Crews)) row.ShowFaces(crew);
    }

    void InitUI()
    {
        var crews = Crews;
        decksCountText.Text = Localization.GetTranslation("#pvp_quick_decks_window_decks_count", crews.Count(crew => crew.Fellows.Count > 0), crews.Count);
        elements.Show(crews, () => new PvPBuildQuickDecksWindowElement(ui), (row, crew) => row.Init(crew, InitUI));
        totalPowerText.CountTo(crews.Aggregate(0UL, (sum, crew) => sum + crew.Power()));
    }

    async Task OnPvPClick()
    {
        var ready = Crews.FindAll(crew => crew.Fellows.Count > 0 && crew.FightsLeft > 0);
        if (ready.Count == 0)
        {
            ui.Inform("#pvp_window_have_no_ready_decks");
            return;
        }
        var report = await FightInTurn(ready);
        if (report.Count == 0) ui.Inform("#pvp_window_opponent_not_found");
        else await Windows.Show(new PvPReportWindow.ShowData(report), onHideStart: HideWindow);
    }

    /// <summary>Each meets a new opponent, who comes only when the server has the fight before. Without one the rest stay at home.</summary>
    async Task<List<PvPFightReportData>> FightInTurn(List<PvPCrew> crews)
    {
        var report = new List<PvPFightReportData>();
        await Windows.Show<LoadingWindow>();
        try
        {
            var opponent = await opponents.LoadOpponent(Guid.Empty);
            foreach (var crew in crews)
            {
                if (opponent is null) break;
                if (Fight(crew, opponent) is { } row) report.Add(row);
                opponent = await opponents.LoadOpponent(Guid.Empty);
            }
            return report;
        }
        finally
        {
            Windows.Hide<LoadingWindow>();
        }
    }

    /// <summary>A crew whose cheering can't be paid goes without it this time, and keeps its mark.</summary>
    PvPFightReportData? Fight(PvPCrew crew, LoadPvPPlayerResponseDTO opponent)
    {
        var (player, times) = (ui.Player, crew.FightsLeft);
        var isTooDear = player.Count(ResourcesUtils.Gold) < PvPUtils.GetFightGoldPrice(player.Profile, player.Rules, crew.DeckId, times);
        if (isTooDear) FlipMark();
        var outcome = opponents.Fight(new PvPFightCommand { DeckID = crew.DeckId, Count = times });
        if (isTooDear) FlipMark();
        return outcome is null ? null : new(crew.DeckId, outcome.WinStreak, opponent.OpponentName, opponent.OpponentAvatar,
            outcome.MyInfluence, outcome.OpponentInfluence, times, outcome.Rewards);

        void FlipMark() => player.Execute(new PvPMarkDeckAsMotivateX20Command { DeckID = crew.DeckId });
    }

    protected override Node Layout() => new Dialog("#pvp_ready_crews", width: 1444, height: 930, icon: "fellows", gap: 10)
    {
        elements.Growing(),
        new Row(20) { decksCountText, ArenaLook.PowerSign(52), totalPowerText.Growing(), pvpButton }.Padded(new(26, 0, 0, 0)),
    };
}
