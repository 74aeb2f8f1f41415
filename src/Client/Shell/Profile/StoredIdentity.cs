namespace Velmorin.Client.Shell;

/// <summary>By what the server knows this device and its player. Deleting the account deletes both keys.</summary>
public sealed class StoredIdentity(PlayerPrefsWrapper prefs, Device device)
{
    public const string LoginIdKey = "LoginId";
    public const string UserIdKey = "UserId";

    /// <summary>Opens the profile: a secret.</summary>
    public Guid LoginId
    {
        get
        {
            if (Guid.TryParse(prefs.GetString(LoginIdKey), out var stored)) return stored;
            var made = device.Id == Device.NoId ? Guid.NewGuid() : LoginHelper.StringToGuid(device.Id);
            prefs.SetString(LoginIdKey, made.ToString());
            return made;
        }
    }

    /// <summary>The id of the profile that was loaded last.</summary>
    public string UserId
    {
        get => UserIdOrEmpty is { Length: > 0 } stored ? stored : throw new InvalidOperationException("No UserId found in PlayerPrefsWrapper");
        set => prefs.SetString(UserIdKey, value);
    }

    public string UserIdOrEmpty => prefs.GetString(UserIdKey);
}
