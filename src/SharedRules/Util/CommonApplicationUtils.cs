namespace Velmorin.SharedRules.Util;

public static class CommonApplicationUtils
{
    public const string SteamPlatformName = "STEAM";
    public const string QuilloraPlatformName = "Quillora";

    public static bool IsClient => true;

    /// <summary>Whether the portal serves login, prices and purchases in this build.</summary>
    public static bool QuilloraSDKIsAvailableOnThisPlatform => true;
}

/// <summary>Marks a text field that holds the name of a sound effect.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SfxNameAttribute : Attribute;
