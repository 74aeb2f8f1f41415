namespace Velmorin.Client.Features;

/// <summary>One ranking rush: who leads, where the player stands, and the ways to its rewards, its bundles and a higher place.</summary>
public sealed partial class RankingRushWindow(GameUi ui, ServerActivitiesRankingRepositoriesCollection rankings, LeaderboardWindowPresenter presenter,
    BundleVisualUtils bundles, SoundManager sound) : UIWindowBase<RankingRushWindow.ShowData>
{
    /// <param name="CancellationToken">The list's showing.</param>
    public sealed record ShowData(ServerActivityResponseDTO Activity, CancellationToken CancellationToken = default) : IShows<RankingRushWindow>;

    /// <summary>By the rating's id, for one showing.</summary>
    readonly Dictionary<int, RankingDTO> loaded = [];

    EventRun run = null!;
    EventsRankingRushConfigData? row;
    Lifetime view = Lifetime.Over;

    string ActivityName => run.Row.activity_name;

    List<QuestProgressConfigData> Improvements => row?.improvement_id_quest.FindAll(source => source.quest_type.Length > 0) ?? [];

    /// <summary>Servers that play together may each keep a ranking of their own as well.</summary>
    bool HasTwoViews => run.IsCrossServer && run.Row.stay_server_live;

    protected override void OnCreated()
    {
        views.Init(_ =>
        {
            view.End();
            view = Showing.Nested();
            view.Start(LoadLeaderboard);
        });
        rewardsButton.SetOnClickAction(() => presenter.ShowLeaderboardWindow(run, Data.CancellationToken, showRewardsPage: true, showOnlyRewards: true));
        bundlesButton.SetOnClickAction(() => bundles.OpenBankWindowPages(ui.Player.Constants.bank_window_bundle_pages, ActivityName));
        improvementButton.SetOnClickAction(() => Windows.Show(new ImprovementSourceWindow.ShowData(Improvements)));
    }

    protected override void PrepareForShow()
    {
        run = ui.RunOf(Data.Activity);
        row = ui.Player.Table<EventsRankingRushConfigProvider>().Find(ActivityName);
        (bgImage.Address, head.Title) = (row?.big_bg_name ?? "", "#name_" + ActivityName);
        board.ShowCaptions("#type_value_" + ActivityName, "#type_value_" + ActivityName);
        (container.Active, viewSwitch.Active, claimingText.Active) = (run.IsCrossServer, HasTwoViews, false);
        container.Init(Data.Activity.Servers);
        loaded.Clear();
        views.Select((int)RatingServerType.server, instant: true);
        this.CountDown(ui, run, () => remainingText.Text = claimingText.Text = run.RemainingText, playEnded: ShowPhase);
        sound.PlayMusicWhile(Showing, "bgm_festival");
    }

    protected override void OnFocus() => ShowPhase();

    public override void ShowWindowInfo() =>
        Life.Start(() => Windows.Show<BigInfoWindow, string>(Localization.GetTranslation($"#ranking_value_{ActivityName}_info")));

    /// <summary>After the end of play nobody climbs any more, and the rewards can be had. Once they are claimed, no time runs out.</summary>
    void ShowPhase()
    {
        remainingText.Active = run.IsActive;
        improvementButton.Active = run.IsActive && Improvements.Count > 0;
        bundlesButton.Active = bundles.Module.HasAnyActiveBundleGroup(new(nameof(BankWindow), ActivityName: ActivityName));
        Showing.Start(async token =>
        {
            var hasDot = await presenter.HasUnClaimedRankingReward(run);
            if (token.IsCancellationRequested) return;
            rewardsButton.SetBadgeState(hasDot);
            claimingText.Active = hasDot;
        });
    }

    async Task LoadLeaderboard(CancellationToken token)
    {
        var rating = HasTwoViews ? run.RatingOf((RatingServerType)views.Selected) : run.MainRating;
        board.ShowLoading();
        var ranking = rating is null ? null : loaded.GetValueOrDefault(rating.Id) ?? await rankings.GetTop(run.Guid, rating.Id, token);
        if (ranking is null) LogUtil.LogError(this, "Can not get " + Data.Activity.Id);
        else loaded[rating!.Id] = ranking;
        board.Show(ranking, ActivityName, row?.small_icon_rating_type_name ?? "", withServers: rating?.server_type == RatingServerType.crossserver);
    }
}
