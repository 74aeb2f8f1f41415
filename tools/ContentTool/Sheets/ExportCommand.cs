using Velmorin.SharedRules;

namespace Velmorin.ContentTool;

/// <summary>The way back of <see cref="SheetsCommand"/>: a sheet as text that can be pasted into the online spreadsheet.</summary>
public static class ExportCommand
{
    const string SkinColumns = "character_id skin_id grade max_level effects skills upgrades assets binary_unlock show_binary_unlock";

    /// <summary>Where the spreadsheet has its columns in another order than the file.</summary>
    static readonly Dictionary<string, string> spreadsheetColumns = new()
    {
        ["Fellows"] = "id rarity rarity_max is_upgradeable type gender assets aptitude_base level_initial level_max set aptitude_skills " +
            "awaken_max_level awaken_skills stella_levels operation_data duplicate_resource_id duplicate_resource_count is_exchangeable " +
            "show_binary_unlock_type show_binary_unlock_value show_binary_unlock_modulation",
        ["FellowSkins"] = SkinColumns,
        ["FamilySkins"] = SkinColumns,
    };

    /// <summary>Cells are separated by a tab, and rows end as a clipboard expects it.</summary>
    /// <param name="name">"Fellows", "Constants/village".</param>
    public static string ExportSheetsData(string folder, string name)
    {
        var rows = Sheet.Load(folder, name).Rows;
        string[] columns = spreadsheetColumns.TryGetValue(name, out var order) ? order.Split(' ') : [.. rows[0].Columns];
        return Line(columns) + string.Concat(rows.Select(row => Line(columns.Select(row.Text))));
    }

    static string Line(IEnumerable<string> cells) => string.Join('\t', cells.Select(Quoted)) + "\r\n";

    static string Quoted(string cell) => cell.AsSpan().ContainsAny("\t\r\n") ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;
}
