namespace Velmorin.SharedRules.Tests;

/// <summary>The game's own sheets, read once for all tests.</summary>
public static class TestContent
{
    static readonly Lazy<ConfigService> Loaded = new(() => ConfigLoader.Load(Path.Combine(RepositoryFolder(), "content", "sheets")));

    public static ConfigService Sheets => Loaded.Value;

    /// <summary>The same with some tables in place of the game's own.</summary>
    public static ConfigService With(params IConfigDataProvider[] tables) =>
        new([.. Sheets.Tables.Where(own => !tables.Any(table => table.GetType() == own.GetType())), .. tables]);

    public static string RepositoryFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Velmorin.slnx")))
        {
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside of the repository.");
        }

        return folder;
    }

    /// <summary>A sheet with these columns, separated by "|", and these cells.</summary>
    public static Sheet Table(string name, string header, params string[][] rows) => Sheet.Parse(name + ".csv",
        string.Join('\n', rows.Prepend(header.Split('|')).Select(row => string.Join(',', row.Select(cell => $"\"{cell.Replace("\"", "\"\"")}\"")))));
}
