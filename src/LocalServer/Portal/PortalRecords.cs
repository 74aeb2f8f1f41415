namespace Velmorin.LocalServer.Portal;

/// <param name="Name">Only full accounts have one.</param>
public sealed record PortalAccount(string Id, string? Name, bool IsGuest, bool AgeVerified);

public sealed record PortalTokens(string AccessToken, string RefreshToken);

/// <summary>A payment of one account, from its creation to its end.</summary>
/// <param name="TransactionId">The game's own id of the purchase.</param>
/// <param name="Coins">The price in portal coins.</param>
public sealed record PortalPayment(
    string Id, string AccountId, string TransactionId, string GameName, string Title, int Coins, string CreatedOn,
    PaymentStatus Status);

public enum PaymentStatus
{
    /// <summary>The player has not decided yet.</summary>
    Open,
    Paid,
    Cancelled,

    /// <summary>The game has confirmed that it delivered the goods.</summary>
    Completed,
}
