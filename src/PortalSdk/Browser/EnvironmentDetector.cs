namespace Velmorin.PortalSdk.Browser;

/// <summary>For code that a web build shares.</summary>
public static class EnvironmentDetector
{
    /// <summary>Whether the game runs inside the portal's own web page: never, in a native window.</summary>
    public static bool IsWebPortal() => false;
}
