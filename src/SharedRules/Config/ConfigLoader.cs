namespace Velmorin.SharedRules;

/// <summary>Fills every config table of this library from a folder of sheets.</summary>
public static class ConfigLoader
{
    /// <summary>
    /// All tables stand in this library, also those that only the client reads: client and server
    /// then work out the same configs hash from the same folder.
    /// </summary>
    public static List<IConfigDataProvider> CreateTables() =>
        typeof(IConfigDataProvider).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(IConfigDataProvider)) && !type.IsAbstract)
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (IConfigDataProvider)Activator.CreateInstance(type)!)
            .ToList();

    public static ConfigService Load(string folder)
    {
        var tables = CreateTables();
        // Each is read by itself. Of several faults the first table's is told.
        Task.WhenAll(tables.Select(table => Task.Run(() => table.Fill(Sheet.Load(folder, table.SheetName))))).GetAwaiter().GetResult();

        var service = new ConfigService(tables);
        service.GetConfigsHash();
        return service;
    }

    public static T Fill<T>(this T table, Sheet sheet) where T : IConfigDataProvider
    {
        try
        {
            table.FillFromSheetData(sheet.Rows, sheet.Hash);
            return table;
        }
        catch (Exception fault) when (fault is not SheetException)
        {
            throw new SheetException($"{table.SheetName}: {fault.Message}", fault);
        }
    }
}
