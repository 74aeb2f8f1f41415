namespace Velmorin.Client.Features;

/// <summary>One bundle in one run of its activity. It reads the profile, so it is always up to date.</summary>
public sealed class BundleWrapper(BundleConfigData config, Player player)
{
    public BundleConfigData ConfigData => config;

    public int Id => config.id;

    /// <summary>How often it has offered itself over the home screen since the game was loaded.</summary>
    public int PushedTimes { get; set; }

    /// <summary>How often it can still be bought.</summary>
    public int Left => BundlesUtils.GetLeft(player.Profile, config, player.Rules);

    public bool CanPurchase => Left > 0;

    public BundleVerdict Verdict => BundlesUtils.Judge(player.Profile, config, player.Rules);
}
