namespace Velmorin.Client.Features;

/// <summary>One ranking rush in the list: its picture, name and times, and who leads.</summary>
public sealed class RankingRushButton : Node
{
    const float PictureWidth = 1460;

    readonly GameUi ui;
    readonly ServerActivitiesRankingRepositoriesCollection rankings;
    readonly LeaderboardWindowPresenter presenter;
    readonly UIButton button = new() { PressedScale = 0.98f };
    readonly Picture bgIcon = new() { DrawnWidth = PictureWidth };
    readonly Label nameText = new Label(Texts.Title(54, Colors.Cream).OverPicture()).Shrinking();
    readonly Label durationText = new(Texts.Body.OverPicture());
    readonly TimerCapsule remainingText = new();
    readonly Avatar avatarLoader = new(128);
    readonly Label playerName = new(Texts.Title(34, Colors.Cream)) { Fit = TextFit.Shrink, Tags = false };
    readonly Picture smallIconScore = new() { Width = 36, Height = 36 };
    readonly Label pointsText = new Label(Texts.Strong(28, Colors.White)).Shrinking();
    readonly CountPill serverName = new();
    EventRun run = null!;

    public RankingRushButton(GameUi ui, ServerActivitiesRankingRepositoriesCollection rankings, LeaderboardWindowPresenter presenter)
    {
        (this.ui, this.rankings, this.presenter, Height) = (ui, rankings, presenter, 244);
        var night = Tone.Sea.Box.To;
        var shade = new Shape(new(Form.Rectangle, new Fill(night.WithAlpha(225), night.WithAlpha(0), 90))).Fill();
        var leader = new Column(2) { new Label(Texts.TooltipTitle, "#ranking_leader"), playerName, new Row(10) { smallIconScore, pointsText.Growing(), serverName } };
        button.Add(new Shape(Shapes.Paper).Fill(), new Node { bgIcon.AtCenter(0, -30, PictureWidth, 821), shade }.Fill(6).Clipped(30));
        button.Add(new Column(8) { nameText, durationText, new Row { remainingText } }.Spreading(Spread.Center).At(44, 0, 800, 244));
        button.Add(new Row(20) { avatarLoader, leader.Growing() }.Padded(new(22, 0)).On(Shapes.DarkBox).AtTopRight(36, 36, 520, 172));
        button.SetAction(() => shade.Play(shade.FadeTo(0.7f, Motion.Change.Seconds)), UIButton.ActionType.CursorEnter);
        button.SetAction(() => shade.Play(shade.FadeTo(1, Motion.Change.Seconds)), UIButton.ActionType.CursorExit);
        Add(button.Fill());
    }

    /// <param name="order">The rows come one after the other.</param>
    /// <param name="showing">The list's.</param>
    public void Init(EventRun run, EventsRankingRushConfigData row, int order, Lifetime showing)
    {
        this.run = run;
        (bgIcon.Address, nameText.Text, durationText.Text) = (row.small_icon_name, "#name_" + run.Row.activity_name, run.DurationText);
        smallIconScore.ShowPicture(row.small_icon_rating_type_name);
        button.SetOnClickAction(() => ui.Windows.Show(new RankingRushWindow.ShowData(run.Data, showing)));
        button.Arrive(new(120, 0), order * RewardCard.Interval);
        ShowLeader(run, null);
        showing.Every(1, () => (remainingText.Text, Active) = (run.RemainingText, ui.Player.Now < run.End));
        showing.Start(async token =>
        {
            if (run.MainRating is not { } rating) return;
            var ranking = await rankings.GetTop(run.Guid, rating.Id, token);
            ShowLeader(run, ranking?.Top.FirstOrDefault());
        });
    }

    /// <summary>Once the rewards are claimed, no time runs out.</summary>
    public void RefreshPhase() =>
        WhileActive.Start(async () => remainingText.Active = run.IsActive || await presenter.HasUnClaimedRankingReward(run));

    void ShowLeader(EventRun run, PlayerRankingInfoDTO? leader)
    {
        avatarLoader.Address = leader?.PlayerImage ?? ui.Player.Constants.default_player_profile_icons_names[0].IconName;
        playerName.Text = leader?.PlayerName ?? ui.Localization.GetTranslation("#rating_place_no");
        pointsText.Text = leader is null ? "–" : ui.RankingValueText(run.Row.activity_name, leader.RankingValue);
        serverName.Text = run.IsCrossServer ? leader?.PlayerServer ?? "" : "";
    }
}
