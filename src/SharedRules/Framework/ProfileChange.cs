using System.Buffers;

namespace Velmorin.SharedRules;

/// <summary>
/// Tells whether a command took effect. The rules refuse in many ways, some without a word, but a refusal changes nothing
/// besides the time of the last command.
/// </summary>
public sealed class ProfileChange
{
    readonly ArrayBufferWriter<byte> before = new();
    readonly ArrayBufferWriter<byte> after = new();

    public void Remember(VelmorinGameProfile profile) => Write(profile, before);

    public bool HasMoved(VelmorinGameProfile profile)
    {
        Write(profile, after);
        return !before.WrittenSpan.SequenceEqual(after.WrittenSpan);
    }

    static void Write(VelmorinGameProfile profile, ArrayBufferWriter<byte> buffer)
    {
        var lastCommandTime = profile.Profile.LastCommandTime;
        profile.Profile.LastCommandTime = "";
        try
        {
            RulesJson.Write(profile, buffer);
        }
        finally
        {
            profile.Profile.LastCommandTime = lastCommandTime;
        }
    }
}
