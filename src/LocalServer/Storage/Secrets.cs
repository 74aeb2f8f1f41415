using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.LocalServer;

/// <summary>Tokens, codes and login ids are stored as digests only.</summary>
static class Secrets
{
    public static string New() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    /// <summary>Also the form in which a login page gets its challenge.</summary>
    public static string Digest(string secret) => Digest(Encoding.UTF8.GetBytes(secret));

    public static string Digest(ReadOnlySpan<byte> bytes) => Base64Url.EncodeToString(SHA256.HashData(bytes));
}
