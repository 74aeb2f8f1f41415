/*
 * Walks through the bank, its offers and the windows for summoning, and hands each state to Keep
 * under a name. Most tests assert nothing and only bring the game into a state worth looking at,
 * by giving resources or changing the profile before a window is shown. The last test does check
 * its result, with a small window of its own that holds the social page alone.
 */
namespace Velmorin.Playthrough;

public class BankGallery : BankTest
{
    [Fact]
    public void Counter()
    {
        Start(Sample.Veteran);
        OpenGems();
        Keep("gems");
        // OpenBundles finds a tab by its id, so a name that the bank doesn't have stops the test.
        foreach (var tab in new[] { "daily", "weekly", "outfitting" })
        {
            OpenBundles(tab);
            Keep("bundles-" + tab);
        }
        OpenThanks();
        Keep("thanks");
        OpenCards();
        Keep("cards");
        // Leaves the bank before the event pages are opened.
        Press(Key.Escape);
        Open(bundles => bundles.OpenBankEventWindowPages(["barrels"], null, "zahira_SkeletonData"));
        Keep("event");
    }

    [Fact]
    public void Pass()
    {
        Start(Sample.FirstHour);
        // The reward reached with 60 points is taken first, so that after 70 more the pass shows
        // claimed and open steps side by side.
        Give("bp_points", 60);
        OpenPass();
        Tap(ButtonsNamed("button")[0]);
        TakeRewards();
        Give("bp_points", 70);
        OpenPass();
        Keep("pass");
        Tap(ButtonsNamed("buyPremiumButton")[0]);
        Keep("pass-offer");
    }

    [Fact]
    public void Offers()
    {
        Start(Sample.FirstHour);
        // Needs a running group for this window in the first hour, since GroupOf takes the first
        // one and fails without any.
        Show(new BundleValueWindow.ShowData(GroupOf<BundleValueWindow>()));
        Keep("value");
        Press(Key.Escape);
        Show(new BundleSkinWindow.ShowData(GroupOf<BundleSkinWindow>()));
        Keep("skin");
        Press(Key.Escape);
        Show(new OneTimeRechargeWindow.ShowData());
        Keep("first-purchase");
        Press(Key.Escape);
        Show(new NotEnoughWindow.ShowData("gems", 1_000_000));
        // The offer comes up some time after the shortage itself, so it has to be waited for.
        Until(IsShown<BundleHasNoResourceWindow>, 5);
        Keep("shortage");
    }

    [Fact]
    public void Three_days()
    {
        Start(Sample.FirstHour);
        Show<ThreeDaysBundleWindow>();
        Keep("three-days");
        // The pack is bought now and its first day claimed, so the second page shows a reward that
        // has to wait.
        Change(profile => profile.Purchases.ThreeDaysBundleData = new() { ThreeDaysBundleClaimedDay = 1, ThreeDaysBundlePurchasedDate = Player.Now.ToISOFormat() });
        Tap(All<BankChangePageButton>()[1]);
        Keep("three-days-waiting");
    }

    [Fact]
    public void Fountain()
    {
        Start(Sample.FirstHour);
        Give("wish_coin", 14);
        // Together with the ten wishes made below, this goes towards the guaranteed reward opened
        // at the end.
        Give("fountain_of_wishes_guaranteed_resource", 38);
        Show<SummonFountainOfWishesWindow>();
        Keep("fountain");
        Tap("SummonFountainOfWishesWindow/chancesButton");
        Keep("chances");
        Press(Key.Escape);
        Tap("SummonFountainOfWishesWindow/summonX10");
        // Kept once right after the tap and once 1.6 later, to have both the start and the
        // outcome.
        Keep("wish", after: 0);
        Keep("wishes", after: 1.6);
        Press(Key.Escape);
        Tap("SummonFountainOfWishesWindow/guaranteedRewardButton");
        Keep("gift");
    }

    [Fact]
    public void Recruiting()
    {
        Start(Sample.FirstHour);
        Give("guild_ticket", 14);
        Show<SummonWindow>();
        Keep("office", after: 1);
        foreach (var door in new[] { "fellowsButton", "familyButton", "archdemonsButton", "mtFellowButton" })
        {
            Tap("SummonWindow/" + door);
            Keep(door);
            // Returns to the office, where the next door can be tapped.
            Press(Key.Escape);
        }
    }

    [Fact]
    public void The_social_page_leaves_out_a_link_that_is_not_set()
    {
        Start();
        Show(new SocialWindow.ShowData(new PortalPages(Game: "https://portal.test/velmorin")));
        Keep("social");
        Tap(ButtonsNamed("gamePageButton")[0]);
        Assert.Equal("https://portal.test/velmorin", Host.Browser.Opened[^1]);

        // Shown again without links: the game button is gone, but both tabs remain.
        Show(new SocialWindow.ShowData(new PortalPages()));
        Assert.Empty(ButtonsNamed("gamePageButton"));
        Assert.Equal(["InviteFriends", "EmailBound"], All<BankChangeTabButton>().Select(tab => tab.NameOrId));
    }

    /// <summary>
    /// Holds the social page without the rest of the bank, so that a test can choose the links.
    /// </summary>
    sealed class SocialWindow : UIWindowBase<SocialWindow.ShowData>
    {
        public sealed record ShowData(PortalPages Links) : IShows<SocialWindow>;

        readonly BankFrame frame = new(new ScreenHead(), new Backdrop());
        BankSocialPage? page;

        protected override Node Layout() => new FullScreen { frame.Backdrop!, frame.Head };

        protected override void PrepareForShow()
        {
            // The window can be prepared again with other links, so the former page goes first;
            // otherwise its buttons would still be found.
            page?.DestroyNow();
            Add(page = new BankSocialPage(frame, Data.Links));
            page.Init();
        }
    }
}
