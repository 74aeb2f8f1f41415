namespace Velmorin.SharedRules;

/// <summary>Tells nobody anything. Override the events that matter.</summary>
public class NoAnalytics : IAnalyticsService
{
    public virtual void SendRegistrationEvent(string userId, string platformUserId, string authId, string clientIP,
        string clientPlatformId, string serverName, string buildVersion, string forwardedForHeader, string refererHeader,
        string queryParams, string userAgentHeader)
    {
    }

    public virtual void SendLoginEvent(string userId, string platformUserId, string authId, string clientIP,
        string clientPlatformId, string serverName, string buildVersion, string forwardedForHeader, string refererHeader,
        string queryParams, string userAgentHeader)
    {
    }

    public virtual void SendSessionEvent(string userId, string sessionId, string clientPlatformId, string serverName,
        string buildVersion)
    {
    }

    public virtual void SendResourceEvent(string userId, string clientPlatformId, string serverName, string buildVersion,
        string resourceId, string source, string diff, string total, string properties)
    {
    }

    public virtual void SendPurchaseEvent(string userId, string platformUserId, string authId, string clientPlatformId,
        string checkout_id, string transaction_id, int amount, string currency_code, decimal parsedDollarsPrice,
        string serverName, string buildVersion, bool is_qa_purchase, PurchaseAnalyticsSkuData skuData)
    {
    }

    public virtual void SendPurchaseEventClickhouseOnly(string userId, string platformUserId, string authId,
        string clientPlatformId, string checkout_id, string transaction_id, int amount, string currency_code,
        decimal parsedDollarsPrice, string serverName, string buildVersion, bool is_qa_purchase, PurchaseAnalyticsSkuData skuData)
    {
    }

    public virtual void SendPurchaseStartEvent(string userId, string clientPlatformId, string authId, string checkout_id,
        string transaction_id, int amount, bool isQaPurchase)
    {
    }

    public virtual void SendTutorialCompletedEvent(string userId, string platformUserId, string authId, string clientPlatformId)
    {
    }

    public virtual void SendTutorialEvent(string funnelNum, string loginId, string userId, string sessionId, string serverName,
        string eventName, string clientPlatformId, string buildVersion, string tutorialId, string description, string properties)
    {
    }

    public virtual void SendOfferwallAsync(IReadOnlyDictionary<string, string> queryParams, Action<bool> onCompleted) =>
        onCompleted(false);
}
