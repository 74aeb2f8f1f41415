namespace Velmorin.Client.Features;

public static class ProfileUtils
{
    /// <summary>By what the portal knows the player; empty where there is no portal.</summary>
    public static string GetPlatformId(VelmorinGameProfile profile) =>
        CommonApplicationUtils.QuilloraSDKIsAvailableOnThisPlatform ? profile.Profile.QuilloraRawUserId ?? "" : "";
}
