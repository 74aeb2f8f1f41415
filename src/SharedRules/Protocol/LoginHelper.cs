using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.SharedRules;

/// <summary>Makes login ids of what names a device or an account.</summary>
public static class LoginHelper
{
    public static Guid StringToGuid(string text) => new(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static Guid ULongToGuidHash(ulong value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, value);
        return new Guid(MD5.HashData(bytes));
    }
}
