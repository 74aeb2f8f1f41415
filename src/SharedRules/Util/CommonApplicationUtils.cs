namespace Velmorin.SharedRules;

public static class CommonApplicationUtils
{
    public const string SteamPlatformName = "STEAM";
    public const string QuilloraPlatformName = "Quillora";

    /// <summary>Whether the portal serves login, prices and purchases in this build.</summary>
    public static bool QuilloraSDKIsAvailableOnThisPlatform => true;
}
