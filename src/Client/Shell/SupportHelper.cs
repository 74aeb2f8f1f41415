namespace Velmorin.Client.Shell;

/// <summary>Opens the help desk's form with what support needs to find the player.</summary>
public sealed class SupportHelper(PlayerPrefsWrapper prefs, StoredIdentity identity, Device device, IBrowser browser, Func<PortalPages> pages) : ISupport
{
    const string SupportRequestUrl =
        "?tf_360015076899={UserId}&tf_18182847649810={GameVersion}&tf_37193902781586={ServerName}&tf_37253167039122={GamePlatform}";

    public void OpenSupportRequest() => browser.Open(pages().HelpDesk + SupportRequestUrl
        .Replace("{GameVersion}", Uri.EscapeDataString(device.Version))
        .Replace("{UserId}", Uri.EscapeDataString(identity.UserIdOrEmpty))
        .Replace("{GamePlatform}", Uri.EscapeDataString(ApplicationUtils.PlatformName))
        .Replace("{ServerName}", Uri.EscapeDataString(LocalServerInfoStorage.CreatePlayerServerInfoFromPrefs(prefs).lastSelectedServer)));
}
