/*
 * Runs the window from which a player enters a puzzle's event. OnCreated wires the buttons once,
 * and their handlers read Event and run at the click, so they fit whichever event is shown.
 * PrepareForShow has to set run first, because the texts, the countdown and Refresh all read it.
 * Refresh is the one place for everything that depends on the run's phase or the player's goods,
 * and it is called on focus and when play ends.
 */
using GameType = Velmorin.SharedRules.GameEventConfigData.GameType;

namespace Velmorin.Client.Features;

/// <summary>The door of a puzzle's event: its host, its dates, and the ways to the game, the rankings, the offers and the shop.</summary>
public sealed partial class GameEventWindow(GameUi ui, GameEvents events, GameEventOffers offers, LeaderboardWindowPresenter leaderboards)
    : UIWindowBase<GameEventWindow.ShowData>
{
    /// <summary>The three games and their rules pages are shown with it too.</summary>
    public sealed record ShowData(GameEventConfigData ConfigData, ServerActivityResponseDTO ServerData) : IShows<GameEventWindow>;

    const string Greeting = "next", Rest = "idle";

    /// <summary>
    /// Null until the first PrepareForShow; nothing may read it before then.
    /// </summary>
    EventRun run = null!;

    GameEventConfigData Event => Data.ConfigData;

    /// <summary>
    /// Static, so the explanation can be opened with just an event's row and no instance of this
    /// window.
    /// </summary>
    public static Task Explain(WindowManager windows, GameEventConfigData row) => windows.Show<BigInfoWindow, string>($"#game_event_window_info_{row.Id}");

    public override void ShowWindowInfo() => Life.Start(() => Explain(Windows, Event));

    protected override void OnCreated()
    {
        // This button and the next open the same leaderboard and differ in showRewardsPage, which
        // picks the page.
        rankingButton.SetOnClickAction(() => leaderboards.ShowLeaderboardWindow(run, Showing, showRewardsPage: false, showOnlyRewards: true));
        rankingRewardsButton.SetOnClickAction(() => leaderboards.ShowLeaderboardWindow(run, Showing, showRewardsPage: true, showOnlyRewards: true));
        bundlesButton.SetOnClickAction(() => offers.Open(Event));
        shopButton.SetOnClickAction(() => Windows.Show(new ShopWindow.ShowData(Event.shop_visual_group)));
        achievementsButton.SetOnClickAction(() => Windows.Show(EventsTasksWindow.ShowData.BlockSlide));
        serversInfoButton.SetOnClickAction(() => run.ShowServers());
        enterButton.SetOnClickAction(EnterGame);
    }

    protected override void PrepareForShow()
    {
        run = ui.RunOf(Data.ServerData);
        (bg.Address, icon.Address, shore.Active) = (Event.bg_name, Event.icon_name, Event.gameType == GameType.tilemerge);
        (head.Title, description.Text) = ($"#game_event_name_{Event.Id}", $"#game_event_description_{Event.Id}");
        (title1.Text, title2.Text) = ($"#game_event_title1_{Event.Id}", $"#game_event_title2_{Event.Id}");
        (duration.Text, servers.Text) = (run.DurationText, run.ServersText());
        shopButton.Active = Event.gameType != GameType.blockslide;
        pieces.Show(Event.gameType);
        // An event without a skeleton name has no host, and then nothing is loaded.
        spine.Active = Event.spine_name.Length > 0;
        if (spine.Active) Showing.Start(ShowHost);
        // The end of play can come while the window is open, so Refresh is called then to switch
        // the buttons and the stamp over.
        this.CountDown(ui, run, () => remaining.Text = run.RemainingText, playEnded: Refresh);
    }

    protected override void OnShowStart() => this.PlaySound("gulls");

    /// <summary>
    /// Brings dots and offers up to date when the player comes back, for example after buying the
    /// last bundle, which takes the bundles button away.
    /// </summary>
    protected override void OnFocus() => Refresh();

    protected override void OnHide() => spine.Release();

    void Refresh()
    {
        enterButton.InitCenteredText(run.EnterKey);
        enterButton.LooksReady = run.IsActive;
        enterButton.SetBadgeState(events.HasEnergyGame(Event, run));
        bundlesButton.Active = run.IsActive && offers.AreOnSale(Event);
        bundlesButton.SetBadgeState(offers.HasDot(Event));
        achievementsButton.Active = run.IsActive && Event.gameType == GameType.blockslide;
        achievementsButton.SetBadgeState(events.HasTaskReward(Event));
        finishedContainer.Active = !run.IsActive;
        // The prize has to be waited for, so the rest of the window is set without it. The token
        // is checked after the wait, since the show may have ended by then and its late answer
        // must not touch the button.
        Showing.Start(async token =>
        {
            var hasReward = await leaderboards.HasUnClaimedRankingReward(run);
            if (!token.IsCancellationRequested) rankingRewardsButton.SetBadgeState(hasReward);
        });
    }

    async Task ShowHost(CancellationToken token)
    {
        // Without a loaded skeleton there is no animation to play, so it stops here. Otherwise the
        // greeting runs once and the idle loop is queued behind it.
        if (!await spine.LoadWithView(Event.spine_name, view: null, token)) return;
        spine.Target.Play(Greeting, loop: false);
        spine.Target.Queue(Rest, loop: true);
    }

    async Task EnterGame()
    {
        // Asked at the click, because the button stays in place after the run has ended and then
        // shows the finished message. While the run is active the event's game picks the window,
        // which gets the same ShowData.
        if (!run.IsActive) run.ShowFinished();
        else if (Event.gameType == GameType.tilemerge) await Windows.Show<TileMergeWindow, ShowData>(Data);
        else if (Event.gameType == GameType.match3) await Windows.Show<GameMatch3Window, ShowData>(Data);
        else await Windows.Show<GameBlockSlideWindow, ShowData>(Data);
    }
}
