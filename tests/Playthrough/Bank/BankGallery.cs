namespace Velmorin.Playthrough;

public class BankGallery : BankTest
{
    [Fact]
    public void Counter()
    {
        Start(Sample.Veteran);
        OpenGems();
        Keep("gems");
        foreach (var tab in new[] { "daily", "weekly", "outfitting" })
        {
            OpenBundles(tab);
            Keep("bundles-" + tab);
        }
        OpenThanks();
        Keep("thanks");
        OpenCards();
        Keep("cards");
        Press(Key.Escape);
        Open(bundles => bundles.OpenBankEventWindowPages(["barrels"], null, "zahira_SkeletonData"));
        Keep("event");
    }

    [Fact]
    public void Pass()
    {
        Start(Sample.FirstHour);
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
        Until(IsShown<BundleHasNoResourceWindow>, 5);
        Keep("shortage");
    }
}
