using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.SharedRules;

public abstract class UserProfile
{
    public Guid _id { get; set; }

    /// <summary>Client and server compare this number after every batch of commands.</summary>
    public virtual int ComputeHash() =>
        BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(SerializeObject())));

    /// <summary>The text that the state hash covers.</summary>
    protected virtual string SerializeObject() => RulesJson.Write(this);

    /// <summary>Runs once after a stored profile was loaded, with what the client reported at login.</summary>
    public virtual void OnLoadAction(string? clientVersion, string? clientConfigHash, string? rawUserId, ulong steamId,
        string? platform, string? authId)
    {
    }
}
