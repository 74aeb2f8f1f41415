using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Keeps ids in the local store as they are, and tokens encrypted for this device and this game.</summary>
public sealed class PrefsAuthStorage(IKeyValueStore store, DeviceFacts device, string encryptionSalt, ILogger log)
    : IAuthStorage
{
    public const string DeviceIdKey = "quillora_device_id";

    const string GuestIdKey = "quillora_guest_id";
    const string AccessTokenKey = "quillora_access_token";
    const string RefreshTokenKey = "quillora_refresh_token";
    const string IsGuestKey = "quillora_is_guest";

    readonly TokenCipher cipher = new(device, encryptionSalt);

    public string? LoadGuestId() => store.GetString(GuestIdKey);

    public void SaveGuestId(string? guestId)
    {
        if (!string.IsNullOrEmpty(guestId)) store.SetString(GuestIdKey, guestId);
    }

    public string? LoadDeviceId() => store.GetString(DeviceIdKey);

    public void SaveDeviceId(string? deviceId)
    {
        if (!string.IsNullOrEmpty(deviceId)) store.SetString(DeviceIdKey, deviceId);
    }

    public bool? LoadIsGuest() => store.GetInt(IsGuestKey) is { } stored ? stored == 1 : null;

    public void SaveIsGuest(bool isGuest) => store.SetInt(IsGuestKey, isGuest ? 1 : 0);

    public string? LoadAccessToken() => LoadToken(AccessTokenKey, onUnreadable: null);

    public void SaveAccessToken(string? token) => SaveToken(AccessTokenKey, token);

    public string? LoadRefreshToken() => LoadToken(
        RefreshTokenKey, reason => log.LogWarning("Failed to decrypt refresh token: {Reason}", reason));

    public void SaveRefreshToken(string? token) => SaveToken(RefreshTokenKey, token);

    /// <summary>The device keeps its id, so that the same guest can come back.</summary>
    public void Clear()
    {
        store.DeleteKey(GuestIdKey);
        store.DeleteKey(AccessTokenKey);
        store.DeleteKey(RefreshTokenKey);
        store.DeleteKey(IsGuestKey);
    }

    void SaveToken(string key, string? token)
    {
        if (string.IsNullOrEmpty(token)) store.DeleteKey(key);
        else store.SetString(key, cipher.EncryptString(token));
    }

    // An unreadable token counts as missing and stays until the next save: the account service gets a new one.
    string? LoadToken(string key, Action<string>? onUnreadable) => cipher.TryDecrypt(store.GetString(key), onUnreadable);
}
