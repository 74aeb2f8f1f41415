namespace Velmorin.SharedRules.Util;

/// <summary>Version texts such as "1.0.82". A missing part counts as less than any: 1.0 is older than 1.0.0.</summary>
public static class AppVersion
{
    public static Version Parse(string text) => Version.Parse(text);

    public static bool IsOlder(string clientVersion, string previousVersion) => Parse(clientVersion) < Parse(previousVersion);
}
