/*
 * Checks what the bank's bundles and its pass offer, when they come and go, and what they pay out.
 * Tests start a game, open a page through the helpers of BankTest, buy or claim, and compare the
 * words on the buttons with the rewards shown. Many then let days pass with Sleep, since runs,
 * reminders and passes end by the clock. Some ask the bundle module directly, without a window.
 */
namespace Velmorin.Playthrough;

public class BundleWindowsTests : BankTest
{
    [Fact]
    public void A_free_bundle_is_taken_once_a_day_also_when_the_day_ends_at_the_counter()
    {
        Start();
        OpenBundles();
        Assert.True(Get<BankHome>().BundlesButton()!.HasDot);

        // The counter is opened once, before the loop, so the second round shows that the page
        // renews itself when the day ends.
        for (var day = 0; day < 2; day++)
        {
            Assert.Equal(Said("#free") + " !", WordsOn(ButtonsNamed("buyBundleButton")[0]));
            Tap(ButtonsNamed("buyBundleButton")[0]);
            Assert.Contains(("basic_hire_card", "3"), TakeRewards());
            // The free bundle has no button any more, but its card stays first and says that it is
            // sold out.
            Assert.Equal(new[] { 102, 103 }.Select(id => $"{Bundle(id).price_value}"), ButtonsNamed("buyBundleButton").Select(WordsOn));
            Assert.Contains(Said("#label_sold_out"), WordsOn(All<BankWindowBundleView>()[0]));
            Assert.DoesNotContain("!", WordsOn(TopWindow!));
            Sleep(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void What_has_been_taken_keeps_its_place_until_the_tab_opens_anew()
    {
        Start();
        Give("gems", 1000);
        OpenBundles();
        var places = Places();
        Tap(ButtonsNamed("buyBundleButton")[0]);
        TakeRewards();
        // Names and positions are compared together, so a card that moved would be noticed as well
        // as one that vanished.
        Assert.Equal(places, Places());
        Keep("one-taken");

        // Only leaving the tab and coming back sorts the cards anew, and then the taken bundle is
        // left out.
        Tap(All<BankChangeTabButton>().Single(button => button.NameOrId == "weekly"));
        Tap(All<BankChangeTabButton>().Single(button => button.NameOrId == "daily"));
        Assert.Equal(2, Places().Count);

        List<(string, Vector2)> Places() => All<BankWindowBundleView>().ConvertAll(card => (Text(card, "nameTMP"), card.ToCanvas(default)));

        string Text(Node card, string label) => ((Label)card.Find(label)!).Text;
    }

    [Fact]
    public void A_run_whose_time_is_up_offers_nothing_until_the_next_begins()
    {
        Start();
        Sleep(TimeSpan.FromDays(1));
        Assert.False(Bundles.Module.HasAnyActiveBundleGroup(new(Tab: "daily")));
        // The end of a run closes its groups at once, but the next run begins only with this
        // check.
        Get<ClientActivities>().CheckActivities();
        Assert.True(Bundles.Module.HasAnyFreeBundle(new(Tab: "daily")));
    }

    [Fact]
    public void A_group_that_has_opened_stays_until_its_own_end()
    {
        // Ties the daily group to owning one wish coin. The sheet has to be changed before the
        // game starts.
        Sheets = With(Changed<BundleGroupsConfigsProvider>("daily,scene-bank,,,", "daily,scene-bank,has_resource_now_total,1,wish_coin"));
        Start();
        BundleFilter daily = new(Tab: "daily");
        Assert.False(Bundles.Module.HasAnyActiveBundleGroup(daily));
        Give("wish_coin", 1);
        Assert.True(Bundles.Module.HasAnyActiveBundleGroup(daily));
        Change(profile => profile.Resources.Resources["wish_coin"] = 0);
        // The condition counts for opening only: the coin is gone, and the group stays.
        Assert.True(Bundles.Module.HasAnyActiveBundleGroup(daily));
        Sleep(TimeSpan.FromDays(1));
        Get<ClientActivities>().CheckActivities();
        // In the new run the condition is tested again, and without a coin the group remains
        // closed.
        Assert.False(Bundles.Module.HasAnyActiveBundleGroup(daily));
    }

    [Fact]
    public void Too_few_gems_bring_a_neighbour_with_a_basket()
    {
        Start();
        // The bundle costs 30: the 10 here and the 20 from the basket pay for it exactly, which
        // leaves 0.
        Change(profile => profile.Resources.Resources["gems"] = 10);
        OpenBundles();

        Tap(ButtonsNamed("buyBundleButton")[1]);
        Assert.True(IsShown<NotEnoughWindow>());
        Tap("BundleHasNoResourceWindow/purchaseButton");
        Assert.Equal([("gems", "20")], TakeRewards());
        // The shortage window closes by itself once the gems are there, and the purchase has to be
        // tapped again.
        Until(() => !IsShown<NotEnoughWindow>(), 1);
        Tap(ButtonsNamed("buyBundleButton")[1]);

        Assert.Contains(("earning_card", "1"), TakeRewards());
        Assert.Equal(0UL, Player.Count("gems"));
        Assert.Contains(Said("#limit_val", 2), WordsOn(All<BankWindowBundleView>()[1]));
    }

    [Fact]
    public void All_in_one_is_gone_when_the_rest_costs_less_one_by_one()
    {
        Start();
        OpenBundles("outfitting");
        Assert.Single(ButtonsNamed("buyWithOneButton"));

        Tap(ButtonsNamed("buyBundleButton")[0]);
        PayInBrowser();
        TakeRewards();

        // Two outfits remain at 199 each, 398 together, and the button for buying all at once has
        // gone.
        Assert.Equal(["199", "199"], ButtonsNamed("buyBundleButton").Select(WordsOn));
        Assert.Empty(ButtonsNamed("buyWithOneButton"));
        Keep("one-of-the-outfits");
    }

    [Fact]
    public void A_parcel_offers_itself_once_and_closes_when_its_week_is_over()
    {
        Start();
        var parcel = Assert.Single(Bundles.Module.GetActiveBundlesToPush("HomeMainWindow"));
        // Counts as having been offered, which is what keeps the parcel from being pushed a second
        // time.
        parcel.Bundles[0].PushedTimes++;
        Assert.Empty(Bundles.Module.GetActiveBundlesToPush("HomeMainWindow"));

        Show(new BundleValueWindow.ShowData(parcel));
        // The window is still open when the week ends and has to close without a tap.
        Sleep(TimeSpan.FromDays(7));
        Until(() => !IsShown<BundleValueWindow>(), 2);
    }

    /// <summary>
    /// The number of rewards chooses the card: 4 fit the one-row card, 7 two rows and 8 three. With
    /// a vip price there is a bar, and 12 still fit two rows while 13 need three.
    /// </summary>
    [Theory]
    [InlineData("gems", 4, 1, false)]
    [InlineData("gems", 7, 2, false)]
    [InlineData("gems", 8, 3, false)]
    [InlineData("vip", 12, 2, true)]
    [InlineData("vip", 13, 3, true)]
    [InlineData("gems", 30, 3, false)]
    public void Each_bundle_gets_the_card_that_holds_it(string priceId, int rewards, int rows, bool hasBar)
    {
        Start();
        OpenBundles();
        // The list begins with vip points, which get no card of their own: with rewards at 4 there
        // are five entries and four cards.
        var row = new BundleConfigData
        {
            id = 101,
            price_id = priceId,
            price_value = 5,
            label = ["-50%"],
            use_main_reward_view = rewards == 7,
            rewards = [new("resource", "vip", 5), .. Enumerable.Range(1, rewards).Select(count => new RewardBase("resource", "wish_coin", count))],
        };
        var place = All<BankWindowBundlesPageElement>()[1];

        // Fills a card already on the page with the made-up row, so no sheet has to hold one for
        // each case.
        place.Init(new(new BundleWrapper(row, Player), GroupOf<BankWindow>()), () => { });

        Assert.Equal(new(rows, hasBar), BankWindowBundlesPageElement.KindOf(row));
        Assert.Equal(rewards, place.Tree().OfType<RewardVisual>().Count(card => card.ActiveInTree));
        Keep($"card-of-{rewards}");
    }

    [Fact]
    public void The_pass_pays_all_that_is_reached_and_the_golden_one_what_was_missed()
    {
        Start();
        Give("bp_points", 110);
        OpenPass();
        var claim = Said("#button_claim") + " !";
        // With 110 points two steps can be claimed, and the third button still asks for progress.
        Assert.Equal([claim, claim, Said("#battle_pass_get_progress") + " !"], ButtonsNamed("button").Take(3).Select(WordsOn));

        // One tap pays both steps that are reached, whichever button is used.
        Tap(ButtonsNamed("button")[1]);
        Assert.Equal([("gems", "20"), ("basic_hire_card", "10")], TakeRewards());
        // With the free rewards taken, the same button now leads to the offer of the golden pass.
        Tap(ButtonsNamed("button")[0]);
        Tap("BattlePassBuyPremiumWindow/buyPremiumButton");
        PayInBrowser();

        // Buying it pays the golden rewards of the steps already reached, without a further claim.
        Assert.Equal(["gems", "earning_card", "basic_elixir", "gift_box", "wish_box"], TakeRewards().Select(reward => reward.Id));
        Assert.Empty(ButtonsNamed("buyPremiumButton"));
        Keep("golden-pass");
        Tap(ButtonsNamed("questsButton")[0]);
        Assert.IsType<QuestsListWindow>(TopWindow);
        Press(Key.Escape);
        Tap(ButtonsNamed("shopButton")[0]);
        Assert.IsType<ShopWindow>(TopWindow);
    }

    [Fact]
    public void A_full_pass_shows_its_end_and_makes_way_for_the_next()
    {
        Start();
        Give("bp_points", 5000);
        OpenPass();
        Keep("full-pass");
        // The gold elements are gone once the pass is full.
        Assert.Empty(All<BankBattlePassGoldElement>());

        // Takes the clock into the next pass, which starts without points, so its first button
        // asks for progress again.
        Sleep(TimeSpan.FromDays(29));

        Assert.Contains(Said("#family_id_amara_name"), WordsOn(All<SkinRewardView>()[0]));
        Assert.StartsWith(Said("#battle_pass_get_progress"), WordsOn(ButtonsNamed("button")[0]));
    }

    [Fact]
    public void Daily_reminders_go_out_when_seen_and_come_back_the_next_day()
    {
        Start();
        for (var day = 0; day < 2; day++)
        {
            // The first look finds both reminders lit, and opening the two pages puts them out for
            // the second look on the same day.
            foreach (var isFirstLook in new[] { true, false })
            {
                // Fetched again for each look, so that the dot is the current one.
                var button = Get<BankHome>().ThreeDaysButton()!;
                Assert.Equal(isFirstLook, button.HasDot);
                Host.Run(button.Open);
                Press(Key.Escape);
                OpenPass();
                Assert.Equal(isFirstLook, WordsOn(ButtonsNamed("button")[0]).EndsWith('!'));
                Press(Key.Escape);
            }
            Sleep(TimeSpan.FromDays(1));
        }
    }
}
