namespace Velmorin.PortalSdk.Auth;

/// <summary>For a host that must leave nothing behind: it remembers for the life of the object only.</summary>
public sealed class InMemoryAuthStorage : IAuthStorage
{
    string? guestId;
    string? accessToken;
    string? refreshToken;
    string? deviceId;
    bool? isGuest;

    public string? LoadGuestId() => guestId;
    public void SaveGuestId(string? value) => guestId = value;
    public string? LoadAccessToken() => accessToken;
    public void SaveAccessToken(string? token) => accessToken = token;
    public string? LoadRefreshToken() => refreshToken;
    public void SaveRefreshToken(string? token) => refreshToken = token;
    public string? LoadDeviceId() => deviceId;
    public void SaveDeviceId(string? value) => deviceId = value;
    public bool? LoadIsGuest() => isGuest;
    public void SaveIsGuest(bool value) => isGuest = value;

    public void Clear()
    {
        guestId = accessToken = refreshToken = deviceId = null;
        isGuest = null;
    }
}
