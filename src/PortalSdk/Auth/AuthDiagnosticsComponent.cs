using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

/// <summary>
/// For developers: tries the account service by hand, each operation behind a button of a test screen. Its account
/// service is its own, but it shares the stored tokens with the game.
/// </summary>
public sealed class AuthDiagnosticsComponent
{
    static readonly TimeSpan loginTime = TimeSpan.FromMinutes(5);

    readonly ILogger log;
    readonly UrlBuilder urls;
    readonly AuthService auth;

    public AuthDiagnosticsComponent(QuilloraConfig config, string platform, PortalPlatform machine)
    {
        log = machine.Log;
        urls = new UrlBuilder(config, platform, null, machine);
        auth = new AuthService(urls, new WebBrowserService(machine), config.StorageEncryptionSalt, machine);
        auth.OnTokenReceived += token => log.LogInformation("[TEST] Token received, length {Length}", token.Length);
        auth.OnAuthError += LogError;
        auth.OnPopupBlocked += _ => log.LogWarning("[TEST] Popup was blocked");
    }

    public Task LoginGuest() => Try(async () =>
        log.LogInformation("[TEST] GuestId={Id}", await auth.LoginGuestAsync(NewDeviceId(), default)));

    public Task LoginOpenId() => Try(async () =>
        log.LogInformation("[TEST] Me id={Id}", (await auth.LoginOpenIdAsync(loginTime, default))?.me?.id));

    public Task LinkGuest() => Try(async () =>
    {
        var deviceId = NewDeviceId();
        await auth.LoginGuestAsync(deviceId, default);
        var session = await auth.LinkGuestAsync(deviceId, loginTime, default);
        log.LogInformation("[TEST] Linked Me id={Id}", session?.me?.id);
    });

    public void LogUrls()
    {
        const string sample = "test-device-id";
        log.LogInformation("GuestLoginApiUrl: {Url}", urls.BuildGuestLoginApiUrl(sample));
        log.LogInformation("LoginPageUrl: {Url}", urls.BuildAuthPageUrl(false, null, null));
        log.LogInformation("RegisterPageUrl: {Url}", urls.BuildAuthPageUrl(true, null, sample));
        log.LogInformation("UserInfoUrl: {Url}", urls.BuildUserInfoApiUrl());
    }

    // The test screen has a button for each of these too. There is nothing to do by hand: the account service asks the
    // portal before each use of a token, and renews it when the portal refuses.

    public void ExpireToken()
    {
    }

    public void TryRestoreToken()
    {
    }

    static string NewDeviceId() => Guid.NewGuid().ToString("N");

    async Task Try(Func<Task> action)
    {
        try
        {
            await action();
        }
        catch (Exception e)
        {
            LogError(e);
        }
    }

    void LogError(Exception error) => log.LogError(error, "[TEST] Failed");
}
