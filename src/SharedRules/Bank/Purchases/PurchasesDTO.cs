namespace Velmorin.SharedRules;

/// <summary>Tells the server that the player is about to pay.</summary>
public sealed class PurchaseStartRequestDTO
{
    public string GameTransactionId = "";
    public string UserId = "";
    public string? QuilloraUserId;
    public string? ClientPlatformId;
    public string? AuthId;
    public int CoinAmount;
    public bool IsQaPurchase;
}

public sealed class PurchasesNotCompletedRequestDTO
{
    /// <summary>The server doesn't go by it: it answers for the session's player.</summary>
    public string? PlatformUserId;
}

/// <summary>What the player has paid on the portal and the game has not credited yet, newest first.</summary>
public sealed class PurchasesNotCompletedV2DTO
{
    public List<PurchaseNotCompletedItemDTO> Purchases = [];
}

public sealed record PurchaseNotCompletedItemDTO(string PaymentId, string TransactionId);
