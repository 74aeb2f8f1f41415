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
}
