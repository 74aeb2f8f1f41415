/*
 * Declares the events that can be reported to analytics: registrations, logins, sessions, resource
 * changes, purchases, tutorial steps and offerwall calls. Callers pass all the values themselves,
 * and the methods return nothing; only SendOfferwallAsync reports an outcome, through its
 * callback.
 */
namespace Velmorin.SharedRules;

public interface IAnalyticsService
{
    void SendRegistrationEvent(string userId, string platformUserId, string authId, string clientIP, string clientPlatformId,
        string serverName, string buildVersion, string forwardedForHeader, string refererHeader, string queryParams,
        string userAgentHeader);

    /// <summary>
    /// Takes the same parameters in the same order as SendRegistrationEvent, so a mix-up of the two
    /// compiles.
    /// </summary>
    void SendLoginEvent(string userId, string platformUserId, string authId, string clientIP, string clientPlatformId,
        string serverName, string buildVersion, string forwardedForHeader, string refererHeader, string queryParams,
        string userAgentHeader);

    void SendSessionEvent(string userId, string sessionId, string clientPlatformId, string serverName, string buildVersion);

    /// <summary>
    /// The amounts diff and total are texts, so the caller settles their number format.
    /// </summary>
    void SendResourceEvent(string userId, string clientPlatformId, string serverName, string buildVersion, string resourceId,
        string source, string diff, string total, string properties);

    /// <summary>
    /// The dollar price is passed beside amount and currency_code, so the caller has to work it out
    /// beforehand.
    /// </summary>
    void SendPurchaseEvent(string userId, string platformUserId, string authId, string clientPlatformId, string checkout_id,
        string transaction_id, int amount, string currency_code, decimal parsedDollarsPrice, string serverName,
        string buildVersion, bool is_qa_purchase, PurchaseAnalyticsSkuData skuData);

    /// <summary>
    /// Has the same parameter list as SendPurchaseEvent; a change to one usually concerns the
    /// other.
    /// </summary>
    void SendPurchaseEventClickhouseOnly(string userId, string platformUserId, string authId, string clientPlatformId,
        string checkout_id, string transaction_id, int amount, string currency_code, decimal parsedDollarsPrice,
        string serverName, string buildVersion, bool is_qa_purchase, PurchaseAnalyticsSkuData skuData);

    /// <summary>
    /// Here clientPlatformId comes before authId, the reverse of SendPurchaseEvent. Both are
    /// strings, so the compiler won't notice a swap.
    /// </summary>
    void SendPurchaseStartEvent(string userId, string clientPlatformId, string authId, string checkout_id,
        string transaction_id, int amount, bool isQaPurchase);

    void SendTutorialCompletedEvent(string userId, string platformUserId, string authId, string clientPlatformId);

    void SendTutorialEvent(string funnelNum, string loginId, string userId, string sessionId, string serverName,
        string eventName, string clientPlatformId, string buildVersion, string tutorialId, string description, string properties);

    /// <summary>
    /// Returns void despite its name, so it can't be awaited; the result arrives in onCompleted.
    /// </summary>
    void SendOfferwallAsync(IReadOnlyDictionary<string, string> queryParams, Action<bool> onCompleted);
}

/// <summary>
/// Two of these are equal only if they share the same list object, because a record compares a List
/// by reference.
/// </summary>
public sealed record PurchaseAnalyticsSkuData(List<PurchaseAnalyticsSkuRow> Rows);

/// <summary>
/// Nothing here checks that the prices of the rows add up to the price of the purchase.
/// </summary>
public sealed record PurchaseAnalyticsSkuRow(string SkuType, string SkuId, string Properties, decimal Price);
