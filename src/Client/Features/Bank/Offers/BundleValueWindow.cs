/*
 * Offers the group handed over in ShowData with a parcel picture and up to three titles, leaving
 * purchase, rewards and timer to the base window.
 */
namespace Velmorin.Client.Features;

/// <summary>A parcel that is worth more than it costs.</summary>
public sealed class BundleValueWindow(GameUi ui, BundleVisualUtils bundles) : BundleOfferWindow<BundleValueWindow.ShowData>(ui, bundles, "bundle-parcel")
{
    public sealed record ShowData(BundleGroupWrapper BundleGroupWrapper) : IShows<BundleValueWindow>;

    protected override BundleGroupWrapper FindGroup() => Data.BundleGroupWrapper;

    protected override void ShowOffer(BundleGroupWrapper offered) => ShowTitles(TitleKey("1"), TitleKey("centered"), TitleKey("2"));
}
