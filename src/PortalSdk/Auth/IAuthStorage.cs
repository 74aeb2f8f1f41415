namespace Velmorin.PortalSdk.Auth;

/// <summary>What the account service remembers. A value that was never saved loads as null.</summary>
public interface IAuthStorage
{
    string? LoadGuestId();
    void SaveGuestId(string? guestId);
    string? LoadAccessToken();
    void SaveAccessToken(string? token);
    string? LoadRefreshToken();
    void SaveRefreshToken(string? token);
    void Clear();
    void SaveDeviceId(string? deviceId);
    string? LoadDeviceId();
    bool? LoadIsGuest();
    void SaveIsGuest(bool isGuest);
}
