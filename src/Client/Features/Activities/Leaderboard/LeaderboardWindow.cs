using static Velmorin.Client.Features.LeaderboardWindow.ShowData;

namespace Velmorin.Client.Features;

/// <summary>Every leaderboard: who leads, and for an event what the places earn. Events open it by <see cref="LeaderboardWindowPresenter"/>.</summary>
public sealed partial class LeaderboardWindow(GameUi ui, GameRequestSender requests, SoundManager sound) : UIWindowBase<LeaderboardWindow.ShowData>
{
    /// <param name="RankingType">Says how the values are written.</param>
    /// <param name="RankingTypeUrl">Where the server has it, unless a provider brings it.</param>
    /// <param name="RankingTypeLocKey">The title.</param>
    /// <param name="IconRatingName">Beside the values of a ranking without rewards.</param>
    /// <param name="CancellationToken">The opener's.</param>
    public sealed record ShowData(string RankingType, string RankingTypeUrl, string RankingTypeLocKey, string IconRatingName = "",
        CancellationToken CancellationToken = default) : IShows<LeaderboardWindow>
    {
        public enum RewardState { No, CanClaimRewards, RewardsClaimed }

        /// <summary>Is told whether the second rating is wanted.</summary>
        public Func<bool, Task<RankingDTO?>>? CustomRankingsProvider { get; init; }
        public RatingRewardsConfigData? Rating1 { get; init; }
        public RatingRewardsConfigData? Rating2 { get; init; }
        public RewardState ServerClaimRewardsState1 { get; init; }
        public RewardState ClaimRewardsState2 { get; init; }

        /// <summary>Answers whether the place was paid.</summary>
        public Func<RatingRewardsConfigData, Task<bool>>? ClaimRewardsAction { get; init; }
        public bool ShowRewardsPageFirst { get; init; }

        /// <summary>No button leads to the other page.</summary>
        public bool ShowOnlyReward { get; init; }

        /// <summary>Of the event: the window closes then.</summary>
        public DateTime? End { get; init; }
    }

    /// <summary>One rating, for one showing.</summary>
    sealed class Board(RatingRewardsConfigData? rating, RewardState state)
    {
        public RatingRewardsConfigData? Rating => rating;
        public RewardState State = state;
        public RankingDTO? Ranking;
    }

    Board[] boards = [];
    bool showsRewards;
    Lifetime page = Lifetime.Over;

    Board Shown => boards[ratings.Selected];

    string Icon => (Data.Rating1?.icon_rating_name ?? Data.IconRatingName).Trim();

    protected override void OnCreated()
    {
        ratings.Init(_ => ShowPage(showsRewards));
        ratingButton.SetOnClickAction(ShowLeaderboard);
        rewardsButton.SetOnClickAction(ShowRewards);
        claimButton.SetOnClickAction(ClaimRewards);
    }

    protected override void PrepareForShow()
    {
        boards = [new(Data.Rating1, Data.ServerClaimRewardsState1), new(Data.Rating2, Data.ClaimRewardsState2)];
        head.Title = Data.RankingTypeLocKey;
        ratingIcon.ShowPicture(Icon);
        ratingSwitch.Active = Data.Rating2 is not null;
        if (Data is { Rating1: { } first, Rating2: { } second })
        {
            changeToServerTypeButton.Text = TabName(first, second);
            changeToCrossServerTypeButton.Text = TabName(second, first);
        }
        showsRewards = Data is { Rating1: not null, ShowRewardsPageFirst: true };
        ratings.Select(0, instant: true);
        sound.PlayMusicWhile(Showing, "bgm_arena");
        if (Data.End is { } end) this.CountDown(ui, end, _ => { });
    }

    public void ShowLeaderboard() => ShowPage(rewards: false);

    public void ShowRewards() => ShowPage(rewards: true);

    /// <summary>A tab is named after what tells it from the other.</summary>
    static string TabName(RatingRewardsConfigData rating, RatingRewardsConfigData other) =>
        "#rating_tab_name_" + (rating.server_type == other.server_type ? rating.filter_value_type.ToString() : rating.server_type.ToString());

    void ShowPage(bool rewards)
    {
        page.End();
        (page, showsRewards) = (Showing.Nested(), rewards);
        heading.Text = rewards ? "#rewards_title_" + Data.RankingType.ToLowerInvariant() : "#label_rankings";
        (podium.Active, chests.Active, loading.Active) = (!rewards, rewards, true);
        elements.Active = rewardsElements.Active = ratingButton.Active = rewardsButton.Active = emptyText.Active = false;
        podium.Show([]);
        UpdateClaimRewardsButton();
        page.Start(LoadPage);
    }

    /// <summary>Without an answer the wheel goes on turning.</summary>
    async Task LoadPage(CancellationToken token)
    {
        var board = Shown;
        board.Ranking ??= await Request(isSecond: ratings.Selected > 0, token);
        if (token.IsCancellationRequested || board.Ranking is not { } ranking) return;
        loading.Active = false;
        if (showsRewards) FillRewards(board.Rating!.Rewards.ranges, ranking);
        else FillLeaderboard(ranking);
        UpdateClaimRewardsButton();
    }

    async Task<RankingDTO?> Request(bool isSecond, CancellationToken token)
    {
        if (Data.CustomRankingsProvider is { } provider) return await provider(isSecond);
        using var both = CancellationTokenSource.CreateLinkedTokenSource(token, Data.CancellationToken);
        var answer = await requests.Get<RankingDTO>(Data.RankingTypeUrl, both.Token);
        if (answer is { isSuccess: true, data: { MyData: not null } ranking }) return ranking;
        if (!both.IsCancellationRequested) LogUtil.LogError(this, "Can not get " + Data.RankingType);
        return null;
    }

    void FillLeaderboard(RankingDTO ranking)
    {
        var players = ui.RowsOf(ranking, Data.RankingType, Icon, withServers: Shown.Rating?.server_type == RatingServerType.crossserver);
        (elements.Active, emptyText.Active, rewardsButton.Active) = (true, players.Count == 0, Data is { Rating1: not null, ShowOnlyReward: false });
        elements.Show(players, () => new LeaderboardElement(), (row, player) => row.Init(player));
        elements.Unfold();
        podium.Show(players);
        podium.Rise();
        if (players.Count > 0) this.PlaySound("applause");
    }

    void FillRewards(List<RatingRewardRangeEntry> ranges, RankingDTO ranking)
    {
        var own = ranking.HasPlace() ? Shown.Rating!.Rewards.RangeOf(ranking.MyData.Position) : null;
        (rewardsElements.Active, ratingButton.Active) = (true, !Data.ShowOnlyReward);
        rewardsElements.Show(ranges.Index(), () => new LeaderboardRewardsElement(ui), (row, range) => row.Init(range.Item, range.Index, range.Item == own));
        rewardsElements.Unfold();
        chests.Drop();
    }

    void UpdateClaimRewardsButton()
    {
        var (state, ranking) = (Shown.State, Shown.Ranking);
        claimButton.Active = state == RewardState.CanClaimRewards;
        (progress.Active, claimed.Active) = (state == RewardState.No, state == RewardState.RewardsClaimed && ranking is not null);
        if (ranking is null)
        {
            progress.Init("", "", "");
            return;
        }
        progress.Init(Localization.GetTranslation("#ranking_my_rank", ui.PlaceText(ranking)), Icon,
            ui.RankingValueText(Data.RankingType, ranking.MyData.RankingValue));
        (claimedTick.Active, claimedText.Text) = (ranking.HasPlace(), ranking.HasPlace() ? "#claimed" : "#rating_not_participated");
    }

    async Task ClaimRewards()
    {
        var board = Shown;
        if (Data.ClaimRewardsAction is { } claim && !await claim(board.Rating!)) return;
        board.State = RewardState.RewardsClaimed;
        UpdateClaimRewardsButton();
    }
}
