using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk;
using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.Client.Shell;

/// <summary>The one portal SDK of the program, and what the device remembers of the login.</summary>
public sealed class QuilloraBootstrap
{
    public const string OfferwallPrefsKey = "Quillora_Offerwall";

    const string AccessTokenKey = "QuilloraAccessTokenV3";
    const string GuestIdKey = "QuilloraGuestIdV1";
    const string HasBeenLoginViaEmailKey = "HasBeenLoginViaEmailV1";
    const string AccountIdKey = "QuilloraAccountIdV1";

    sealed record OfferwallRequestDTO(string redeem, string offer_id);

    readonly PlayerPrefsWrapper prefs;
    readonly RequestSender sender;
    readonly ClientSettings settings;
    readonly TokenCipher cipher;
    readonly QuilloraSdk? sdk;

    /// <param name="host">Stands in for the addresses that the portal's settings leave empty.</param>
    public QuilloraBootstrap(QuilloraConfig config, string host, PortalPlatform machine, ApplicationUtils application, PlayerPrefsWrapper prefs,
        RequestSender sender, ClientSettings settings)
    {
        (this.prefs, this.sender, this.settings) = (prefs, sender, settings);
        cipher = new TokenCipher(machine.Device, config.StorageEncryptionSalt);
        config.CurrentEnvironment = EnvironmentEnum.Prod;
        var addresses = config.ActiveEnvironment;
        if (addresses.BaseServiceUrl.Length == 0) addresses.BaseServiceUrl = host;
        if (addresses.AttributionServiceUrl.Length == 0) addresses.AttributionServiceUrl = host;
        try
        {
            sdk = new QuilloraSdk(config, RuntimePlatform, new Dictionary<string, string>(application.GetQueryParams()), machine);
            sdk.Initialize();
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error);
        }
    }

    public QuilloraSdk Sdk => sdk ?? throw new InvalidOperationException("The portal SDK could not be started.");

    /// <summary>Empty when there is none. It is stored encrypted.</summary>
    public string AccessToken
    {
        get => cipher.TryDecrypt(prefs.GetString(AccessTokenKey)) ?? "";
        set => prefs.SetString(AccessTokenKey, value.Length == 0 ? "" : cipher.EncryptString(value));
    }

    public string GuestId
    {
        get => prefs.GetString(GuestIdKey);
        set => prefs.SetString(GuestIdKey, value);
    }

    /// <summary>Whether the last login was that of a full account.</summary>
    public bool HasBeenLoginViaEmail
    {
        get => prefs.GetString(HasBeenLoginViaEmailKey).Length > 0;
        set
        {
            prefs.SetString(HasBeenLoginViaEmailKey, value ? "true" : "");
            prefs.SetString(AccountIdKey, value ? sdk?.QuilloraId ?? "" : "");
        }
    }

    /// <summary>The player's id on the portal, if the last login was that of a full account.</summary>
    public string AccountId => prefs.GetString(AccountIdKey);

    /// <summary>Whether the player has still to sign in to a full account, or to do it again: a folder that was moved has tokens that can't be read.</summary>
    public bool OffersEmailLogin => sdk is { IsEmailLogin: false } && (!HasBeenLoginViaEmail || AccessToken.Length == 0);

    /// <summary>Whether the player has a full account and is not signed in to it. A guest is signed in by itself.</summary>
    public bool IsSignedOut => sdk is { IsKnownFullAccount: true, AccessToken: null or "" };

    /// <summary>Forgets the account. The next login can be another's.</summary>
    public void SignOut()
    {
        sdk?.Logout();
        AccessToken = GuestId = "";
        HasBeenLoginViaEmail = false;
    }

    static string RuntimePlatform => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";

    /// <summary>Tells the offer wall that sent the player, once on a device.</summary>
    public Task CheckQueryParams(IReadOnlyDictionary<string, string> queryParams)
    {
        if (!queryParams.TryGetValue("redeem", out var redeem) || !queryParams.TryGetValue("offerid", out var offer))
        {
            LogUtil.LogLine(LogLevel.Warning, "[QuilloraBootstrap] Offerwall query params not found");
            return Task.CompletedTask;
        }
        if (prefs.HasKey(OfferwallPrefsKey)) return Task.CompletedTask;
        prefs.SetString(OfferwallPrefsKey, OfferwallPrefsKey);
        return sender.Post<object>(settings.OfferwallHost + "/api/offerwall/complete", RulesJson.Write(new OfferwallRequestDTO(redeem, offer)),
            headers: ("X-API-Key", settings.OfferwallKey));
    }
}
