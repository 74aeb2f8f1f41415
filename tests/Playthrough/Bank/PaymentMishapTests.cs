namespace Velmorin.Playthrough;

/// <summary>Whatever goes wrong on the way: what is paid arrives once, what is not never does, and the game always loads.</summary>
public class PaymentMishapTests : BankTest
{
    /// <summary>What earlier payments left over: enough to pay for the pack, were its command run without a payment.</summary>
    const ulong LeftOver = 7;

    /// <summary>The two smallest packs, bought for the first time.</summary>
    ulong small, larger;

    public enum Mishap
    {
        Cancelled,
        KilledAtThePage,
        KilledAtThePageThenPaid,
        WayBackLost,
        WayBackLostUntilTheTimeIsUp,
        EscapeAfterPaying,
        PaidAfterTheCancelButton,
        PaidAfterAGlance,
        PaidAfterAGlanceAndTheWayBackLost,
        PaidAfterAGlanceThenBackToTheBank,
        PaidAfterGivingUp,
        PaidAfterGivingUpThenBoughtAgain,
        TwoOpenPayments,
        PaidOnTheOlderPage,
        PaidAfterAnotherPurchase,
        PaidWhileAnotherPageIsOpen,
        SentTwice,
        KilledBeforeTheBatch,
        KilledBeforeTheAnswer,
        AnswerLost,
        ServerDiesInTheBatch,
        ServerDownAfterPaying,
        DeviceForgets,
        StoreIsGarbled,
        ListFailsAtTheLoad,
        SentByAnotherPlayer,
    }

    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void Paid_arrives_once_and_unpaid_never(Mishap mishap)
    {
        Start();
        Give("real", LeftOver);
        var before = Player.Count("gems");
        (small, larger) = (GemsOfPack(0), GemsOfPack(1));
        OpenGems();

        var owed = Live(mishap, BeginPayment(0));

        for (var load = 0; load < 2; load++)
        {
            KillAndComeBack();
            Sync();
            Assert.Equal(before + owed, Player.Count("gems"));
            var payments = owed == 0 ? 0 : owed == small ? 1 : 2;
            Assert.Equal((payments, LeftOver + (ulong)payments), (Profile.Purchases.Purchases.Count, Player.Count("real")));
            Assert.False(Store.Has(PendingPurchase.CommandDataToApplyRewardPrefsKey) || Store.Has(PendingPurchase.PaymentIdPrefsKey));
        }
    }

    /// <returns>The gems that the player has paid for.</returns>
    ulong Live(Mishap mishap, string page)
    {
        switch (mishap)
        {
            case Mishap.Cancelled:
                ExpectError(NotPaid);
                Assert.Contains(Said("#purchase_go_on_in_browser"), Text("LoadingWindow"));
                PayInBrowser("cancel");
                Assert.IsType<BankWindow>(TopWindow);
                return 0;
            case Mishap.KilledAtThePage:
                return 0;
            case Mishap.KilledAtThePageThenPaid:
                Kill();
                PayUnheard(page);
                break;
            case Mishap.WayBackLost:
                PayUnheard(page);
                ReturnWithoutNews();
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.WayBackLostUntilTheTimeIsUp:
                ExpectError(NoResult);
                PayUnheard(page);
                Sleep(TimeSpan.FromMinutes(6));
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.EscapeAfterPaying:
                PayUnheard(page);
                Press(Key.Escape);
                Until(IsShown<RewardsWindow>, 5);
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.PaidAfterTheCancelButton:
                Wait(0.5);
                Assert.DoesNotContain(ButtonsNamed("cancelButton"), button => button.ActiveInTree);
                Wait(1.5);
                Keep("waiting");
                Tap("LoadingWindow/cancelButton");
                Until(() => TopWindow is BankWindow, 5);
                PayUnheard(page);
                break;
            case Mishap.PaidAfterAGlance:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                PortalVisitor.Submit(Server, page, ("decision", "pay"));
                UntilBrowserIsBack(IsShown<RewardsWindow>);
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.PaidAfterAGlanceAndTheWayBackLost:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                PayUnheard(page);
                Game.Input.WindowFocused(false);
                Settle();
                Game.Input.WindowFocused(true);
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.PaidAfterAGlanceThenBackToTheBank:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                Press(Key.Escape);
                PayUnheard(page);
                OpenGems();
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.PaidAfterGivingUp:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                KillAndComeBack();
                PayUnheard(page);
                break;
            case Mishap.PaidAfterGivingUpThenBoughtAgain:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                PayUnheard(page);
                Tap(ButtonsNamed("button")[0]);
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                Assert.Single(Host.Browser.Opened);
                break;
            case Mishap.TwoOpenPayments:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                PayUnheard(BeginPayment(1));
                PayUnheard(page);
                return small + larger;
            case Mishap.PaidOnTheOlderPage:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                BeginPayment(0);
                PayUnheard(page);
                ReturnWithoutNews();
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.PaidAfterAnotherPurchase:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                Tap(ButtonsNamed("button")[1]);
                PayInBrowser();
                Assert.Equal([("gems", larger.Digits())], TakeRewards());
                PayUnheard(page);
                Game.Input.WindowFocused(false);
                Settle();
                Game.Input.WindowFocused(true);
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                return small + larger;
            case Mishap.PaidWhileAnotherPageIsOpen:
                ExpectError(NotPaid);
                ReturnWithoutNews();
                Tap(ButtonsNamed("button")[1]);
                Until(() => IsAtPaymentPage);
                PayUnheard(page);
                PayInBrowser();
                Assert.Equal([("gems", larger.Digits())], TakeRewards());
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                return small + larger;
            case Mishap.SentTwice:
                PayInBrowser();
                IsRefusedAs(LoginId);
                break;
            case Mishap.KilledBeforeTheBatch:
                Network.Delay = TimeSpan.FromSeconds(2);
                AnswerPaymentPage();
                Assert.True(Store.Has(PendingPurchase.PaymentIdPrefsKey));
                break;
            case Mishap.KilledBeforeTheAnswer:
                Server.Switches.LoseNextBatchAnswer();
                AnswerPaymentPage();
                Network.Intercept = _ => IsStored() ? TestNetwork.Reply(0) : null;
                Until(IsStored);
                Assert.True(Store.Has(PendingPurchase.PaymentIdPrefsKey));
                break;
            case Mishap.AnswerLost:
                Server.Switches.LoseNextBatchAnswer();
                PayInBrowser();
                Assert.Equal([("gems", small.Digits())], TakeRewards());
                break;
            case Mishap.ServerDiesInTheBatch:
                ExpectError("The connection was lost", "Failed to send commands (PurchaseRealCommand, ActivitiesShopsApplyCommand)", "NetworkErrorWindow");
                Server.Switches.DieInNextBatch();
                AnswerPaymentPage();
                Until(() => Overlay.Active);
                break;
            case Mishap.ServerDownAfterPaying:
                ExpectError(NotPaid, "MakeQuilloraPurchase failed", "HTTP 400");
                PayUnheard(page);
                Network.Refuse(PurchasesPaths.NotCompleted);
                ReturnWithoutNews();
                break;
            case Mishap.DeviceForgets:
                PayUnheard(page);
                Store.Delete(PendingPurchase.CommandDataToApplyRewardPrefsKey);
                break;
            case Mishap.StoreIsGarbled:
                ExpectError("Json");
                PayUnheard(page);
                Store.SetString(PendingPurchase.CommandDataToApplyRewardPrefsKey, "{\"Type\":");
                break;
            case Mishap.ListFailsAtTheLoad:
                ExpectError("Failed to restore", "HTTP 400");
                PayUnheard(page);
                Kill();
                Network.Refuse(PurchasesPaths.NotCompleted);
                Launch();
                SetSail();
                Assert.Empty(Profile.Purchases.Purchases);
                break;
            case Mishap.SentByAnotherPlayer:
                PayUnheard(page);
                IsRefusedAs(Guid.NewGuid().ToString());
                break;
        }
        return small;
    }

    /// <summary>A changed client sends the payment's id.</summary>
    void IsRefusedAs(string loginId)
    {
        ExpectError("Purchase not found", "has other balances after (PurchaseRealCommand)");
        var payment = Server.Portal.PaidPayments(Profile.Profile.QuilloraRawUserId!)[0];
        Kill();
        var cheat = new ScriptedPlayer(Server, loginId).Load();
        cheat.Rules.Stores.Purchases.LastPurchaseDollarsPrice = 1.99m;
        var refusal = Assert.ThrowsAny<Exception>(() => cheat.Run(new PurchaseRealCommand { PaymentId = payment.Id }));
        Assert.Contains(ServerErrors.InconsistentData, refusal.Message);
    }

    bool IsStored() => Server.Profiles.Find(Profile._id)!.Purchases.Purchases.Count > 0;

    string BeginPayment(int pack) => BeginPayment(ButtonsNamed("button")[pack]);

    void KillAndComeBack()
    {
        Kill();
        (Network.Delay, Network.Intercept, Server.Switches.Down) = (TimeSpan.Zero, null, false);
        Launch();
        SetSail();
        Assert.False(Overlay.Active, Overlay.Text);
    }
}
