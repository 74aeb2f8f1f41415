namespace Velmorin.PortalSdk.Auth;

public enum LoginKind
{
    GuestLogin = 0,
    OpenIdLogin = 1,
    GuestLink = 2,
    TokenLogin = 3,
}
