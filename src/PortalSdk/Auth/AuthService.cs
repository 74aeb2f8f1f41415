using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

/// <summary>
/// The player's account on the portal: a guest bound to this device, or a full account that logs in on the portal's
/// page. Keeps the access token valid; a guest is logged in again silently, a full account never is.
/// </summary>
public sealed class AuthService
{
    const string WindowName = "quillora_auth";

    readonly UrlBuilder urls;
    readonly AuthApiClient api;
    readonly AuthFlow flow;
    readonly WebBrowserService browser;
    readonly IAuthStorage storage;
    readonly ILogger log;

    // One token check at a time: the next one finds the token that the first refreshed.
    readonly SemaphoreSlim authGate = new(1, 1);

    public AuthService(UrlBuilder urls, WebBrowserService browser, string encryptionSalt, PortalPlatform machine)
    {
        this.urls = urls;
        this.browser = browser;
        log = machine.Log;
        api = new AuthApiClient(urls, machine.Http);
        flow = new AuthFlow(machine);
        storage = AuthStorageFactory.Create(encryptionSalt, machine);
        machine.DeepLinks.RegisterHandler(flow.HandleDeepLink);
    }

    /// <summary>A new access token was taken into use.</summary>
    public event Action<string>? OnTokenReceived;

    public event Action<Exception>? OnAuthError;

    /// <summary>The page with this address could not be opened as a popup.</summary>
    public event Action<string>? OnPopupBlocked;

    /// <summary>A login ended; true when it succeeded.</summary>
    public event Action<LoginKind, bool>? OnLoginCompleted;

    /// <summary>The portal rejected single fields of a request.</summary>
    public event Action<ValidationErrorResponse>? OnValidationError;

    public string? GuestId { get; private set; }
    public string? AccessToken { get; private set; }
    public string? DeviceId { get; private set; }

    /// <summary>The current player; null until the portal has named them in this run.</summary>
    public OpenIdUserResponse? Me { get; private set; }

    public bool IsEmailLogin => Me is { is_guest: false };
    public bool IsKnownNonGuest => storage.LoadIsGuest() == false;
    public bool CanMakePurchases => true;

    public void Initialize()
    {
        DeviceId = storage.LoadDeviceId();
        GuestId = storage.LoadGuestId();
        if (storage.LoadAccessToken() is { Length: > 0 } token) AccessToken = token;
    }

    public void Logout()
    {
        GuestId = null;
        AccessToken = null;
        Me = null;
        storage.Clear();
    }

    /// <summary>Returns a session whose token the portal has accepted just now.</summary>
    public async Task<AuthSession> EnsureValidTokenAsync(CancellationToken ct)
    {
        await authGate.WaitAsync(ct);
        try
        {
            if (string.IsNullOrEmpty(AccessToken)) return await TryRefreshOrReloginAsync(ct);
            try
            {
                var token = AccessToken;
                return ApplySession(token, await api.GetMeAsync(token, ct));
            }
            catch (QuilloraApiException e) when (e.StatusCode == 401)
            {
                return await TryRefreshOrReloginAsync(ct);
            }
        }
        catch (Exception e)
        {
            log.LogWarning("AuthService EnsureValidToken failed: {Reason}", e.Message);
            ReportError(e);
            throw;
        }
        finally
        {
            authGate.Release();
        }
    }

    /// <summary>Logs in as the guest of this device and returns the guest's id.</summary>
    public async Task<string?> LoginGuestAsync(string deviceId, CancellationToken ct)
    {
        try
        {
            RememberDevice(deviceId);
            var guest = await api.GuestLoginAsync(deviceId, ct);
            GuestId = guest.id;
            storage.SaveGuestId(GuestId);
            if (!string.IsNullOrEmpty(guest.refresh_token)) storage.SaveRefreshToken(guest.refresh_token);
            await ProcessAccessTokenAsync(guest.access_token, ct);
            OnLoginCompleted?.Invoke(LoginKind.GuestLogin, !string.IsNullOrEmpty(GuestId));
            return GuestId;
        }
        catch (Exception e)
        {
            // The device was linked to a full account.
            if (e is QuilloraApiException { StatusCode: 409 })
            {
                storage.SaveIsGuest(false);
                ClearStoredTokens();
            }
            ReportFailedLogin(LoginKind.GuestLogin, e);
            throw;
        }
    }

    /// <summary>Logs in on the portal's page. Null when its popup was blocked.</summary>
    public Task<AuthSession?> LoginOpenIdAsync(TimeSpan timeout, CancellationToken ct) =>
        ReportEndAsync(
            LoginKind.OpenIdLogin, LogLevel.Information, "OpenID login",
            () => LogInInBrowserAsync(isLink: false, timeout, ct));

    /// <summary>Turns the guest into a full account on the portal's page. Null when its popup was blocked.</summary>
    public async Task<AuthSession?> LinkGuestAsync(string deviceId, TimeSpan timeout, CancellationToken ct)
    {
        RememberDevice(deviceId);
        await EnsureValidTokenAsync(ct);
        if (IsEmailLogin)
        {
            log.LogWarning("AuthService LinkGuestAsync called for non-guest user. Skip linking.");
            OnLoginCompleted?.Invoke(LoginKind.OpenIdLogin, true);
            return new AuthSession(AccessToken, Me);
        }
        return await ReportEndAsync(
            LoginKind.GuestLink, LogLevel.Information, "Guest link",
            () => LogInInBrowserAsync(isLink: true, timeout, ct));
    }

    /// <summary>Logs in with an access token that the game already holds.</summary>
    public Task<AuthSession> TokenLoginAsync(string token, CancellationToken ct) => ReportEndAsync(
        LoginKind.TokenLogin, LogLevel.Warning, "Token login", () => ProcessAccessTokenAsync(token, ct));

    /// <summary>The login of a game that runs inside the portal's own web page.</summary>
    public Task<AuthSession> LoginOnStartWeb(TimeSpan timeout, CancellationToken ct)
    {
        log.LogInformation("AuthService LoginOnStartWeb called");
        return ReportEndAsync(
            LoginKind.OpenIdLogin, LogLevel.Information, "OpenID login", () => LoginOnStartWebCore(timeout, ct));
    }

    /// <summary>The same login, which reports neither its end nor its errors.</summary>
    public async Task<AuthSession> LoginOnStartWebCore(TimeSpan timeout, CancellationToken ct)
    {
        log.LogInformation("AuthService LoginOnStartWebCore called");
        var authCode = await browser.RunFlowOnStartAsync(
            flow.Begin(), flow.HandlePostMessage, flow.WaitForResultAsync, timeout, ct);
        return await ProcessAuthCodeAsync(authCode, ct);
    }

    /// <summary>
    /// Waits for the login pages that are still open. A glance at the game has ended the login, but not the page, which the player can
    /// still finish.
    /// </summary>
    public async Task<AuthSession> AwaitLoginPageAsync(TimeSpan timeout, CancellationToken ct) =>
        await ProcessAuthCodeAsync(await flow.WaitForResultAsync(timeout, ct), ct);

    async Task<AuthSession?> LogInInBrowserAsync(bool isLink, TimeSpan timeout, CancellationToken ct)
    {
        try
        {
            var authCode = await browser.RunFlowAsync(
                wayBack => urls.BuildAuthPageUrl(isLink, flow.Begin(wayBack), isLink ? AccessToken : null, wayBack),
                WindowName, flow.HandlePostMessage, flow.WaitForResultAsync, timeout, ct);
            return await ProcessAuthCodeAsync(authCode, ct);
        }
        catch (PopupBlockedException e)
        {
            OnPopupBlocked?.Invoke(e.Url);
            return null;
        }
    }

    /// <param name="login">Gives no session when its popup was blocked.</param>
    async Task<T> ReportEndAsync<T>(LoginKind kind, LogLevel failure, string name, Func<Task<T>> login)
    {
        try
        {
            var session = await login();
            OnLoginCompleted?.Invoke(kind, session is not null);
            return session;
        }
        catch (Exception e)
        {
            log.Log(failure, "AuthService {Login} failed: {Reason}", name, e.Message);
            ReportFailedLogin(kind, e);
            throw;
        }
    }

    async Task<AuthSession> ProcessAuthCodeAsync(AuthCode login, CancellationToken ct)
    {
        if (string.IsNullOrEmpty(login.Code))
            throw new OperationCanceledException("Empty auth code (login canceled or failed)");
        var pair = await api.GetTokensPairAsync(login.Code, login.Verifier, ct);
        storage.SaveRefreshToken(pair.refresh_token);
        return await ProcessAccessTokenAsync(pair.access_token, ct);
    }

    async Task<AuthSession> ProcessAccessTokenAsync(string? accessToken, CancellationToken ct)
    {
        if (string.IsNullOrEmpty(accessToken)) throw new OperationCanceledException("Empty access token");
        var session = ApplySession(accessToken, await api.GetMeAsync(accessToken, ct));
        OnTokenReceived?.Invoke(accessToken);
        return session;
    }

    async Task<AuthSession> TryRefreshOrReloginAsync(CancellationToken ct)
    {
        if (storage.LoadRefreshToken() is { Length: > 0 } refreshToken)
        {
            try
            {
                var pair = await api.RefreshTokenAsync(refreshToken, ct);
                // The old token is spent: keep the new one before anything else can fail. An answer without tokens
                // spent nothing.
                if (!string.IsNullOrEmpty(pair.access_token)) storage.SaveRefreshToken(pair.refresh_token);
                return await ProcessAccessTokenAsync(pair.access_token, ct);
            }
            catch (QuilloraApiException e) when (e.StatusCode is 400 or 401)
            {
                log.LogWarning(
                    "AuthService Refresh token is invalid/expired, will relogin. Reason: {Reason}", e.Message);
                storage.SaveRefreshToken(null);
            }
            catch (Exception e)
            {
                log.LogWarning("AuthService Network/Server error during refresh: {Reason}", e.Message);
                throw;
            }
        }
        return await ReLoginByPolicyAsync(ct);
    }

    async Task<AuthSession> ReLoginByPolicyAsync(CancellationToken ct)
    {
        if ((Me?.is_guest ?? storage.LoadIsGuest()) == false)
        {
            log.LogWarning("AuthService OpenID session expired. Clearing auth state.");
            ClearStoredTokens();
            throw new InvalidOperationException("OpenID session expired. User must log in again.");
        }
        if (string.IsNullOrEmpty(DeviceId)) DeviceId = storage.LoadDeviceId();
        if (string.IsNullOrEmpty(DeviceId))
        {
            throw new InvalidOperationException(
                "Guest re-login required but DeviceId is unknown. Call LoginGuestAsync(deviceId) at least once.");
        }
        try
        {
            await LoginGuestAsync(DeviceId, ct);
        }
        catch (QuilloraApiException e) when (e.StatusCode == 409)
        {
            // The guest login has already cleared the tokens.
            log.LogWarning(
                "AuthService Guest login returned 409 during re-login. "
                + "Device is linked to OpenID account. Clearing auth state.");
            throw;
        }
        return new AuthSession(AccessToken, Me);
    }

    AuthSession ApplySession(string token, OpenIdUserResponse me)
    {
        // An empty record would turn a guest into a full account, which never logs in again by itself.
        if (string.IsNullOrEmpty(me.id)) throw new FormatException("The portal's answer names no player.");
        AccessToken = token;
        Me = me;
        storage.SaveIsGuest(me.is_guest);
        log.LogInformation(
            "AuthService Session updated. Me: id={Id} guest={Guest} token_len={Length}",
            me.id, me.is_guest, token.Length);
        if (token != "") storage.SaveAccessToken(token);
        return new AuthSession(token, me);
    }

    void RememberDevice(string deviceId)
    {
        if (string.IsNullOrEmpty(deviceId)) throw new ArgumentException("deviceId is empty", nameof(deviceId));
        DeviceId = deviceId;
        storage.SaveDeviceId(deviceId);
    }

    void ClearStoredTokens()
    {
        AccessToken = null;
        storage.SaveAccessToken(null);
        storage.SaveRefreshToken(null);
    }

    void ReportFailedLogin(LoginKind kind, Exception error)
    {
        ReportError(error);
        OnLoginCompleted?.Invoke(kind, false);
    }

    void ReportError(Exception error)
    {
        if (error is QuilloraApiException { ValidationError: { detail.Count: > 0 } validation })
            OnValidationError?.Invoke(validation);
        OnAuthError?.Invoke(error);
    }
}
