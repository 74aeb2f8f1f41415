namespace Velmorin.PortalSdk.Net;

public sealed class UserDismissedException()
    : Exception("User closed the external browser or popup without completing the action.");
