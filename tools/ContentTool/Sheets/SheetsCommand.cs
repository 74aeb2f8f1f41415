using Microsoft.Extensions.Logging;
using Velmorin.SharedRules;

namespace Velmorin.ContentTool;

/// <summary>Writes the sheets of an online spreadsheet into the content. Each is named like its file: "Fellows", "Constants/village".</summary>
public static class SheetsCommand
{
    /// <param name="spreadsheet">Its address or its id.</param>
    /// <param name="names">None for all that the folder has.</param>
    /// <returns>False when one of them could not be had; then no file is changed.</returns>
    public static async Task<bool> Run(string folder, GoogleAuthManager settings, string spreadsheet, params string[] names)
    {
        if ((spreadsheet.Contains('/') ? GoogleSheetsAPI.ExtractSpreadsheetIdFromUrl(spreadsheet) : spreadsheet) is not { Length: > 0 } id)
        {
            return Fail($"{spreadsheet} names no spreadsheet");
        }
        folder = Path.GetFullPath(folder + "/");
        var files = names.Length > 0
            ? Array.ConvertAll(names, name => Path.GetFullPath(name + ".csv", folder))
            : Directory.GetFiles(folder, "*.csv", SearchOption.AllDirectories);

        var texts = new Dictionary<string, string>();
        foreach (var file in files)
        {
            if (!file.StartsWith(folder, StringComparison.Ordinal)) return Fail($"{file} is not among the sheets");
            var name = file[folder.Length..^".csv".Length].Replace('\\', '/');
            if (await new GoogleSheetsAPI(settings).DownloadSheetDataAsync(id, name) is not { Count: > 0 } rows)
            {
                return Fail($"The sheet {name} could not be had; nothing was changed");
            }
            texts[file] = Line(rows[0].Keys) + string.Concat(rows.Select(row => Line(row.Values)));
        }
        foreach (var (file, text) in texts)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            await File.WriteAllTextAsync(file, text);
        }
        return true;
    }

    static string Line(IEnumerable<string> cells) =>
        string.Join(',', cells.Select(cell => cell.AsSpan().ContainsAny(",\"\r\n") ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell)) + "\n";

    static bool Fail(string why)
    {
        LogUtil.LogLine(LogLevel.Error, why);
        return false;
    }
}
