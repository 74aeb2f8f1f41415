using System.Text.Json;
using System.Text.Json.Serialization;
using State = (int, Velmorin.SharedRules.Rarity, string, string, ulong, string, string, string, Velmorin.SharedRules.CoreType,
    Velmorin.SharedRules.Rarity, string, string, string?, Velmorin.SharedRules.SortedTextMap<decimal>);

namespace Velmorin.SharedRules;

/// <summary>
/// Graduates stay in the profile: after two years a loyal player has ten thousand. And the whole profile is written around each command.
/// So each ambassador keeps what was last written of them, for as long as nothing of it changes.
/// </summary>
sealed class AmbassadorJson(JsonSerializerOptions plain) : JsonConverter<AmbassadorServerData>
{
    readonly JsonConverter<AmbassadorServerData> usual = (JsonConverter<AmbassadorServerData>)plain.GetConverter(typeof(AmbassadorServerData));

    public override AmbassadorServerData? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => usual.Read(ref reader, type, plain);

    public override void Write(Utf8JsonWriter writer, AmbassadorServerData ambassador, JsonSerializerOptions options)
    {
        if (options.WriteIndented) usual.Write(writer, ambassador, plain);
        else writer.WriteRawValue(ambassador.Written ??= JsonSerializer.SerializeToUtf8Bytes(ambassador, plain), skipInputValidation: true);
    }
}

partial class AmbassadorServerData
{
    byte[]? written;
    State writtenState;

    /// <summary>Null when it has changed since. The parts of the first earnings never do.</summary>
    internal byte[]? Written
    {
        get => writtenState == State ? written : null;
        set => (written, writtenState) = (value, State);
    }

    State State =>
        (Id, Rarity, Name, Occupation, Earnings, PairInfo, Portrait, FamilyId, CoreType, RarityUnion, NameUnion, PortraitUnion, IncreasedWorkaholic, IncreasingEarningData);
}
