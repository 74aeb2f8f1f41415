/*
 * Keeps one preset per visual name, rebuilt in full by each fill. A lookup without a match gets
 * the shared default, which moves and scales nothing. A scene's own settings are laid over the
 * preset by With, which returns a new record and so leaves the stored one as it was.
 */
namespace Velmorin.SharedRules;

/// <summary>Where and how large each figure stands: some people are taller than others.</summary>
public sealed class DialoguePositionPresetDataProvider : IConfigDataProvider
{
    public const string DefaultPresetName = "Default";

    public readonly Dictionary<string, PositionPreset> Presets = [];
    public readonly PositionPreset DefaultPreset = new(DefaultPresetName);

    public override string SheetName => "DialoguePositionPreset";

    public PositionPreset GetPreset(string? visualName) => Presets.GetValueOrDefault(visualName ?? "", DefaultPreset);

    /// <summary>This sheet may be empty.</summary>
    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        hash = configHash;
        Presets.Clear();
        foreach (var row in data)
        {
            if (!row.Has("visual_name"))
            {
                LogUtil.LogWarning(this, "The row has no field visual_name, skipped");
                continue;
            }

            // A missing offset becomes 0 and a missing scale 1, the values that change nothing
            // when With adds and multiplies.
            var preset = new PositionPreset(row.Text("visual_name"),
                row.FloatOrNull("offset_x") ?? 0, row.FloatOrNull("offset_y") ?? 0, row.FloatOrNull("scale_x") ?? 1, row.FloatOrNull("scale_y") ?? 1);
            // The first row of a name wins; a later one is logged and dropped.
            if (!Presets.TryAdd(preset.VisualName, preset)) LogUtil.LogError(this, $"Duplicate preset for \"{preset.VisualName}\"");
        }
    }
}

/// <summary>
/// With an OffsetX of 10 and a ScaleX of 1.2, scene settings of -4 and 0.5 give 6 and 0.6.
/// </summary>
public sealed record PositionPreset(string VisualName = "", float OffsetX = 0, float OffsetY = 0, float ScaleX = 1, float ScaleY = 1)
{
    /// <summary>A copy as a scene wants it.</summary>
    public PositionPreset With(CharacterOffsetScaleSettings? settings) => this with
    {
        OffsetX = OffsetX + (settings?.Offset?.X ?? 0),
        OffsetY = OffsetY + (settings?.Offset?.Y ?? 0),
        ScaleX = ScaleX * (settings?.Scale?.X ?? 1),
        ScaleY = ScaleY * (settings?.Scale?.Y ?? 1),
    };
}
