using GameType = Velmorin.SharedRules.GameEventConfigData.GameType;

namespace Velmorin.Client.Features;

/// <summary>The ways into a puzzle's event from home, and the dots on them.</summary>
public sealed class GameEvents(GameUi ui, GameEventOffers offers, ActivitiesQuestsModule quests, LeaderboardWindowPresenter leaderboards)
{
    public const string HomeButtonPrefix = "home_main_game_event_";

    IEnumerable<GameEventConfigData> Rows => ui.Player.Table<GameEventConfigProvider>().events.Values;

    /// <summary>Null while no event of that game runs.</summary>
    public HomeButton? HomeButtonOf(string gameName)
    {
        var game = EnumParser<GameType>.Convert(gameName);
        foreach (var row in Rows.Where(row => row.gameType == game))
        {
            if (ui.FindRun(row.activity_name, row.activity_group) is not { } run) continue;
            return new HomeButton(HasDot: false, Open: () => ui.Windows.Show(new GameEventWindow.ShowData(row, run.Data)))
            {
                LateDot = _ => GameEventsBadge(row, run),
                Gives = _ => run.IsActive,
            };
        }
        return null;
    }

    public Task<int> Announce(PushRun queue) => queue.AnnounceEvent(Rows,
        row => new AnnouncedEvent(HomeButtonPrefix + row.gameType, row.activity_name, row.activity_group), ShowPreview, oncePerEvent: true);

    /// <summary>The stamina is full; for the planks, there is enough for a game.</summary>
    public bool HasEnergyGame(GameEventConfigData row, EventRun run) => run.IsActive && ui.Player.Count(row.stamina_id) >=
        (row.gameType == GameType.blockslide ? BlockSlideCommandProcessor.GameCost : ui.Player.RestoreLimit(row.stamina_id));

    public bool HasTaskReward(GameEventConfigData row) =>
        row.gameType == GameType.blockslide && EventsTasksWindow.CheckBadge(ui.Player, quests, EventsTasksWindow.BlockSlideActivity);

    /// <summary>In the claim phase the hub has no way to offers or tasks, so only a ranking's prize counts.</summary>
    public async Task<bool> GameEventsBadge(GameEventConfigData row, EventRun run) =>
        run.IsActive ? offers.HasDot(row) || HasEnergyGame(row, run) || HasTaskReward(row) : await leaderboards.HasUnClaimedRankingReward(run);

    async Task<bool> ShowPreview(GameEventConfigData row, ServerActivityResponseDTO run)
    {
        var data = new GameEventsPushWindow.ShowData(row, run);
        await ui.Windows.ShowAndWait(data);
        return data.EnteredFeature;
    }
}
