using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.AgeVerification;
using Velmorin.PortalSdk.Attribution;
using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;
using Velmorin.PortalSdk.Purchase;

namespace Velmorin.PortalSdk;

/// <summary>
/// The one door to the portal: account, payments, age verification and attribution. The game makes one instance at
/// its start, calls <see cref="Initialize"/> and keeps it. Everything runs on the game's main thread.
/// </summary>
public sealed class QuilloraSdk
{
    static readonly TimeSpan loginTime = TimeSpan.FromMinutes(5);
    static readonly TimeSpan webStartTime = TimeSpan.FromMinutes(2);

    readonly AuthService auth;
    readonly PurchaseService purchase;
    readonly AgeVerificationService ageVerification;
    readonly AttributionService attribution;
    readonly ILogger log;

    /// <param name="platform">The running platform's name.</param>
    /// <param name="additionalAttributionContext">The pairs of the link that started the game, if any.</param>
    public QuilloraSdk(
        QuilloraConfig config,
        string platform,
        IReadOnlyDictionary<string, string>? additionalAttributionContext,
        PortalPlatform machine)
    {
        log = machine.Log;
        if (config is null)
        {
            log.LogError("QuilloraSdk initialization failed: config is null");
            throw new ArgumentNullException(nameof(config));
        }
        if (string.IsNullOrEmpty(platform))
        {
            log.LogError("QuilloraSdk initialization failed: platform is null or empty");
            throw new ArgumentException("Platform must be provided", nameof(platform));
        }
        var urls = new UrlBuilder(config, platform, additionalAttributionContext, machine);
        var browser = new WebBrowserService(machine);

        // A returning link is offered to the account, the payment and the age verification, in this order.
        auth = new AuthService(urls, browser, config.StorageEncryptionSalt, machine);
        auth.OnPopupBlocked += HandlePopupBlocked;
        auth.OnLoginCompleted += (kind, isComplete) => OnLoginCompleted?.Invoke(kind, isComplete);

        var context = new AttributionContext { RawDeeplinkUrl = machine.Device.LaunchUrl, PlatformId = platform };
        attribution = new AttributionService(urls, context, platform, machine);

        purchase = new PurchaseService(
            new PurchaseFlow(machine), new PurchaseApiClient(urls, machine.Http), config, urls, browser, machine);
        purchase.OnPopupBlocked += HandlePopupBlocked;
        purchase.OnPaidLate += () => OnPaidLate?.Invoke();

        ageVerification = new AgeVerificationService(
            new AgeVerificationApiClient(urls, machine.Http), urls, browser, machine);
        ageVerification.OnPopupBlocked += HandlePopupBlocked;
    }

    /// <summary>The portal page with this address could not be opened as a popup.</summary>
    public event Action<string>? OnPopupBlocked;

    /// <summary>A login ended; true when it succeeded.</summary>
    public event Action<LoginKind, bool>? OnLoginCompleted;

    /// <summary>The browser came back with a payment that nothing waits for any more.</summary>
    public event Action? OnPaidLate;

    /// <summary>Whether the current player is known and has a full account.</summary>
    public bool IsEmailLogin => auth.IsEmailLogin;

    /// <summary>Whether the last player on this device had a full account, also before they are logged in.</summary>
    public bool IsKnownFullAccount => auth.IsKnownNonGuest;

    /// <summary>The player's id on the portal; null while no player is known.</summary>
    public string? QuilloraId => auth.Me?.id;

    public string? AccessToken => auth.AccessToken;

    /// <summary>Loads what earlier runs stored. Call it before the first login.</summary>
    public void Initialize() => auth.Initialize();

    /// <summary>Returns the guest's id.</summary>
    public Task<string?> LoginGuestAsync(string deviceId) => auth.LoginGuestAsync(deviceId, CancellationToken.None);

    /// <summary>Null when the login page's popup was blocked.</summary>
    public Task<AuthSession?> LoginOpenIdAsync(CancellationToken ct = default) => auth.LoginOpenIdAsync(loginTime, ct);

    /// <summary>Null when the linking page's popup was blocked.</summary>
    public Task<AuthSession?> LinkGuestAsync(string deviceId, CancellationToken ct = default) =>
        auth.LinkGuestAsync(deviceId, loginTime, ct);

    /// <summary>For a page that was still open when its login ended because the player had come back to the game.</summary>
    public Task<AuthSession> AwaitLoginPageAsync(CancellationToken ct) => auth.AwaitLoginPageAsync(loginTime, ct);

    public Task<AuthSession> PerformLoginWithTokenAsync(string token, CancellationToken ct) =>
        auth.TokenLoginAsync(token, ct);

    public Task<AuthSession> LoginOnStartWeb(CancellationToken ct) => auth.LoginOnStartWeb(webStartTime, ct);

    public Task<AuthSession> EnsureValidTokenAsync(CancellationToken ct) => auth.EnsureValidTokenAsync(ct);

    public void Logout() => auth.Logout();

    /// <summary>Null when the payment page's popup was blocked.</summary>
    public async Task<PaymentResult?> PurchaseCreateAsync(
        PurchaseCreateRequest req, TimeSpan timeout, CancellationToken ct)
    {
        await auth.EnsureValidTokenAsync(ct);
        return await purchase.CreateOpenAndWaitAsync(auth.AccessToken, req, timeout, ct);
    }

    public async Task<bool> IsAgeVerificationNeededAsync(CancellationToken ct)
    {
        await auth.EnsureValidTokenAsync(ct);
        return await ageVerification.IsVerificationNeededAsync(auth.AccessToken, ct);
    }

    /// <summary>True when the player's age is verified.</summary>
    public async Task<bool> StartAgeVerificationAsync(TimeSpan timeout, CancellationToken ct)
    {
        await auth.EnsureValidTokenAsync(ct);
        return await ageVerification.StartVerificationAsync(auth.AccessToken, timeout, ct);
    }

    public void TrackLogin() => attribution.TrackLogin();

    public void TrackRegistration() => attribution.TrackRegistration();

    public void TrackTutorialComplete() => attribution.TrackTutorialComplete();

    public void TrackPurchase(
        string eventType,
        string source,
        string checkoutId,
        string transactionId,
        float amount,
        string currencyCode,
        bool isQaPurchase) =>
        attribution.TrackPurchase(
            eventType, source, checkoutId, transactionId, amount, currencyCode, isQaPurchase);

    public void UpdateAttributionContext(AttributionContext ctx) => attribution.UpdateContext(ctx);

    /// <summary>Names the current player in all events that follow.</summary>
    public void SyncAuthIntoAttribution() =>
        UpdateAttributionContext(new() { AuthId = string.IsNullOrEmpty(QuilloraId) ? auth.GuestId : QuilloraId });

    void HandlePopupBlocked(string url)
    {
        log.LogWarning("Popup was blocked when trying to open url: {Url}", UrlText.WithoutQuery(url));
        OnPopupBlocked?.Invoke(url);
    }
}
