namespace Velmorin.Client.Features;

/// <summary>The city's three rankings. Each can be paid respect once a day, for a few gems.</summary>
public sealed class RankingCityMainWindow(GameUi ui, GameRequestSender requests, SoundManager sound) : UIWindowBase
{
    sealed record Page(string Type, string Title, string Score, string Icon);

    const int FirstShown = 1;

    static readonly Page[] pages =
    [
        new(RankingTypes.MaxFellowPower, "#ranking_fellow_power_score_name_tab", "#ranking_fellow_power_score", "i_fellow_power"),
        new(RankingTypes.MaxIncome, "#ranking_nametype_village_earning", "#ranking_village_earning_score", "i_income"),
        new(RankingTypes.MaxIntimacyFamily, "#ranking_nametype_family_intimacy", "#ranking_family_intimacy_score", "i_intimacy"),
    ];

    readonly UITab firstRankingButton = Tabs.Right(0, "sword-fill", pages[0].Score);
    readonly UITab secondRankingButton = Tabs.Right(1, "coins-fill", pages[1].Score);
    readonly UITab thirdRankingButton = Tabs.Right(2, "heart-fill", pages[2].Score);
    readonly UIButton respectButton = Buttons.Main("#label_respect", ButtonSize.Wide).AnswersEnter();
    readonly Row respectType = new Row(16) { Height = 84, Padding = new(22, 0, 34, 0) }.On(Shapes.Capsule);
    RankingBoard board = null!;
    TabGroup tabs = null!;

    /// <summary>One for each page; null while they load.</summary>
    RankingDTO?[]? rankings;

    Page Shown => pages[tabs.Selected];

    protected override void OnCreated()
    {
        tabs.Init(_ => SwitchTab());
        respectButton.SetOnClickAction(Respect);
    }

    protected override void PrepareForShow()
    {
        rankings = null;
        tabs.Select(FirstShown, instant: true);
        Showing.Start(LoadRankings);
        Showing.Every(1, RefreshRespect);
        sound.PlayMusicWhile(Showing, "bgm_festival");
    }

    public override GoToPath GetGoToPath() => new GoToPath().For([QuestProgressTypes.RespectRankingDailyReward], _ => respectButton, _ =>
    {
        if (Windows.LastOpenedWindow != this) Life.Start(() => Windows.Show<RankingCityMainWindow>());
        // The pointer needs a ranking that can still be respected.
        if (!CanRespect(Shown) && Array.FindIndex(pages, CanRespect) is >= 0 and var open) tabs.Select(open);
    });

    async Task LoadRankings(CancellationToken token)
    {
        var answers = await Task.WhenAll(pages.Select(page => requests.Get<RankingDTO>(RankingTypes.PathOf(page.Type), token)));
        if (token.IsCancellationRequested) return;
        rankings = Array.ConvertAll(answers, answer => answer is { isSuccess: true, data: { MyData: not null } ranking } ? ranking : null);
        foreach (var ranking in rankings) ranking?.Top = [.. ranking.Top.OrderByDescending(entry => entry.RankingValue)];
        SwitchTab();
    }

    void SwitchTab()
    {
        board.ShowCaptions(Shown.Title, Shown.Score);
        if (rankings is null) board.ShowLoading();
        else board.Show(rankings[tabs.Selected], Shown.Type, Shown.Icon);
        RefreshRespect();
    }

    bool CanRespect(Page page) => RankingCommandProcessor.CanClaimRankingRespectReward(ui.Player.Constants, ui.Player.Profile, page.Type, ui.Player.Now);

    void RefreshRespect()
    {
        foreach (var (tab, page) in tabs.Tabs.Zip(pages)) tab.ToggleBadge(CanRespect(page));
        (respectButton.Active, respectType.Active) = (CanRespect(Shown), !CanRespect(Shown));
    }

    void Respect()
    {
        var reward = RankingCommandProcessor.GetRespectReward(ui.Player.Profile, ui.Player.Constants);
        if (!ui.Claim(new RankingClaimRewardDailyCommandV2 { Id = Shown.Type }, [reward])) return;
        this.PlaySound("applause");
        tabs.Select((tabs.Selected + 1) % pages.Length);
    }

    protected override Node Layout()
    {
        tabs = new TabGroup(firstRankingButton, secondRankingButton, thirdRankingButton);
        board = new RankingBoard(ui, left: 988, top: 44, pages: tabs);
        respectType.Add(new TickDisc(48), new Label(Texts.Strong(30, Colors.Cream), "#ranking_respect_paid"));
        return new FullScreen("scene-festival", blur: 7, wash: Colors.Wash(0.4f), vignette: true)
        {
            board,
            new Row { respectButton, respectType }.Spreading(Spread.Center).At(44, 910, 900, 108),
            new ScreenHead("#label_rankings"),
        };
    }
}
