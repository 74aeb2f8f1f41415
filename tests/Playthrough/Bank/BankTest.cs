/*
 * Gives the bank tests their ways into the bank's pages, through payment and back out of the
 * rewards. The openers run a task of BundleVisualUtils and then wait for the window. A payment
 * begins with BeginPayment, which returns the page that the other payment helpers work on.
 * TakeRewards ends a purchase by reading and closing the rewards window.
 */
namespace Velmorin.Playthrough;

/// <summary>What the tests of the bank share.</summary>
public abstract class BankTest : PlayedGame
{
    protected const string NotPaid = "Purchase error!", NoResult = "PurchaseCreateAsync failed";

    /// <summary>
    /// Set in the constructor, so that it holds before any test starts its game.
    /// </summary>
    protected BankTest() => WithShortageOffers = true;

    protected BundleVisualUtils Bundles => Get<BundleVisualUtils>();

    protected void Open(Func<BundleVisualUtils, Task> open)
    {
        Host.Run(() => open(Bundles));
        // Gives the window time to open, since callers tap in it straight away.
        Wait(0.8);
    }

    protected void OpenGems() => Open(bundles => bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: true));

    protected void OpenBundles(string tab = "daily")
    {
        Open(bundles => bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: false));
        // The tabs exist only once the bank is open. An unknown or repeated id makes Single throw.
        Tap(All<BankChangeTabButton>().Single(button => button.NameOrId == tab));
        Wait(0.5);
    }

    protected void OpenCards() => Open(bundles => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(isMonthlyCardFirst: true, isBPFirst: false));

    protected void OpenPass() => Open(bundles => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(isMonthlyCardFirst: false, isBPFirst: true));

    /// <summary>
    /// The two flags choose the page in front; with both false it is the thanks page.
    /// </summary>
    protected void OpenThanks() => Open(bundles => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(isMonthlyCardFirst: false, isBPFirst: false));

    /// <summary>
    /// Groups are looked up by the window's type name. Without an active one the index throws.
    /// </summary>
    protected BundleGroupWrapper GroupOf<TWindow>() => Bundles.Module.GetActiveBundleGroups(new(typeof(TWindow).Name))[0];

    /// <summary>The buttons of that name in the window on top, from left to right.</summary>
    protected List<UIButton> ButtonsNamed(string name) => All<UIButton>().FindAll(button => button.Name == name);

    /// <summary>
    /// Takes the text as drawn after layout, from visible labels only, and skips empty ones so that
    /// no double spaces arise.
    /// </summary>
    protected static string WordsOn(Node node) =>
        string.Join(" ", node.Tree().OfType<Label>().Where(label => label.ActiveInTree).Select(label => label.LaidOut().DrawnText).Where(text => text.Length > 0));

    /// <summary>What a pack of gems gives, from the smallest, 0, upwards.</summary>
    protected ulong GemsOfPack(int pack, bool isFirstTime = true) => GemsIn(Player.Table<ActivitiesShopsConfigProvider>().activitiesShops.Values
        .Where(offer => offer.visual_group == "bank").ElementAt(pack).GetRewards(isFirstTime));

    protected BundleConfigData Bundle(int id) => Player.Table<BundlesConfigsProvider>().Bundles[id];

    protected static ulong GemsIn(IEnumerable<RewardBase> rewards) =>
        (ulong)rewards.Where(reward => reward.RewardId == ResourcesUtils.Gems).Sum(reward => (long)reward.Count);

    /// <returns>The address of the payment page.</returns>
    protected string BeginPayment(UIButton button)
    {
        // Pages opened earlier stay in the list, so only a growing count tells that this payment
        // has its page.
        var before = Host.Browser.Opened.Count;
        Tap(button);
        Until(() => Host.Browser.Opened.Count > before);
        return PortalVisitor.Open(Host.Browser.Opened[^1]);
    }

    /// <summary>
    /// Pays on the page without coming back from it, so the game isn't told by the browser's
    /// return.
    /// </summary>
    protected void PayUnheard(string page) => PortalVisitor.Submit(Server, page, ("decision", "pay"), comesBack: false);

    /// <summary>
    /// Only reads the page and decides nothing: the button to pay is there or it isn't.
    /// </summary>
    protected bool AsksForCoins(string page)
    {
        using var browser = new HttpClient(Server.CreateHandler());
        return browser.GetStringAsync(PortalVisitor.Open(page)).GetAwaiter().GetResult().Contains("value=\"pay\"");
    }

    protected void ReturnWithoutNews()
    {
        // Coming back to the window makes the game look for a result, and finding none is logged
        // as an error that must be announced first.
        ExpectError(NoResult);
        Game.Input.WindowFocused(false);
        Settle();
        Game.Input.WindowFocused(true);
        Until(() => !IsShown<LoadingWindow>());
        Settle();
    }

    /// <summary>Closes the rewards window, and says what it showed.</summary>
    protected List<(string Id, string Count)> TakeRewards()
    {
        // Waits until the window is at rest, so that the cards are all there and Escape closes it.
        Until(() => TopWindow is RewardsWindow { IsAtRest: true }, 5);
        // Read before closing, as the cards go with the window.
        var shown = All<RewardVisual>().ConvertAll(card => (card.Reward!.RewardId, card.Reward.RewardValue));
        Press(Key.Escape);
        return shown;
    }
}
