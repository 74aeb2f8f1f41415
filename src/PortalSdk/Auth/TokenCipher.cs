using System.Security.Cryptography;
using System.Text;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Makes tokens unreadable for anybody but this game on this device.</summary>
public sealed class TokenCipher(DeviceFacts device, string encryptionSalt)
{
    const int IvLength = 16;

    // One in 256 wrong keys seems to fit, but what comes out is no text.
    static readonly UTF8Encoding strictText = new(false, throwOnInvalidBytes: true);

    readonly byte[] encryptionKey = SHA256.HashData(
        Encoding.UTF8.GetBytes(device.UniqueIdentifier + device.ApplicationIdentifier + encryptionSalt));

    public string EncryptString(string text)
    {
        using var aes = Aes.Create();
        aes.Key = encryptionKey;
        var iv = RandomNumberGenerator.GetBytes(IvLength);
        return Convert.ToBase64String([.. iv, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(text), iv)]);
    }

    /// <summary>Null when nothing is stored, or nothing that can be read.</summary>
    public string? TryDecrypt(string? stored, Action<string>? onUnreadable = null)
    {
        if (string.IsNullOrEmpty(stored)) return null;
        try
        {
            return DecryptString(stored);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException)
        {
            onUnreadable?.Invoke(e.Message);
            return null;
        }
    }

    string DecryptString(string stored)
    {
        var bytes = Convert.FromBase64String(stored);
        if (bytes.Length < IvLength) throw new FormatException("The stored text is too short.");
        using var aes = Aes.Create();
        aes.Key = encryptionKey;
        return strictText.GetString(aes.DecryptCbc(bytes.AsSpan(IvLength), bytes.AsSpan(0, IvLength)));
    }
}
