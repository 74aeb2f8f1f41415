using Velmorin.LocalServer.Portal;

namespace Velmorin.LocalServer;

/// <summary>
/// The payments that a player can have credited. What was paid is the portal's word alone; here stands only for which
/// profile of the account it was meant, and that it has been credited. That mark is stored with the batch, or not at all.
/// </summary>
public sealed class PurchasesServer(GameServer server) : ServerFeature(server), IPurchasesRepository
{
    const int LongestTransactionId = 500;

    public override IReadOnlyList<string> Schema =>
    [
        """
        CREATE TABLE purchase_starts (
            account_id TEXT NOT NULL,
            transaction_id TEXT NOT NULL,
            player_id TEXT NOT NULL,
            PRIMARY KEY (account_id, transaction_id));
        CREATE INDEX purchase_starts_by_player ON purchase_starts (player_id);
        CREATE TABLE credited_payments (payment_id TEXT PRIMARY KEY, player_id TEXT NOT NULL, credited_at TEXT NOT NULL)
        """,
    ];

    /// <summary>Only a client's rules read it.</summary>
    public decimal LastPurchaseDollarsPrice { get; set; }

    /// <summary>Proved by its token at the load.</summary>
    string Account => Caller.Profile.Profile.QuilloraRawUserId ?? "";

    public override void Map(GameApi api)
    {
        api.Post(PurchasesPaths.Start, Start);
        api.Post(PurchasesPaths.NotCompleted, NotCompleted);
    }

    public override RulesStores AddStores(RulesStores stores) => stores with { Purchases = this };

    public Task<IPurchasesRepositoryData?> FindPurchaseAsyncOrDefault(string paymentId) =>
        Task.FromResult<IPurchasesRepositoryData?>(Uncredited().FirstOrDefault(payment => payment.PaymentId == paymentId));

    public Task ApplyPurchase(string paymentId) =>
        Task.FromResult(Db.Execute($"INSERT INTO credited_payments VALUES ({paymentId}, {Caller.Id}, {Now})"));

    /// <summary>
    /// Whether the game could still deliver what an open page sells, besides all that is paid for already. An older page of an offer can
    /// be open after the offer has come with a newer one.
    /// </summary>
    public bool CanDeliver(PortalPayment open)
    {
        // The portal may know a payment that was never announced. Then the player gets it with a later load.
        if (OwnersOf(open) is not [var owner] || Server.Profiles.Find(owner) is not { } profile) return true;
        // A payment that has to wait for its offer takes nothing from the others, nor does one for the account's profile on another server.
        var onTheirWay = Server.Portal.PaidPayments(open.AccountId)
            .Where(paid => !IsCredited(paid) && (OwnersOf(paid) is not [var other] || other == owner)).Select(LotOf).Where(lot => LeftOf(lot) > 0)
            .SelectMany(PurchaseStock.GetSingleLots).ToList();
        return PurchaseStock.GetSingleLots(LotOf(open)).All(lot => LeftOf(lot) > onTheirWay.Count(paid => paid == lot));

        int LeftOf(string lotName) => PurchaseStock.GetLeft(profile, lotName, Server.Rules);

        static string LotOf(PortalPayment payment) => PurchaseUtils.GetLotNameFromTransactionId(payment.TransactionId);
    }

    void Start(ApiCall call)
    {
        var request = call.Body<PurchaseStartRequestDTO>();
        if (request.GameTransactionId.Length is 0 or > LongestTransactionId) throw new Refusal("GameTransactionId is no transaction's id.");
        if (Db.Execute($"INSERT OR IGNORE INTO purchase_starts VALUES ({Account}, {request.GameTransactionId}, {Caller.Id})") == 0) return;
        var player = Caller.Profile.Profile;
        Server.Rules.AnalyticsService.SendPurchaseStartEvent(Caller.Id.ToString(), player.LastPlatform ?? "", player.AuthId ?? "", "",
            request.GameTransactionId, request.CoinAmount, player.IsQA);
    }

    /// <summary>Leaves out what the rules would refuse: the client would credit it and have to reload, at every load.</summary>
    PurchasesNotCompletedV2DTO NotCompleted(ApiCall call)
    {
        call.Body<PurchasesNotCompletedRequestDTO>();
        var answer = new PurchasesNotCompletedV2DTO();
        foreach (var payment in Uncredited())
        {
            if (PurchasesCommandProcessor.FindPaymentFault(Caller.Profile, payment, Server.Rules) is { } fault) LogUtil.LogWarning(this, fault);
            else answer.Purchases.Add(new(payment.PaymentId, payment.TransactionId));
        }
        return answer;
    }

    /// <summary>Newest first. Those of a portal account that the player has left since paying come last.</summary>
    IEnumerable<Payment> Uncredited() =>
        Db.All($"SELECT DISTINCT account_id FROM purchase_starts WHERE player_id = {Caller.Id}", row => row.GetString(0)).Prepend(Account).Distinct()
            .SelectMany(Server.Portal.PaidPayments)
            .Where(paid => !IsCredited(paid) && IsCallers(paid))
            .Select(paid => new Payment(paid.Id, paid.TransactionId, paid.Coins, Caller.Profile.Profile.IsQA));

    /// <summary>One account may play on several servers. A payment whose start never arrived goes to the first of them that asks.</summary>
    bool IsCallers(PortalPayment paid) => OwnersOf(paid) is [var owner] ? owner == Caller.Id : paid.AccountId == Account;

    IReadOnlyList<Guid> OwnersOf(PortalPayment payment) => Db.All($"""
        SELECT player_id FROM purchase_starts
        WHERE account_id = {payment.AccountId} AND transaction_id = {payment.TransactionId} AND player_id IN (SELECT id FROM profiles)
        """, row => row.GetGuid(0));

    bool IsCredited(PortalPayment paid) => Db.Number($"SELECT 1 FROM credited_payments WHERE payment_id = {paid.Id}") != 0;

    sealed record Payment(string PaymentId, string TransactionId, int CoinAmount, bool IsQAPurchase) : IPurchasesRepositoryData
    {
        public string Provider => PurchaseUtils.QuilloraName;

        public bool SteamPending => false;
    }
}
