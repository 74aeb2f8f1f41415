namespace Velmorin.Client.Shell;

/// <summary>For testers: makes the device forget. The server keeps what it has.</summary>
public sealed class AccountTestUtils(PlayerPrefsWrapper prefs)
{
    public void DeleteAllPrefs()
    {
        prefs.DeleteAll();
        prefs.Save();
        LogUtil.Log(this, "All stored keys were deleted");
    }

    public void DeleteAccount()
    {
        prefs.DeleteKey(StoredIdentity.UserIdKey);
        prefs.Save();
        LogUtil.Log(this, "The account was deleted");
    }
}
