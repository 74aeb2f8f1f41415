namespace Velmorin.Playthrough;

// A game with other sheets: Sheets = With(Changed<SomeProvider>("this", "that")), before the start.
partial class PlayedGame
{
    public ConfigService With(params IConfigDataProvider[] tables) =>
        new([.. Sheets.Tables.Where(own => tables.All(table => table.GetType() != own.GetType())), .. tables]);

    public static T Changed<T>(string text, string replacement) where T : IConfigDataProvider, new()
    {
        var table = new T();
        var file = table.SheetName + ".csv";
        return table.Fill(Sheet.Parse(file, File.ReadAllText(Path.Combine(SharedContent.Folder.Root, "sheets", file)).Replace(text, replacement)));
    }
}
