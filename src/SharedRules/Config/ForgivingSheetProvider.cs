namespace Velmorin.SharedRules;

/// <summary>A table that logs a bad row and leaves it out, rather than failing as a whole.</summary>
public abstract class ForgivingSheetProvider : IConfigDataProvider
{
    /// <summary>Also a sheet without rows replaces what was there.</summary>
    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        hash = configHash;
        FillFromSheetData(data);
    }

    /// <summary>Null for an empty cell and for a column that isn't there.</summary>
    public static string? GetTrimmed(SheetRow row, string key) => row.OptionalText(key).Trim() is { Length: > 0 } text ? text : null;

    protected void LogMissing(int index, string column) =>
        LogUtil.LogError(this, $"Row {index} missing '{column}'", memberName: nameof(FillFromSheetData));

    protected static BinaryUnlockData Condition(SheetRow row, string prefix) =>
        new(row.OptionalText(prefix + "_type"), row.OptionalText(prefix + "_value"), row.OptionalText(prefix + "_modulation"));
}
