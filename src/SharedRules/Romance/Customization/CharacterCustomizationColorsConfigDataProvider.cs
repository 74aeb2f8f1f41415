namespace Velmorin.SharedRules;

/// <summary>Which characters a player may dye, and within which colours.</summary>
public sealed class CharacterCustomizationColorsConfigDataProvider : IConfigDataProvider
{
    /// <summary>By character id.</summary>
    public Dictionary<string, CharacterCustomizationCustomColorPreset> Presets = [];

    public override string SheetName => "CharacterCustomizationColors";

    /// <summary>The table as text that a spreadsheet takes, for whoever tunes the colours.</summary>
    public void ExportSheetsData(Action<string> copyToClipboard)
    {
        var text = "id\tpreset\r\n" + string.Concat(Presets.Select(preset => $"{preset.Key}\t{preset.Value.ToJson(indented: false)}\r\n"));
        copyToClipboard(text);
        LogUtil.Log(this, "Exported to clipboard:\n" + text);
    }

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Presets = [];
        foreach (var row in data)
        {
            if (!HasColumns(row, ["id", "preset"])) continue;
            var id = row.Text("id");
            if (!Presets.TryAdd(id, row.Read("preset", CharacterCustomizationCustomColorPreset.FromJson)))
            {
                LogUtil.LogError(this, $"Duplicate id {id}, skipping");
            }
        }
    }
}
