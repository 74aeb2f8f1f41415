using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Purchase;

namespace Velmorin.Client.Features;

/// <summary>
/// The one road on which money is spent. A payment's credit and its offer's command always travel in one batch, which the server
/// stores whole or not at all. So whatever the server lists as not credited has not been delivered either, and nothing else is owed.
/// A payment whose offer can't be granted now stays on that list: credited alone, it would be a balance that no button spends.
/// </summary>
public sealed partial class PurchaseProceedHelper(GameUi ui, GameRequestSender requests, QuilloraBootstrap portal, PendingPurchase pending,
    PaidOffers offers, GameProfileProvider provider, ScopeNode scope, IGameReload reload)
{
    const string GameName = "velmorin";
    const string GivenUp = "The player stopped waiting.";
    const double SecondsBeforeRecovery = 1;

    static readonly TimeSpan paymentTime = TimeSpan.FromMinutes(5);

    readonly List<RewardBase> arrivedAtStart = [];
    bool isPurchasing;
    Task lateCheck = Task.CompletedTask;

    VelmorinGameProfile Profile => ui.Player.Profile;

    /// <summary>Lets the player pay on the portal. True when the offer was paid and the server has granted it.</summary>
    /// <param name="lotName">From <see cref="PurchaseSku.CreateLotName"/>.</param>
    /// <param name="displayName">For the payment page: a key or a text.</param>
    /// <param name="command">Buys the offer with "real".</param>
    public async Task<bool> Purchase(decimal dollars, string lotName, string displayName, CommandDataBase command)
    {
        if (isPurchasing) return false;
        isPurchasing = true;
        scope.Life.Start(() => ui.Windows.Show<LoadingWindow>());
        try
        {
            await lateCheck;
            var payment = await FindUnusedPayment(dollars, lotName) ?? await Pay(dollars, lotName, displayName, command);
            if (payment is null) return false;
            pending.MarkPaid(payment.PaymentId);
            var isGranted = await Deliver(payment, lotName, command);
            pending.Forget();
            return isGranted;
        }
        finally
        {
            isPurchasing = false;
            if (!scope.Life.IsOver)
            {
                ui.Windows.Hide<LoadingWindow>();
                // Meanwhile an older page may have been paid.
                CheckLatePayments();
            }
        }
    }

    /// <summary>Finishes every purchase that was paid and never arrived. If that fails, the next check tries again.</summary>
    public async Task CheckPurchasesToRestore()
    {
        if (pending.HasPayment || pending.HasCommand)
        {
            Warn($"Started to check purchases to restore. PaymentId: {pending.HasPayment}, CommandDataToApplyReward: {pending.HasCommand}");
        }
        try
        {
            WatchForLatePayments();
            await DeliverUnused(arrivedAtStart);
            pending.Forget();
        }
        catch (Exception error) when (!scope.Life.IsOver)
        {
            LogUtil.LogErrorLine($"Failed to restore paymentId:[{pending.PaymentId}] purchases: {error}");
        }
    }

    /// <summary>Shows what came while the game was loading.</summary>
    public void ShowArrivedAtStart() => ui.ShowGainsInTurn(arrivedAtStart);

    /// <summary>
    /// One glance at the game ends the wait for a payment, and its page stays open. It may be paid after any other purchase, and after
    /// a restart. So the server is asked whenever that may have happened.
    /// </summary>
    public void CheckLatePayments()
    {
        if (!isPurchasing && lateCheck.IsCompleted) lateCheck = DeliverLatePayments();
    }

    void WatchForLatePayments()
    {
        var (input, sdk) = (scope.Game.Input, portal.Sdk);
        input.FocusChanged += OnFocusChanged;
        sdk.OnPaidLate += CheckLatePayments;
        scope.Life.OnEnd(() =>
        {
            input.FocusChanged -= OnFocusChanged;
            sdk.OnPaidLate -= CheckLatePayments;
        });

        void OnFocusChanged(bool isFocused)
        {
            if (isFocused) CheckLatePayments();
        }
    }

    async Task DeliverLatePayments()
    {
        List<RewardBase> gains = [];
        try
        {
            await DeliverUnused(gains);
        }
        catch (Exception error)
        {
            // Whatever is still owed comes with the next check.
            if (!scope.Life.IsOver) LogUtil.LogWarning(this, error.Message);
        }
        ui.ShowGainsInTurn(gains);
    }

    /// <summary>Oldest first.</summary>
    /// <param name="gains">Gets what came.</param>
    async Task DeliverUnused(List<RewardBase> gains)
    {
        foreach (var payment in Enumerable.Reverse(await GetNotCompleted()))
        {
            // A purchase that has begun meanwhile takes what is unused.
            if (isPurchasing) return;
            var (lotName, remembered) = (LotOf(payment), pending.CommandFor(payment));
            if ((remembered ?? offers.CommandFor(lotName)) is not { } command) continue;
            var rewards = offers.CanGrant(lotName) ? offers.RewardsOf(command) : [];
            if (!await Deliver(payment, lotName, command)) continue;
            gains.AddRange(rewards);
            if (remembered is not null) pending.Forget();
        }
    }

    async Task<PurchaseNotCompletedItemDTO?> FindUnusedPayment(decimal dollars, string lotName)
    {
        try
        {
            return FindUnused(await GetNotCompleted(), dollars, lotName);
        }
        catch (IOException)
        {
            // The sender has logged it, and a new payment needs no list.
            return null;
        }
    }

    /// <summary>
    /// Nobody pays twice: a payment for this offer that came after the game had stopped waiting is taken first,
    /// then one of the same price whose own offer can't be granted.
    /// </summary>
    PurchaseNotCompletedItemDTO? FindUnused(List<PurchaseNotCompletedItemDTO> payments, decimal dollars, string lotName)
    {
        var unused = payments.FindAll(payment => GetRealPrice(PriceOf(payment)) == GetRealPrice(dollars));
        return unused.Find(payment => LotOf(payment) == lotName) ?? unused.Find(payment => !offers.CanGrant(LotOf(payment)));
    }

    /// <summary>Null when nothing was paid.</summary>
    async Task<PurchaseNotCompletedItemDTO?> Pay(decimal dollars, string lotName, string displayName, CommandDataBase command)
    {
        if (portal.IsSignedOut)
        {
            AskToSignIn();
            return null;
        }
        var transactionId = PurchaseUtils.CreateTransactionId(dollars, lotName, PurchaseUtils.QuilloraName);
        pending.Begin(command, transactionId);
        // The payment page asks the server whether the offer can still be had.
        await provider.Flush(scope.Life);
        Warn("[Quillora] PurchaseHelper.PurchaseCreateAsync");
        SendPurchaseStartToServer(dollars, transactionId);
        var result = await MakeQuilloraPurchase(dollars, lotName, ui.KeyOrText(displayName), transactionId);
        scope.Life.Token.ThrowIfCancellationRequested();
        if (!result.success)
        {
            var level = result.error == GivenUp ? LogLevel.Warning : LogLevel.Error;
            LogUtil.LogLine(level, $"[PurchaseProceedHelper] Purchase error! Payment error: [{result.error}]");
            return null;
        }
        Warn("[Purchase] Purchase Successful! Payment ID: " + result.payment_id);
        return new(result.payment_id, result.transaction_id ?? transactionId);
    }

    /// <summary>Only at the title: another account can mean another town.</summary>
    void AskToSignIn() => ui.Show(new TwoButtonsWindow.ShowData("#label_sign_in", "#purchase_sign_in_first", "#no", "#label_sign_in", RightConfirmButtonAction: () =>
    {
        portal.SignOut();
        reload.ReloadGame();
    }));

    /// <summary>Nothing may be awaited between the two commands: they would part.</summary>
    Task<bool> Deliver(PurchaseNotCompletedItemDTO payment, string lotName, CommandDataBase command)
    {
        if (!offers.CanGrant(lotName))
        {
            Warn($"[PurchaseProceedHelper] Payment {payment.PaymentId} waits until {lotName} can be granted");
            return Task.FromResult(false);
        }
        var (player, credit) = (ui.Player, new PurchaseRealCommand { PaymentId = payment.PaymentId });
        player.Rules.Stores.Purchases.LastPurchaseDollarsPrice = PriceOf(payment);
        player.Execute(credit, force: true);
        command.ClientUtcDateTime = credit.ClientUtcDateTime;
        return player.ExecuteAndWait(command);
    }

    static string LotOf(PurchaseNotCompletedItemDTO payment) => PurchaseUtils.GetLotNameFromTransactionId(payment.TransactionId);

    static decimal PriceOf(PurchaseNotCompletedItemDTO payment) => PurchaseUtils.GetDollarsPriceFromTransactionId(payment.TransactionId);

    void SendPurchaseStartToServer(decimal dollars, string transactionId) => scope.Life.Start(() =>
        requests.SendRequestToServer<object>(PurchasesPaths.Start, scope.Life, new PurchaseStartRequestDTO
        {
            GameTransactionId = transactionId,
            UserId = Profile._id.ToString(),
            ClientPlatformId = ApplicationUtils.PlatformName,
            AuthId = Profile.Profile.AuthId,
            CoinAmount = (int)GetRealPrice(dollars),
            IsQaPurchase = Profile.Profile.IsQA,
        }));

    /// <summary>
    /// The way back from the browser can be lost, and the player may have paid on an older page of the same offer. So without good news
    /// the server is asked too.
    /// </summary>
    async Task<PaymentResult> MakeQuilloraPurchase(decimal dollars, string lotName, string displayName, string transactionId)
    {
        try
        {
            var result = Logged(await PayOnPortal(new PurchaseCreateRequest((int)GetRealPrice(dollars), GameName, transactionId, "", displayName)));
            // Without a page nobody has paid, and the player is to read why there is none.
            if (result.success || result.error == PortalMachine.NoBrowser) return result;
            await scope.Life.Delay(SecondsBeforeRecovery, Clock.Real);
            var found = FindUnused(await GetNotCompleted(), dollars, lotName);
            return Logged(found is null ? result : new PaymentResult(true, found.PaymentId, found.TransactionId, "", ""));
        }
        catch (Exception error) when (!scope.Life.IsOver)
        {
            return Failed(nameof(MakeQuilloraPurchase), error);
        }
    }

    async Task<PaymentResult> PayOnPortal(PurchaseCreateRequest request)
    {
        var waiting = await ui.Windows.GetWindow<LoadingWindow>();
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(scope.Life);
        // The browser may open behind the game, or not at all. What is paid after giving up arrives all the same.
        waiting.WaitForPlayer("#purchase_go_on_in_browser", patience.Cancel);
        try
        {
            return await portal.Sdk.PurchaseCreateAsync(request, paymentTime, patience.Token)
                ?? throw new InvalidOperationException("The payment page was blocked.");
        }
        catch (OperationCanceledException) when (patience.IsCancellationRequested && !scope.Life.IsOver)
        {
            return new PaymentResult(false, "", null, "", GivenUp);
        }
        catch (Exception error) when (!scope.Life.IsOver)
        {
            return Failed("PurchaseCreateAsync", error);
        }
        finally
        {
            if (!scope.Life.IsOver) waiting.StopWaitingForPlayer();
        }
    }

    async Task<List<PurchaseNotCompletedItemDTO>> GetNotCompleted()
    {
        var answer = await requests.SendRequestToServer<PurchasesNotCompletedV2DTO>(PurchasesPaths.NotCompleted, scope.Life,
            new PurchasesNotCompletedRequestDTO { PlatformUserId = Profile.Profile.QuilloraRawUserId });
        scope.Life.Token.ThrowIfCancellationRequested();
        if (answer is not { isSuccess: true, data.Purchases: { } payments }) throw new IOException("The server did not list the open payments.");
        if (payments.Count > 0 || pending.HasCommand)
        {
            Warn($"[PurchaseProceedHelper] Quillora not completed ids:[{string.Join(',', payments.Select(one => $"{one.TransactionId}->{one.PaymentId}"))}]");
        }
        return payments;
    }

    static PaymentResult Failed(string step, Exception error)
    {
        LogUtil.LogErrorLine($"[PurchaseProceedHelper] Quillora {step} failed: {error.Message}");
        return new PaymentResult(false, "", null, "", error.Message);
    }

    static PaymentResult Logged(PaymentResult result)
    {
        Warn($"[PurchaseProceedHelper] Quillora result.success:[{result.success}], result.payment_id:[{result.payment_id}], " +
            $"result.transaction_id:[{result.transaction_id}]");
        return result;
    }

    static void Warn(string line) => LogUtil.LogLine(LogLevel.Warning, line);
}
