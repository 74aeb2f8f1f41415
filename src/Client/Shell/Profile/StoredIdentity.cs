using Velmorin.PortalSdk.Auth;

namespace Velmorin.Client.Shell;

/// <summary>By what the server knows this device and its player. Deleting the account deletes both keys.</summary>
public sealed class StoredIdentity(PlayerPrefsWrapper prefs, Device device)
{
    public const string LoginIdKey = "LoginId";
    public const string UserIdKey = "UserId";

    const string FormerLoginIdKey = "FormerLoginId";

    /// <summary>Opens the profile: a secret.</summary>
    public Guid LoginId
    {
        get
        {
            if (Guid.TryParse(prefs.GetString(LoginIdKey), out var stored)) return stored;
            var made = device is { Id: Device.NoId, Secret: "" } ? Guid.NewGuid() : OfDevice;
            prefs.SetString(LoginIdKey, made.ToString());
            return made;
        }
    }

    Guid OfDevice => LoginHelper.StringToGuid(device.Id + device.Secret);

    /// <summary>The id of the profile that was loaded last.</summary>
    public string UserId
    {
        get => UserIdOrEmpty is { Length: > 0 } stored ? stored : throw new InvalidOperationException("No UserId found in PlayerPrefsWrapper");
        set => prefs.SetString(UserIdKey, value);
    }

    public string UserIdOrEmpty => prefs.GetString(UserIdKey);

    /// <summary>
    /// Takes the login id into use that this device has today, so that it is found again without the settings. Gives the ids by which the
    /// server may still know the player: a folder that was moved had another, and earlier versions had no secret in theirs.
    /// </summary>
    public IReadOnlyList<string> RenewLoginId()
    {
        if (device.Secret == "") return [];
        var former = prefs.GetString(FormerLoginIdKey);
        // All are remembered, because each start may end before the server has learnt of the change.
        if (prefs.GetString(LoginIdKey) is { Length: > 0 } used && used != OfDevice.ToString() && !former.Contains(used, StringComparison.Ordinal))
        {
            prefs.SetString(FormerLoginIdKey, former = $"{used} {former}".TrimEnd());
        }
        prefs.SetString(LoginIdKey, OfDevice.ToString());
        if (prefs.HasKey(PrefsAuthStorage.DeviceIdKey)) prefs.SetString(PrefsAuthStorage.DeviceIdKey, OfDevice.ToString());
        return [.. former.Split(' '), LoginHelper.StringToGuid(device.Id).ToString()];
    }
}
