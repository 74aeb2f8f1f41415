using Velmorin.LocalServer.Portal;

namespace Velmorin.Playthrough;

/// <summary>One purchase of each kind, by taps and through the portal's own page.</summary>
public class PurchaseTests : BankTest
{
    public enum Kind { Gems, Bundle, AllInOne, MonthlyCard, AnnualCard, Pass, ThreeDays }

    [Theory]
    [MemberData(nameof(Offers))]
    public void What_is_paid_is_shown_gained_and_there_after_a_restart(Kind kind, int coins, bool arrivesAtTheNextLoad)
    {
        Start(profile => profile.Profile.PlayerRank = 4);
        var (before, gems) = (Player.Count("gems"), GemsOf(kind));
        Tap(ButtonOf(kind));

        if (arrivesAtTheNextLoad)
        {
            // On a device that knows nothing of it.
            Until(() => IsAtPaymentPage);
            PayUnheard(Host.Browser.Opened[^1]);
            Store.Delete(PendingPurchase.CommandDataToApplyRewardPrefsKey);
            Restart();
            Until(IsShown<RewardsWindow>, 2);
        }
        else PayInBrowser();
        Assert.Equal(before + gems, Player.Count("gems"));
        Assert.Contains(("gems", gems.Digits()), Find<RewardsWindow>(nameof(RewardsWindow)).Tree().OfType<RewardVisual>()
            .Select(card => (card.Reward!.RewardId, card.Reward.RewardValue)));
        Restart();

        Assert.Equal(coins, Assert.Single(Server.Portal.PaidPayments(Profile.Profile.QuilloraRawUserId!)).Coins);
        Assert.Equal(before + gems, Player.Count("gems"));
        Assert.InRange(Player.Count("real"), 0UL, 1UL);
        // The gift for a first purchase asks for this. The cards have no list of rewards that could hold it.
        if (kind is not (Kind.MonthlyCard or Kind.AnnualCard)) Assert.NotEqual(0UL, Player.Count(ResourcesUtils.Vip));
    }

    public static IEnumerable<object[]> Offers() =>
        from offer in new (Kind Kind, int Coins)[]
        {
            (Kind.Gems, 499), (Kind.Bundle, 499), (Kind.AllInOne, 499), (Kind.MonthlyCard, 499), (Kind.AnnualCard, 3999), (Kind.Pass, 999),
            (Kind.ThreeDays, 499),
        }
        from late in new[] { false, true }
        select new object[] { offer.Kind, offer.Coins, late };

    [Theory]
    [InlineData(Kind.Bundle)]
    [InlineData(Kind.AllInOne)]
    [InlineData(Kind.MonthlyCard)]
    [InlineData(Kind.Pass)]
    [InlineData(Kind.ThreeDays)]
    public void What_was_paid_twice_buys_the_next_offer_of_its_price(Kind kind)
    {
        PayTwice(kind);
        var (gems, pages) = (Player.Count("gems"), Host.Browser.Opened.Count);

        OpenGems();
        var pack = kind == Kind.Pass ? 2 : 1;
        Tap(ButtonsNamed("button")[pack]);
        TakeRewards();
        Restart();

        Assert.Equal(gems + GemsOfPack(pack), Player.Count("gems"));
        Assert.Equal((2, pages), (Profile.Purchases.Purchases.Count, Host.Browser.Opened.Count));
    }

    [Fact]
    public void A_newcomer_sees_at_once_what_came_with_the_start()
    {
        Start();
        OpenGems();
        PayUnheard(BeginPayment(ButtonsNamed("button")[0]));
        var gems = GemsOfPack(0).Digits();
        Restart();
        Assert.Equal([("gems", gems)], TakeRewards());
        Show<HomeMainWindow>(hideOtherWindows: true);
        Wait(2);
        Assert.False(IsShown<RewardsWindow>());
    }

    [Fact]
    public void What_is_paid_late_is_shown_after_the_scene()
    {
        Start();
        ExpectError(NotPaid);
        OpenGems();
        var page = BeginPayment(ButtonsNamed("button")[0]);
        ReturnWithoutNews();
        _ = Get<DialogueModule>().ShowDialogueSequence("meet_kofi");
        Until(() => TopWindow is DialogueWindow { HasArrived: true });

        PayUnheard(page);
        Game.Input.WindowFocused(false);
        Settle();
        Game.Input.WindowFocused(true);
        Until(() => Player.Count("gems") > 0);
        Wait(1);

        Assert.IsType<DialogueWindow>(TopWindow);
        Tap("DialogueWindow/SkipButton");
        Assert.Equal([("gems", GemsOfPack(0).Digits())], TakeRewards());
    }

    [Fact]
    public void What_is_paid_late_does_not_wait_for_a_lesson_that_waits_in_silence()
    {
        Start(Sample.FirstHour, (profile, _) => profile.Tutorial.TutorialProgress.Remove("intro2"));
        Until(() => Get<TutorialModule>().IsTutorialRunning("intro2", out _));
        ExpectError(NotPaid);
        OpenGems();
        var page = BeginPayment(ButtonsNamed("button")[0]);
        ReturnWithoutNews();

        PayUnheard(page);
        Game.Input.WindowFocused(false);
        Settle();
        Game.Input.WindowFocused(true);

        Assert.Equal([("gems", GemsOfPack(0).Digits())], TakeRewards());
    }

    [Fact]
    public void Who_is_signed_out_is_led_to_the_title_to_sign_in()
    {
        const string signIn = "LoadingScreenUIWindow/emailLoginGameButton";
        Start();
        Reload();
        Tap(signIn);
        PortalVisitor.Submit(Server, Host.Browser.Opened[^1], ("name", "Mira"));
        UntilBrowserIsBack(() => !Sees(signIn));
        Get<QuilloraBootstrap>().SignOut();
        ExpectError("code 409");
        SetSail();
        OpenGems();
        var pages = Host.Browser.Opened.Count;

        Tap(ButtonsNamed("button")[0]);
        Until(IsShown<TwoButtonsWindow>);
        Keep("signed-out");
        Reload(() => Tap("TwoButtonsWindow/rightConfirmButton"));

        Assert.True(Sees(signIn));
        Assert.Equal(pages, Host.Browser.Opened.Count);
    }

    [Fact]
    public void A_sign_in_that_ends_after_setting_sail_takes_no_purchase_away()
    {
        Launch();
        Settle();
        Tap("LoadingScreenUIWindow/emailLoginGameButton");
        SetSail();
        PortalVisitor.Submit(Server, Assert.Single(Host.Browser.Opened), ("name", "Mira"));

        OpenGems();
        var gems = GemsOfPack(0).Digits();
        Tap(ButtonsNamed("button")[0]);
        PayInBrowser();

        Assert.Equal([("gems", gems)], TakeRewards());
    }

    [Theory]
    [InlineData(Kind.Gems, true)]
    [InlineData(Kind.Bundle, false)]
    [InlineData(Kind.AllInOne, false)]
    [InlineData(Kind.AnnualCard, false)]
    [InlineData(Kind.Pass, false)]
    [InlineData(Kind.ThreeDays, false)]
    public void An_older_page_takes_no_coins_for_what_can_be_had_once(Kind kind, bool sellsOften)
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        ExpectError(NotPaid);
        var button = ButtonOf(kind);
        var older = BeginPayment(button);
        ReturnWithoutNews();
        var newer = BeginPayment(button);

        PayUnheard(newer);
        Assert.Equal(sellsOften, AsksForCoins(older));
        ReturnWithoutNews();
        Assert.True(IsShown<RewardsWindow>());

        Assert.Equal(sellsOften, AsksForCoins(older));
        PayUnheard(older);
        Assert.Equal(sellsOften ? 2 : 1, Server.Portal.PaidPayments(Profile.Profile.QuilloraRawUserId!).Count);
    }

    [Fact]
    public void What_was_paid_twice_arrives_when_it_is_on_offer_again()
    {
        PayTwice(Kind.Bundle);
        var gems = Player.Count("gems");

        Restart(away: TimeSpan.FromDays(8));

        Assert.Equal((2, gems + GemsOf(Kind.Bundle)), (Profile.Purchases.Purchases.Count, Player.Count("gems")));
    }

    [Fact]
    public void A_new_card_leaves_the_player_the_days_of_the_old_one()
    {
        Start(profile =>
        {
            profile.Profile.PlayerRank = 3;
            profile.MonthlyCards.MonthlyCards.Add(new() { Type = "Monthly", EndDateTime = "2026-05-31 10:00:00", LastClaimedDateTime = "2026-05-29 10:00:00" });
        });
        var (gems, days) = (Player.Count("gems"), MonthlyCardCommandProcessor.GetClaimRewardsCount(Profile, "Monthly", Player.Now));
        Assert.NotEqual(0UL, days);

        Tap(ButtonOf(Kind.MonthlyCard));
        PayInBrowser();

        Assert.Equal(gems + days * Player.Constants.monthly_card_daily_reward + GemsOf(Kind.MonthlyCard), Player.Count("gems"));
    }

    [Fact]
    public void The_first_pack_counts_twice_and_opens_the_gifts_of_thanks()
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        Show(new OneTimeRechargeWindow.ShowData());
        Assert.Equal(Said("#recharge_button"), Text("OneTimeRechargeWindow/purchaseButton"));
        Tap("OneTimeRechargeWindow/purchaseButton");
        Tap(All<BankChangePageButton>()[0]);
        Wait(0.6);

        var usual = GemsOfPack(0, isFirstTime: false);
        Assert.Equal(2 * usual, GemsOfPack(0));
        foreach (var gems in new[] { 2 * usual, usual })
        {
            Assert.Equal(gems > usual, WordsOn(All<BankGemsLot>()[0]).Contains($"{Said("#bank_first_time")} +{usual}"));
            Tap(ButtonsNamed("button")[0]);
            PayInBrowser();
            Assert.Equal([("gems", gems.Digits())], TakeRewards());
        }
        Press(Key.Escape);
        Assert.True(Bundles.ShouldShowMainWindowOneTimeRechargeBadge());
        Tap("OneTimeRechargeWindow/purchaseButton");
        Assert.Contains(("wish_coin", "5"), TakeRewards());
        Assert.False(IsShown<OneTimeRechargeWindow>());

        OpenThanks();
        var (claim, buy) = (Said("#claim_all") + " !", Said("#recharge_button"));
        Assert.Equal([claim, buy, buy, claim], ButtonsNamed("buyBundleButton").Select(WordsOn));
    }

    [Fact]
    public void After_all_in_one_the_bank_closes()
    {
        Start();
        Tap(ButtonOf(Kind.AllInOne));
        PayInBrowser();
        Assert.Equal(4, TakeRewards().Count);
        Assert.False(IsShown<BankWindow>());
    }

    [Fact]
    public void A_card_pays_the_days_that_were_missed()
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        Tap(ButtonOf(Kind.MonthlyCard));
        PayInBrowser();
        TakeRewards();
        Keep("card-running");

        Restart(away: TimeSpan.FromDays(2));
        OpenCards();
        Tap(Assert.Single(ButtonsNamed("claimButton")));

        Assert.Contains(("gems", "180"), TakeRewards());
        Assert.Empty(ButtonsNamed("claimButton"));
        Assert.Single(ButtonsNamed("buyButton"));
    }

    [Fact]
    public void The_three_days_come_one_by_one()
    {
        Start(profile => profile.Purchases.ThreeDaysBundleData = new() { ThreeDaysBundleClaimedDay = 1, ThreeDaysBundlePurchasedDate = "2026-06-01 11:00:00" });
        var home = Get<BankHome>();
        Assert.Equal(0, Host.Run(home.PushThreeDays));
        Show<ThreeDaysBundleWindow>();
        Assert.True(Sees("ThreeDaysBundleWindow/waitUntilTomorrowTMP"));

        Sleep(TimeSpan.FromDays(2));
        Assert.True(home.ThreeDaysButton()!.HasDot);
        Tap("ThreeDaysBundleWindow/claimButton");
        Assert.Contains(("wish_coin", "5"), TakeRewards());
        Tap("ThreeDaysBundleWindow/claimButton");

        Assert.True(Profile.HasFamily("yuna"));
        Assert.Null(home.ThreeDaysButton());
    }

    [Fact]
    public void Who_is_here_already_brings_fragments_and_no_second_introduction()
    {
        Start(Sample.Veteran);
        var button = ButtonOf(Kind.ThreeDays);
        Assert.Equal([("fellowfragment_ilvar", "40"), ("gems", "200")], All<RewardVisual>().Select(card => (card.Reward!.RewardId, card.Reward.RewardValue)));
        AssertReads("ThreeDaysBundleWindow/fellow/plate", Said("#storage_tab_fragments") + " +40");
        Keep("three-days-for-friends");
        Tap(button);
        PayInBrowser();

        Assert.Equal([("fellowfragment_ilvar", "40"), ("gems", "200")], TakeRewards());
    }

    /// <summary>In two pages that are open at once, on a portal that doesn't ask the game. Only one payment can be granted.</summary>
    void PayTwice(Kind kind)
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        ExpectError(NotPaid);
        var button = ButtonOf(kind);
        var first = PortalVisitor.PaymentOn(BeginPayment(button));
        ReturnWithoutNews();
        PayUnheard(BeginPayment(button));
        Assert.True(Server.Portal.MovePayment(first, PaymentStatus.Open, PaymentStatus.Paid));
        Restart();
        Assert.Single(Profile.Purchases.Purchases);
        Until(IsShown<RewardsWindow>, 2);
    }

    /// <summary>The gems that come with an offer on the day that it is bought.</summary>
    ulong GemsOf(Kind kind) => kind switch
    {
        Kind.Gems => GemsOfPack(1),
        Kind.Bundle => GemsIn(Bundle(202).rewards),
        Kind.AllInOne => GemsIn(new[] { 301, 302, 303 }.SelectMany(id => Bundle(id).rewards)),
        Kind.MonthlyCard => Player.Constants.monthly_card_purchase_reward,
        Kind.AnnualCard => Player.Constants.annual_card_purchase_reward,
        Kind.Pass => GemsIn(Player.Table<BattlePassConfigProvider>().battlePasses["bp1"].BuyPremiumRewards),
        _ => GemsIn(Player.Table<ActivitiesShopsConfigProvider>().activitiesShops["threedays1"].rewards),
    };

    UIButton ButtonOf(Kind kind)
    {
        switch (kind)
        {
            case Kind.Gems:
                OpenGems();
                return ButtonsNamed("button")[1];
            case Kind.Bundle:
                OpenBundles("weekly");
                return ButtonsNamed("buyBundleButton")[1];
            case Kind.AllInOne:
                OpenBundles("outfitting");
                return ButtonsNamed("buyWithOneButton")[0];
            case Kind.MonthlyCard or Kind.AnnualCard:
                OpenCards();
                return ButtonsNamed("buyButton")[kind == Kind.MonthlyCard ? 0 : 1];
            case Kind.Pass:
                OpenPass();
                Tap(ButtonsNamed("buyPremiumButton")[0]);
                return ButtonsNamed("buyPremiumButton")[0];
            default:
                Show<ThreeDaysBundleWindow>();
                return ButtonsNamed("purchaseButton")[0];
        }
    }
}
