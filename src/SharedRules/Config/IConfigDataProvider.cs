namespace Velmorin.SharedRules;

/// <summary>
/// One config table: named after its sheet, filled once from the sheet's rows, read only from then on.
/// Every table has a constructor without arguments and is found by itself (see <see cref="ConfigLoader"/>).
/// </summary>
public abstract class IConfigDataProvider
{
    /// <summary>The columns of a sheet that holds one named value a row.</summary>
    protected const string NameColumn = "name", ValueColumn = "value";

    /// <summary>Names the content that the table was filled from.</summary>
    public string hash = "";

    public abstract string SheetName { get; }

    /// <summary>What the log says of a sheet without rows.</summary>
    protected virtual string NoRowsError => "data == null || data.Count == 0";

    /// <summary>A sheet without rows leaves the table as it was.</summary>
    public virtual void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        hash = configHash;
        if (data.Count > 0) FillFromSheetData(data);
        else LogUtil.LogError(this, NoRowsError);
    }

    /// <summary>Replaces what the table holds by what stands in the rows.</summary>
    protected virtual void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
    }

    /// <summary>Drops what the table worked out from its rows and kept.</summary>
    public virtual void ResetCache() { }

    /// <summary>For tables that skip a row rather than fail; the log names the first column that is missing.</summary>
    protected bool HasColumns(SheetRow row, string[] columns)
    {
        if (Array.Find(columns, column => !row.Has(column)) is not { } missing) return true;
        LogUtil.LogError(this, $"Missing {missing} field, skipping", memberName: nameof(FillFromSheetData));
        return false;
    }

    /// <summary>The first row of that name, in a sheet of named values.</summary>
    protected static SheetRow? FindRow(IReadOnlyList<SheetRow>? data, string name) =>
        data?.FirstOrDefault(row => row.Has(NameColumn) && row.Text(NameColumn) == name);

    protected static string TryParseString(SheetRow row, string nameColumn, string defaultValue) =>
        row.OptionalText(nameColumn, defaultValue);

    protected static ulong TryParseUlong(SheetRow row, string nameColumn, ulong defaultValue) =>
        row.OptionalUInt64(nameColumn, defaultValue);

    protected static List<string> TryParseStringList(IReadOnlyList<SheetRow>? data, string constantName, char separator,
        List<string>? defaultValue = null)
    {
        var value = FindRow(data, constantName)?.OptionalText(ValueColumn) ?? "";
        return value.Length > 0 ? CollectionUtils.StringToStringList(value, separator) : defaultValue ?? [];
    }
}
