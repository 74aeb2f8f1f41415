namespace Velmorin.SharedRules;

/// <summary>Which characters a player may dye, and within which colours.</summary>
public sealed class CharacterCustomizationColorsConfigDataProvider : IConfigDataProvider
{
    /// <summary>By character id.</summary>
    public Dictionary<string, CharacterCustomizationCustomColorPreset> Presets = [];

    public override string SheetName => "CharacterCustomizationColors";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Presets = [];
        foreach (var row in data)
        {
            var id = row.Text("id");
            if (!Presets.TryAdd(id, row.Read("preset", CharacterCustomizationCustomColorPreset.FromJson)))
            {
                LogUtil.LogError(this, $"Duplicate id {id}, skipping");
            }
        }
    }
}
