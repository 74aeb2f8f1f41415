namespace Velmorin.PortalSdk.Attribution;

/// <summary>Events for the partner who sent the player. They are sent and forgotten.</summary>
public interface IAttributionService
{
    void TrackRegistration();
    void TrackLogin();

    void TrackPurchase(
        string eventType,
        string source,
        string checkoutId,
        string transactionId,
        float amount,
        string currencyCode,
        bool isQaPurchase);

    void TrackTutorialComplete();
}
