using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.PortalSdk.Auth;

/// <summary>
/// The proof that a login code is redeemed by the program that asked for it (RFC 7636, method S256).
/// </summary>
public static class PkceUtils
{
    public static string GenerateCodeVerifier() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    public static string GenerateCodeChallenge(string verifier) =>
        Base64Url.EncodeToString(SHA256.HashData(Encoding.UTF8.GetBytes(verifier)));
}
