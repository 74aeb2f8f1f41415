namespace Velmorin.LocalServer.Portal.Pages;

static class PaymentPage
{
    public const string Path = "/payment";

    /// <param name="canDeliver">Asked of the game before it takes coins.</param>
    public static void Map(Routes routes, PortalStore store, Func<PortalPayment, bool> canDeliver)
    {
        routes.Page(Path, request =>
            Find(request, store) is not { } payment ? Page.Expired()
            : payment.Status != PaymentStatus.Open ? Finish(request, payment)
            : canDeliver(payment) ? Offer(payment)
            : SoldOut(payment));

        routes.Form(Path, (request, form) =>
        {
            if (Find(request, store) is not { } payment) return Page.Expired();
            var isPaying = form["decision"] == "pay";
            if (isPaying && payment.Status == PaymentStatus.Open && !canDeliver(payment)) return SoldOut(payment);
            // Stored before the browser leaves: the game looks for the payment as soon as the player is back. A
            // second press finds the payment decided and tells the game what came of the first.
            store.MovePayment(payment.Id, PaymentStatus.Open, isPaying ? PaymentStatus.Paid : PaymentStatus.Cancelled);
            return Finish(request, store.FindPayment(payment.Id)!);
        });
    }

    static PortalPayment? Find(HttpRequest request, PortalStore store) =>
        GameReturn.IsKnown(request) ? store.FindPayment(request.Query["payment"].ToString()) : null;

    static IResult Finish(HttpRequest request, PortalPayment payment) => GameReturn.To(
        request,
        ("success", payment.Status is PaymentStatus.Paid or PaymentStatus.Completed ? "1" : "0"),
        ("payment_id", payment.Id),
        ("game_transaction_id", payment.TransactionId));

    static IResult Offer(PortalPayment payment) => Page.Show("Your purchase", Html.Of($"""
        {Goods(payment)}
        <form method="post" class="choice">
        <button class="price" name="decision" value="pay"><i class="coin"></i>{payment.Coins.ToString("N0", CultureInfo.InvariantCulture)}<b>Pay</b></button>
        <button class="quiet" name="decision" value="cancel">Not now</button>
        </form>
        <p class="note">This portal runs on your own computer. No real money is taken.</p>
        """));

    static IResult SoldOut(PortalPayment payment) => Page.Show("You have this already", Html.Of($"""
        {Goods(payment)}
        <p class="lead">It can't be bought again, so no coins are taken.</p>
        <p class="note">You can close this page and go back to the game.</p>
        """));

    static Html Goods(PortalPayment payment) => Html.Of($"""
        <div class="goods"><span>{(payment.Title == "" ? "Game purchase" : payment.Title)}</span></div>
        """);
}
