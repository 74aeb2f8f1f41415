using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules.Tests;

/// <summary>The game's own content, as it stands in the repository. The sheets are read once for all tests.</summary>
public static class TestContent
{
    public static readonly string Folder = Find();

    public static readonly string SheetFolder = Path.Combine(Folder, "sheets");

    static readonly Lazy<ConfigService> loaded = new(() => TestCultures.Under(TestCultures.Hostile, () => ConfigLoader.Load(SheetFolder)));

    public static ConfigService Sheets => loaded.Value;

    /// <summary>The same with some tables in place of the game's own.</summary>
    public static ConfigService With(params IConfigDataProvider[] tables) =>
        new([.. Sheets.Tables.Where(own => !tables.Any(table => table.GetType() == own.GetType())), .. tables]);

    /// <summary>A sheet with these columns, separated by "|", and these cells.</summary>
    public static Sheet Table(string name, string header, params string[][] rows) => Sheet.Parse(name + ".csv",
        string.Join('\n', rows.Prepend(header.Split('|')).Select(row => string.Join(',', row.Select(cell => $"\"{cell.Replace("\"", "\"\"")}\"")))));

    static string Find([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../content"));
}
