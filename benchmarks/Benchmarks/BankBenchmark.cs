namespace Velmorin.Benchmarks;

/// <summary>The bank's busiest screens while they stand: a frame should take 6 ms.</summary>
static class BankBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        var (bundles, windows) = (game.Get<BundleVisualUtils>(), game.Get<WindowManager>());
        (string Name, Func<Task> Open)[] screens =
        [
            ("gems", () => bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: true)),
            ("bundles", () => bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: false)),
            ("pass", () => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(isMonthlyCardFirst: false, isBPFirst: true)),
            ("parcel", () => windows.Show(new BundleValueWindow.ShowData(bundles.Module.GetActiveBundleGroups(new(nameof(BundleValueWindow)))[0]))),
            ("three days", () => windows.Show<ThreeDaysBundleWindow>()),
            ("fountain", () => windows.Show<SummonFountainOfWishesWindow>()),
            ("recruiting", () => windows.Show<SummonWindow>()),
        ];
        foreach (var (name, open) in screens)
        {
            game.Frames(60, () => open());
            yield return (name, game.Frames(120));
            game.Frames(20, windows.OnClosePress);
        }
    }
}
