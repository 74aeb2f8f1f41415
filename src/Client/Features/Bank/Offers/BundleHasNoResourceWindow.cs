namespace Velmorin.Client.Features;

/// <summary>A basket from next door, for a player who has run out of something.</summary>
public sealed class BundleHasNoResourceWindow(GameUi ui, BundleVisualUtils bundles)
    : BundleOfferWindow<BundleHasNoResourceWindow.ShowData>(ui, bundles, "bundle-basket")
{
    public sealed record ShowData(BundleGroupWrapper BundleGroupWrapper) : IShows<BundleHasNoResourceWindow>;

    protected override BundleGroupWrapper FindGroup() => Data.BundleGroupWrapper;

    protected override void ShowOffer(BundleGroupWrapper offered) =>
        ShowTitles(TitleKey("1"), TitleKey("centered"), TitleKey("2"), TitleKey("3"), TitleKey("4"));
}
