namespace Velmorin.Client.Features;

partial class BankWindow
{
    readonly Backdrop backdrop = new(BankPage.BankPicture, blur: 4, wash: Colors.Wash(0.12f), vignette: true, topFade: true);
    readonly ScreenHead head = new();
    [Unnamed] readonly Node pages = new();
    readonly Row changePageButtons = new(24);
    BankGemsPage? bankGemsPage;
    MonthlyCardPage? monthlyCardPage;
    BattlePassPage? battlePassPage;
    BundlesPage? bundlesPage;

    BankFrame Frame => new(head, backdrop);

    protected override Node Layout() => new FullScreen
    {
        backdrop,
        pages.Fill(),
        new Picture("bank-counter") { PreserveAspect = false }.FillBottom(160),
        changePageButtons.AtBottom(22),
        head,
        BankCounters.Of(ui),
    };

    T Hosted<T>(T made) where T : BankPage
    {
        // Made after the window, it doesn't get the name of its field by itself.
        made.Name = char.ToLowerInvariant(typeof(T).Name[0]) + typeof(T).Name[1..];
        pages.Add(made);
        return made;
    }
}
