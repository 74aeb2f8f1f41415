namespace Velmorin.SharedRules;

/// <summary>
/// Reads sheets with one record a row:
/// <code>events = data.ByNumber(row => new EventConfigData { icon_name = row.Text("icon_name") });</code>
/// The records keep the order of the sheet; an id that stands twice fails.
/// </summary>
public static class SheetTables
{
    public static OrderedDictionary<string, T> ById<T>(this IEnumerable<SheetRow> rows, Func<SheetRow, T> read, string column = "id") =>
        ToTable(rows, column, row => row.Text(column), read);

    public static OrderedDictionary<int, T> ByNumber<T>(this IEnumerable<SheetRow> rows, Func<SheetRow, T> read, string column = "id") =>
        ToTable(rows, column, row => row.Int(column), read);

    public static OrderedDictionary<ulong, T> ByUInt64<T>(this IEnumerable<SheetRow> rows, Func<SheetRow, T> read, string column) =>
        ToTable(rows, column, row => row.UInt64(column), read);

    public static OrderedDictionary<TKey, T> ByEnum<TKey, T>(this IEnumerable<SheetRow> rows, Func<SheetRow, T> read, string column)
        where TKey : struct, Enum => ToTable(rows, column, row => row.Enum<TKey>(column), read);

    /// <summary>Leaves out rows without the column, with a warning.</summary>
    public static IEnumerable<SheetRow> Having(this IEnumerable<SheetRow> rows, string column, IConfigDataProvider table) =>
        rows.Where(row =>
        {
            if (!row.Has(column))
            {
                LogUtil.LogWarning(table, $"The row has no field {column}, skipped", memberName: nameof(table.FillFromSheetData));
            }
            return row.Has(column);
        });

    /// <summary>
    /// Reads row after row. A fault ends it and names the record as well as the cell:
    /// <code>Error parsing row compass in ArtifactsConfig. Artifacts.csv, row 8, column rarity: ...</code>
    /// </summary>
    /// <param name="faultOfRecord">The message, with the record's id in place of {0} and the fault in place of {1}.</param>
    public static void ReadEach(this IEnumerable<SheetRow> rows, string idColumn, string faultOfRecord, Action<SheetRow> read)
    {
        foreach (var row in rows)
        {
            try
            {
                read(row);
            }
            catch (Exception fault)
            {
                var cause = fault as SheetException ?? row.Error(idColumn, fault.Message, fault);
                throw new SheetException(string.Format(CultureInfo.InvariantCulture, faultOfRecord, row.OptionalText(idColumn), cause.Message), cause);
            }
        }
    }

    static OrderedDictionary<TKey, T> ToTable<TKey, T>(IEnumerable<SheetRow> rows, string column, Func<SheetRow, TKey> key,
        Func<SheetRow, T> read) where TKey : notnull
    {
        var table = new OrderedDictionary<TKey, T>();
        foreach (var row in rows)
        {
            if (!table.TryAdd(key(row), read(row))) throw row.Error(column, $"\"{key(row)}\" stands twice");
        }
        return table;
    }
}
