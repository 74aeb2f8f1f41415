namespace Velmorin.Client.Features;

/// <summary>The union hall: graduates who look for a partner, those who have one, and those who work alone.</summary>
public sealed partial class UnionWindow(GameUi ui, UnionHallRequests hall) : UIWindowBase
{
    public enum PageState { Graduate, United, Workaholic }

    public static readonly string[] QuestTypes = ["union_ambassadors_total", QuestProgressTypes.UnionAmbassador];

    const string RankingType = "Statistic.MaxEarningAmbassador";
    const string GraduatesRoom = "/20";

    PageState pageState;
    Lifetime load = Lifetime.Over;
    List<AmbassadorsUnionOfferDTO> openOffers = [];

    VillageServerData Village => ui.Player.Profile.Village;

    /// <summary>Somebody waits here whose union would pay this insight.</summary>
    public static bool Brings(Player player, string insight) => player.Profile.Village.Ambassadors.Exists(ambassador =>
        IsSingle(player.Profile.Village, ambassador)
        && VillageCommandProcessor.GetInsightReward(player.Profile, player.Rules, ambassador).RewardId == insight);

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#union_window_info"));

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, prepare: _ =>
    {
        if (Windows.LastOpenedWindow == this) return;
        pageState = PageState.Graduate;
        Life.Start(() => Windows.Show<UnionWindow>());
    });

    protected override void OnCreated()
    {
        pages.Init(page =>
        {
            pageState = (PageState)page;
            LoadWindow();
        });
        leaderboardButton.SetOnClickAction(() => Windows.Show(
            new LeaderboardWindow.ShowData(RankingType, RankingTypes.PathOf(RankingType), "#union_leaderboard_earning", "i_income", CancellationToken: Showing)));
    }

    protected override void PrepareForShow()
    {
        pages.Select((int)pageState, instant: true);
        Showing.Every(1, RefreshNumbers);
    }

    protected override void OnShowStart() => this.PlaySound("door_bell");

    void LoadWindow()
    {
        if (Showing.IsOver) return;
        load.End();
        load = Showing.Nested();
        cards.ShowWaiting();
        ShowPageWords();
        load.Start(async token =>
        {
            var offers = await hall.LoadOwnOffers(token);
            // Without an answer the wheel goes on turning, and a tap on a page asks again.
            if (offers is null || token.IsCancellationRequested) return;
            openOffers = offers;
            TellTutorial($"UnionWindow_Page_{pageState}_Shown");
            ShowPageWords();
            ShowCards();
            RefreshNumbers();
            cards.Unfold();
        });
    }

    List<AmbassadorServerData> AmbassadorsOfPage() => Village.Ambassadors.FindAll(ambassador => pageState switch
    {
        PageState.Graduate => IsSingle(Village, ambassador),
        PageState.United => ambassador is { IsSettled: true, PairInfo: not VillageCommandProcessor.AmbassadorNoPair },
        _ => ambassador.PairInfo == VillageCommandProcessor.AmbassadorNoPair,
    });

    static bool IsSingle(VillageServerData village, AmbassadorServerData ambassador) =>
        !ambassador.IsSettled && village.FindSlotOf(ambassador.Id) is null;

    void ShowPageWords()
    {
        countText.Text = AmbassadorsOfPage().Count.Digits() + (pageState == PageState.Graduate ? GraduatesRoom : "");
        pageCapsule.Active = pageState != PageState.Graduate;
        var who = Localization.GetTranslation(pageState == PageState.United ? "#united_unions" : "#workaholics_union");
        pageText.Text = Localization.GetTranslation("#union_information_for_see_ambassadors").Replace("%text%", who);
    }

    void ShowCards()
    {
        var ambassadors = AmbassadorsOfPage();
        if (pageState == PageState.United)
        {
            cards.Show(ambassadors, () => new UnitedAmbassadorsCard(ui), (card, ambassador) => card.Init(ambassador));
            return;
        }

        var firstFree = ambassadors.Find(ambassador => OfferOf(ambassador) is null);
        cards.Show(ambassadors, () => new VillageAmbassadorInUnionHall(ui), (card, ambassador) =>
        {
            card.Init(ambassador);
            if (pageState != PageState.Graduate) return;
            if (OfferOf(ambassador) is { } offer) card.ShowOwnOffer(offer, () => Life.Start(() => CancelOffer(offer)));
            else card.ShowButton("#label_union_find", () => ui.Show(new UnionRequestWindow.ShowData(ambassador, LoadWindow)), ambassador == firstFree);
        });
    }

    AmbassadorsUnionOfferDTO? OfferOf(AmbassadorServerData ambassador) => openOffers.Find(offer => offer.AmbassadorId == ambassador.Id);

    async Task CancelOffer(AmbassadorsUnionOfferDTO offer)
    {
        var page = load;
        if (!await hall.Withdraw(offer))
        {
            LoadWindow();
            return;
        }

        // A later load comes after the withdrawal, and knows of it.
        if (page.IsOver) return;
        openOffers.Remove(offer);
        ShowCards();
    }

    void RefreshNumbers()
    {
        var statistic = ui.Player.Profile.Statistic;
        (incomeText.Value, totalGraduates.Value) = (ui.IncomeText(statistic.IncomeAmbassadors), statistic.GraduateAmbassador.Digits());
        foreach (var card in cards.Cards.OfType<VillageAmbassadorInUnionHall>()) card.RefreshExpiry();
    }
}
