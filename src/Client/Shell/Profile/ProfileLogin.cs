using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Net;

namespace Velmorin.Client.Shell;

/// <summary>Logs in on the portal and asks the game server for the profile.</summary>
public sealed class ProfileLogin(QuilloraBootstrap portal, StoredIdentity identity, GameRequestSender requests, ConfigService configs,
    ApplicationUtils application, Device device)
{
    /// <summary>Fails when the profile was last played with a newer client.</summary>
    public async Task<RequestResult<VelmorinGameProfile>> LoadProfile(CancellationToken token)
    {
        List<string> loginIds = [identity.LoginId.ToString()];
        LogUtil.Log(this, $"base loginId:{loginIds[0][..4]}...");
        var answer = await LogInOnPortal(loginIds, token);
        var portalUser = answer ?? "";
        var request = new LoadProfileV2RequestDTO(loginIds, configs.GetConfigsHash(), AuthId: portalUser, RawExternalUserId: portalUser, SteamId: 0,
            ApplicationUtils.PlatformName, application.GetQueryParams());
        var result = await requests.SendAs<VelmorinGameProfile>("", ServerPaths.Load, token, request, RequestSender.MethodType.POST,
            portalUser.Length > 0 ? [(ServerHeaders.PortalToken, portal.AccessToken)] : []);
        token.ThrowIfCancellationRequested();
        if (result.data is not { } profile) return result;
        // Whoever played here as a guest before signing in has two towns. The device alone leads to the guest's, and all would seem lost.
        if (answer is null && portal.AccountId is { Length: > 0 } account && account != profile.Profile.QuilloraRawUserId)
        {
            LogUtil.LogError(this, "The portal is silent, and the device leads to another player than the account does.");
            return new(false, null);
        }

        profile.OnLoadAction(device.Version, request.ClientConfigHash, portalUser, request.SteamId, request.Platform, request.AuthId);
        identity.UserId = profile._id.ToString();
        LogUtil.Log(this, "UserId (ProfileId):" + identity.UserId);
        return result;
    }

    /// <summary>
    /// The player's id on the portal. Empty when the login failed, null when the portal gave no answer: the device's login id then still finds
    /// the profile.
    /// </summary>
    async Task<string?> LogInOnPortal(List<string> loginIds, CancellationToken token)
    {
        try
        {
            string user;
            if (portal.AccessToken.Length == 0)
            {
                user = portal.GuestId = await portal.Sdk.LoginGuestAsync(loginIds[0]) ?? "";
                portal.AccessToken = portal.Sdk.AccessToken ?? "";
            }
            else
            {
                var session = await LogInAgain(token);
                user = session?.me?.id ?? throw new InvalidOperationException("The portal names no player.");
                portal.AccessToken = session.accessToken ?? "";
                loginIds.Add(LoginHelper.StringToGuid(user).ToString());
            }
            portal.HasBeenLoginViaEmail = portal.Sdk.IsEmailLogin;
            return user;
        }
        catch (Exception error) when (!token.IsCancellationRequested)
        {
            LogUtil.LogLine(LogLevel.Error, $"[Quillora] Exception:{error}");
            return error is QuilloraApiException { StatusCode: 0 or >= 500 } ? null : "";
        }
    }

    async Task<AuthSession?> LogInAgain(CancellationToken token)
    {
        try
        {
            return await portal.Sdk.PerformLoginWithTokenAsync(portal.AccessToken, token);
        }
        catch (Exception error) when (!token.IsCancellationRequested)
        {
            LogUtil.LogWarning(this, error.Message);
        }
        try
        {
            return await portal.Sdk.EnsureValidTokenAsync(token);
        }
        // A guest has nothing to enter in a browser, and a portal that doesn't answer shows no page.
        catch (Exception error) when (portal.Sdk.IsKnownFullAccount && error is InvalidOperationException or QuilloraApiException { StatusCode: >= 400 and < 500 })
        {
            return await portal.Sdk.LoginOpenIdAsync();
        }
    }
}
