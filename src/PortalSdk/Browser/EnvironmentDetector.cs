namespace Velmorin.PortalSdk.Browser;

public static class EnvironmentDetector
{
    /// <summary>Whether the game runs inside the portal's own web page: never, in a native window.</summary>
    public static bool IsWebPortal() => false;
}
