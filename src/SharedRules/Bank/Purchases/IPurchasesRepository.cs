namespace Velmorin.SharedRules;

/// <summary>Each side's own store of payments.</summary>
public interface IPurchasesRepository
{
    Task<IPurchasesRepositoryData?> FindPurchaseAsyncOrDefault(string paymentId);

    /// <summary>Marks the payment as credited.</summary>
    Task ApplyPurchase(string paymentId);

    decimal LastPurchaseDollarsPrice { get; set; }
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

public sealed class NoPurchases : IPurchasesRepository
{
    public decimal LastPurchaseDollarsPrice { get; set; }

    public Task<IPurchasesRepositoryData?> FindPurchaseAsyncOrDefault(string paymentId) =>
        Task.FromResult<IPurchasesRepositoryData?>(null);

    public Task ApplyPurchase(string paymentId) => Task.CompletedTask;
}
