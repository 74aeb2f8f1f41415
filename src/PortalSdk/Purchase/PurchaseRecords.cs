namespace Velmorin.PortalSdk.Purchase;

// The members carry the portal's own key names.

/// <param name="coin_amount">The price in portal coins.</param>
/// <param name="transaction_id">The game's own id, by which the outcome is matched.</param>
public sealed record PurchaseCreateRequest(
    int coin_amount, string game_name, string transaction_id, string transaction_image_url, string transaction_name);

/// <param name="transaction_url">The payment page; it already carries a query.</param>
public sealed record PurchaseCreateResponse(string? transaction_url);

public sealed record PurchaseCompleteRequest(string payment_id);

public sealed record PurchaseStatusResponse(string? id, string? created_on, string? status);

sealed record PaymentPostMessageDto(
    string? type, bool success, string? payment_id, string? game_transaction_id);

/// <summary>How a payment ended.</summary>
/// <param name="raw">The link or message from which the outcome was read.</param>
/// <param name="error">Left to the game.</param>
public sealed record PaymentResult(
    bool success, string payment_id, string? transaction_id, string raw, string? error = null);
