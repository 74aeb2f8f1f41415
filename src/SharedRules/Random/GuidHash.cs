using System.Buffers.Binary;

namespace Velmorin.SharedRules;

/// <summary>A number from an id, the same on every runtime, for seeds.</summary>
public static class GuidHash
{
    public static int Of(Guid id)
    {
        var bytes = id.ToByteArray().AsSpan();
        var hash = 0;
        for (var i = 0; i < bytes.Length; i += sizeof(int)) hash ^= BinaryPrimitives.ReadInt32LittleEndian(bytes[i..]);
        return hash;
    }
}
