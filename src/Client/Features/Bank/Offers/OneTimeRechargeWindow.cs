/*
 * Offers a gift group that it looks up by itself, and hands over several bundles at once. If no
 * group is active, FindGroup gives null and the base window closes.
 */
namespace Velmorin.Client.Features;

/// <summary>The gift for the very first purchase.</summary>
public sealed class OneTimeRechargeWindow(GameUi ui, BundleVisualUtils bundles) : BundleOfferWindow<OneTimeRechargeWindow.ShowData>(ui, bundles, "bundle-crate")
{
    /// <summary>It finds its group by itself.</summary>
    public sealed record ShowData : IShows<OneTimeRechargeWindow>;

    /// <summary>
    /// The class name is the search key, so renaming the class changes which groups are found.
    /// </summary>
    protected override BundleGroupWrapper? FindGroup() => Bundles.Module.GetActiveBundleGroups(new(nameof(OneTimeRechargeWindow))).FirstOrDefault();

    protected override List<RewardBase> RewardsOf(BundleGroupWrapper offered) => [.. Taken(offered).SelectMany(bundle => bundle.ConfigData.rewards)];

    protected override void ShowOffer(BundleGroupWrapper offered) =>
        ShowTitles(Ui.OwnKeyOr("#bundle_name_" + Bundle.Id.Digits(), "#label_rewards"), "", "#bank_first_purchase_gift");

    protected override async Task<bool> Buy(BundleGroupWrapper offered)
    {
        // Only a Ready bundle is claimed here. Otherwise the bank opens and false keeps the base
        // from showing rewards and hiding the window.
        if (Bundle.Verdict == BundleVerdict.Ready) return Ui.Player.Execute(offered.Purchase(Taken(offered).ConvertAll(bundle => bundle.Id)));
        await Bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: false);
        return false;
    }

    /// <summary>Those that come with the first: none of them asks for more.</summary>
    List<BundleWrapper> Taken(BundleGroupWrapper offered) =>
        offered.GetBundlesToShow.FindAll(bundle => bundle.ConfigData.price_value <= Bundle.ConfigData.price_value);
}
