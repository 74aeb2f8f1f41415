using Velmorin.LocalServer.Portal;

namespace Velmorin.LocalServer.Tests;

public sealed class PurchasesServerTests : IDisposable
{
    const string Offer = "bundle202";
    const decimal Price = 4.99m;

    readonly TestServer test = new();

    public enum Mishap
    {
        None,
        StartNeverArrives,
        ClientKilledBeforeSending,
        ServerKilledAfterPayment,
        ServerKilledInTheBatch,
        ServerKilledAfterTheBatch,
        GameBackFromCopy,
        BatchSentTwice,
        PaymentSentAgain,
        SentByAnotherPlayer,
        SentFromAnotherServer,
    }

    static string OtherServer => ServerRegion.All.Last().Prefix.TrimEnd('-') + "-1";

    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    public void Dispose() => test.Dispose();

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void What_is_paid_is_credited_exactly_once(Mishap mishap)
    {
        var player = test.NewPlayer();
        var payment = Pay(player, announce: mishap != Mishap.StartNeverArrives);
        switch (mishap)
        {
            case Mishap.ClientKilledBeforeSending:
                Credit(player, payment);
                break;
            case Mishap.ServerKilledAfterPayment:
                test.Restart();
                break;
            case Mishap.ServerKilledInTheBatch:
                // Whatever ends the batch after the payment was marked takes the mark back.
                Credit(player, payment);
                var halfDone = player.TakeBatch();
                halfDone.StateHash++;
                AssertRefused(player, halfDone);
                test.Restart();
                break;
            case Mishap.ServerKilledAfterTheBatch:
                Credit(player, payment).SendBatch().EnsureAccepted();
                test.Restart();
                break;
            case Mishap.GameBackFromCopy:
                test.Restart();
                Credit(test.Again(player), payment).SendBatch().EnsureAccepted();
                test.Server.Database.Execute($"UPDATE profiles SET json = 'torn'");
                test.Restart();
                break;
            case Mishap.BatchSentTwice:
                var batch = Credit(player, payment).TakeBatch();
                player.SendBatch(batch).EnsureAccepted();
                player.SendBatch(batch).EnsureAccepted();
                break;
            case Mishap.PaymentSentAgain:
                Credit(player, payment).SendBatch().EnsureAccepted();
                AssertNotCredited(player, payment, "Purchase not found");
                break;
            case Mishap.SentByAnotherPlayer or Mishap.SentFromAnotherServer:
                var other = mishap == Mishap.SentByAnotherPlayer ? test.NewPlayer() : new ScriptedPlayer(test.Server, player.LoginId, OtherServer).Load();
                Announce(other, payment.TransactionId);
                AssertNotCredited(other, payment, "Purchase not found", asks: player);
                break;
        }

        // Two loads, each of which credits what the server still lists.
        for (var load = 0; load < 2; load++)
        {
            player = test.Again(player);
            foreach (var open in NotCompleted(player)) Credit(player, open).SendBatch().EnsureAccepted();
        }

        Assert.Equal(Price, Assert.Single(player.Profile.Purchases.Purchases).PurchasePrice);
        Assert.Equal(5UL, player.Profile.GetResourceCount(ResourcesUtils.Real, player.Rules));
        Assert.Empty(player.Drift());
    }

    [Theory]
    [InlineData(PaymentStatus.Open, 4.99, 499, "Purchase not found")]
    [InlineData(PaymentStatus.Cancelled, 4.99, 499, "Purchase not found")]
    [InlineData(PaymentStatus.Paid, 4.99, 1, "Purchase amount mismatch")]
    [InlineData(PaymentStatus.Paid, 0.99, 99, "Purchase config-price mismatch")]
    public void What_is_not_paid_is_neither_listed_nor_credited(PaymentStatus status, decimal price, int coins, string reason)
    {
        var player = test.NewPlayer();

        AssertNotCredited(player, Pay(player, status: status, price: price, coins: coins), reason);

        Assert.Empty(test.Again(player).Profile.Purchases.Purchases);
    }

    [Fact]
    public void Open_payments_are_listed_newest_first_and_each_brings_its_own_price()
    {
        var player = test.NewPlayer();
        PurchaseNotCompletedItemDTO[] paid = [Pay(player), Pay(player, "cardAnnual", price: 40, coins: 3999)];

        Assert.Equal(paid.Reverse(), NotCompleted(player));
        Credit(Credit(player, paid[0]), paid[1]).Run(new MonthlyCardBuyLotCommand { Type = "Annual" }, new BundlesApplyCommand { Ids = [202], Count = 1 });

        Assert.Equal(1UL, test.Again(player).Profile.GetResourceCount(ResourcesUtils.Real, player.Rules));
    }

    [Theory]
    [InlineData("bundles1click301_302_303", "bundle302", false)]
    [InlineData("bundle302", "bundles1click301_302_303", false)]
    [InlineData("bundles1click301_302", "bundle303", true)]
    public void A_bundle_is_sold_once_alone_or_in_its_group(string paid, string open, bool isLeft)
    {
        var player = test.NewPlayer();
        Pay(player, paid);

        var page = test.Server.Portal.FindPayment(Pay(player, open, PaymentStatus.Open).PaymentId)!;

        Assert.Equal(isLeft, test.Server.Feature<PurchasesServer>().CanDeliver(page));
    }

    [Fact]
    public void What_is_paid_for_on_one_server_is_still_sold_on_another()
    {
        var player = test.NewPlayer();
        var other = new ScriptedPlayer(test.Server, player.LoginId, OtherServer).Load();
        Pay(player);

        var page = test.Server.Portal.FindPayment(Pay(other, status: PaymentStatus.Open).PaymentId)!;

        Assert.True(test.Server.Feature<PurchasesServer>().CanDeliver(page));
    }

    [Theory]
    [InlineData(PurchasesPaths.Start, "{}", "GameTransactionId")]
    [InlineData(PurchasesPaths.NotCompleted, "[", "The body is no")]
    public void A_malformed_request_is_refused(string path, string body, string reason)
    {
        Assert.Equal(HttpStatusCode.BadRequest, test.NewPlayer().Send(HttpMethod.Post, path, body).Status);
        Assert.Contains(test.Log.Lines, line => line.Contains(reason));
    }

    PurchaseNotCompletedItemDTO Pay(ScriptedPlayer player, string offer = Offer, PaymentStatus status = PaymentStatus.Paid,
        decimal price = Price, int coins = 499, bool announce = true)
    {
        var transaction = PurchaseUtils.CreateTransactionId(price, offer, PurchaseUtils.QuilloraName);
        if (announce) Announce(player, transaction);
        var payment = test.Server.Portal.CreatePayment(player.Profile.Profile.QuilloraRawUserId!, transaction, "game", "An offer", coins);
        test.Server.Portal.MovePayment(payment.Id, PaymentStatus.Open, status);
        return new(payment.Id, transaction);
    }

    static void Announce(ScriptedPlayer player, string transaction) =>
        player.Send(HttpMethod.Post, PurchasesPaths.Start, new PurchaseStartRequestDTO { GameTransactionId = transaction }).EnsureAccepted();

    static List<PurchaseNotCompletedItemDTO> NotCompleted(ScriptedPlayer player, ScriptedPlayer? named = null) =>
        player.Post<PurchasesNotCompletedV2DTO>(PurchasesPaths.NotCompleted,
            new PurchasesNotCompletedRequestDTO { PlatformUserId = (named ?? player).Profile.Profile.QuilloraRawUserId }).Purchases;

    /// <summary>On the client's side only, until the next batch.</summary>
    static ScriptedPlayer Credit(ScriptedPlayer player, PurchaseNotCompletedItemDTO payment)
    {
        player.Rules.Stores.Purchases.LastPurchaseDollarsPrice = PurchaseUtils.GetDollarsPriceFromTransactionId(payment.TransactionId);
        player.Queue(new PurchaseRealCommand { PaymentId = payment.PaymentId });
        return player;
    }

    void AssertNotCredited(ScriptedPlayer sender, PurchaseNotCompletedItemDTO payment, string reason, ScriptedPlayer? asks = null)
    {
        Assert.Empty(NotCompleted(sender, asks));
        test.Log.ExpectError(reason);
        AssertRefused(sender, Credit(sender, payment).TakeBatch());
    }

    void AssertRefused(ScriptedPlayer sender, ExecuteCommandsRequestDTO batch)
    {
        test.Log.ExpectError("has other balances");
        Assert.Contains(ServerErrors.InconsistentData, sender.SendBatch(batch).Text);
    }
}
