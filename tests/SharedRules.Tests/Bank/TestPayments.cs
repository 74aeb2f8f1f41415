namespace Velmorin.SharedRules.Tests;

/// <summary>A store in which every payment id is paid, for the same offer.</summary>
sealed record TestPayments(string TransactionId = "4.99_quillora_bundle202_0", int CoinAmount = 499) : IPurchasesRepository, IPurchasesRepositoryData
{
    public decimal LastPurchaseDollarsPrice { get; set; } = 4.99m;
    public string PaymentId => "p1";
    public bool IsQAPurchase => false;
    public string Provider => PurchaseUtils.QuilloraName;
    public bool SteamPending { get; init; }

    /// <summary>How long the payment takes to show.</summary>
    public TimeSpan Delay { get; init; }
    public TimeSpan Waited { get; private set; }
    public int Applied { get; private set; }

    public Task<IPurchasesRepositoryData?> FindPurchaseAsyncOrDefault(string paymentId) =>
        Task.FromResult<IPurchasesRepositoryData?>(Waited >= Delay ? this : null);

    public Task ApplyPurchase(string paymentId) => Task.FromResult(++Applied);

    public Task WaitForPayments(TimeSpan duration) => Task.FromResult(Waited += duration);
}
