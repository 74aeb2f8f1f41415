using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>One line. Its texts may hold variables.</summary>
public sealed class DSETextBubbleData() : DialogueSceneEffectData(DialogueSceneEffectType.TextBubble)
{
    /// <summary>Key of the speaker on stage; none for the narrator or a voice from outside.</summary>
    public string? SelectedCharacter;

    /// <summary>What stands on the name plate.</summary>
    public string? Name;

    /// <summary>Without one the bubble goes.</summary>
    public string? Message;
    public DSETextBubblePreset BubblePreset;

    /// <summary>Dims all others, unless it is false.</summary>
    public bool? DeselectOthers;
    public bool? InstantSelect;
    public bool? IsEmptyMessage;
}

/// <summary>Where the bubble stands. <see cref="None"/> leaves that to the speaker, or as it is.</summary>
public enum DSETextBubblePreset { None, Default, Left, Center, Right, Scene }

/// <summary>A text that is no preset to the letter counts as none.</summary>
sealed class BubblePresetConverter : JsonConverter<DSETextBubblePreset>
{
    public override DSETextBubblePreset Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Enum.TryParse<DSETextBubblePreset>(reader.GetString(), out var preset) && Enum.IsDefined(preset) ? preset : DSETextBubblePreset.None;

    public override void Write(Utf8JsonWriter writer, DSETextBubblePreset value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString());
}
