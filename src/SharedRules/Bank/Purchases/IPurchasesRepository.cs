namespace Velmorin.SharedRules;

/// <summary>Each side's own store of payments.</summary>
public interface IPurchasesRepository
{
    Task<IPurchasesRepositoryData?> FindPurchaseAsyncOrDefault(string paymentId);

    /// <summary>Marks the payment as credited.</summary>
    Task ApplyPurchase(string paymentId);

    /// <summary>On the client: the price of the payment that the next command credits.</summary>
    decimal LastPurchaseDollarsPrice { get; set; }

    /// <summary>Between two look-ups, for a store that hears of payments late. Others need not wait.</summary>
    Task WaitForPayments(TimeSpan duration) => Task.CompletedTask;
}

public interface IPurchasesRepositoryData
{
    string PaymentId { get; }
    string TransactionId { get; }

    /// <summary>What the payment provider really charged.</summary>
    int CoinAmount { get; }
    bool IsQAPurchase { get; }

    /// <summary>"quillora" or "steam".</summary>
    string Provider { get; }

    /// <summary>A Steam order that is not finalised yet.</summary>
    bool SteamPending { get; }
}

/// <summary>Knows no payments, which is all that the client needs.</summary>
public sealed class PurchasesRepositoryDummy : IPurchasesRepository
{
    public decimal LastPurchaseDollarsPrice { get; set; }

    public Task<IPurchasesRepositoryData?> FindPurchaseAsyncOrDefault(string paymentId) =>
        Task.FromResult<IPurchasesRepositoryData?>(null);

    public Task ApplyPurchase(string paymentId) => Task.CompletedTask;
}
