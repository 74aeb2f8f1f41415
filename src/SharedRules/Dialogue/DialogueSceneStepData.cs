using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>What happens in one step: effects that all start together. Also the JSON in which the sheet holds it.</summary>
public sealed class DialogueSceneStepData
{
    static readonly JsonSerializerOptions compact = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        Encoder = RulesJson.Options.Encoder,
        Converters =
        {
            new DialogueSceneEffectDataJsonConverter(),
            new BubblePresetConverter(),
            new JsonStringEnumConverter(),
            new JsonVector2Converter(),
            new TransitionPresetNameConverter(),
            new FadePresetNameConverter(),
        },
    };

    static readonly JsonSerializerOptions inLines = new(compact) { WriteIndented = true };

    public List<DialogueSceneEffectData> Effects;

    /// <summary>The next step follows without a tap, once the blocking effects are done.</summary>
    public bool AutoContinue;

    public DialogueSceneStepData() : this(null, false) { }

    public DialogueSceneStepData(List<DialogueSceneEffectData>? effects, bool autoContinue) => (Effects, AutoContinue) = (effects ?? [], autoContinue);

    /// <summary>A list of its own with the same records.</summary>
    public DialogueSceneStepData(DialogueSceneStepData other) : this([.. other.Effects], other.AutoContinue) { }

    public static DialogueSceneStepData FromJson(string? json) => string.IsNullOrWhiteSpace(json) ? new() : Read<DialogueSceneStepData>(json) ?? new();

    public static DialogueSceneEffectData? EffectFromJson(string json) => Read<DialogueSceneEffectData>(json);

    public static string ConvertToJson(DialogueSceneStepData step, bool indented) => JsonSerializer.Serialize(step, indented ? inLines : compact);

    public static string ConvertEffectToJson(DialogueSceneEffectData effect, bool indented) => JsonSerializer.Serialize(effect, indented ? inLines : compact);

    public override string ToString() => ConvertToJson(this, indented: false);

    /// <summary>A null counts as a member that isn't there. Hardly a step has one, so the others are spared the search.</summary>
    static T? Read<T>(string json) => json.Contains("null")
        ? WithoutNulls(JsonNode.Parse(json)).Deserialize<T>(compact)
        : JsonSerializer.Deserialize<T>(json, compact);

    static JsonNode? WithoutNulls(JsonNode? node) => node switch
    {
        JsonObject record => new JsonObject(record.Where(member => member.Value is not null)
            .Select(member => KeyValuePair.Create(member.Key, WithoutNulls(member.Value)))),
        JsonArray list => new JsonArray([.. list.Select(WithoutNulls)]),
        _ => node?.DeepClone(),
    };
}
