namespace Velmorin.SharedRules;

/// <summary>Reads the unlock conditions of a sheet's row.</summary>
public static class UnlockCells
{
    /// <summary>The condition of the columns "binary_unlock_type", "..._value" and "..._modulation".</summary>
    /// <param name="prefix">Another beginning of the three names.</param>
    public static BinaryQuest Unlock(this SheetRow row, string prefix = "binary_unlock") =>
        row.Read(prefix + "_type", types =>
            new BinaryQuest(types, row.Text(prefix + "_value"), row.Text(prefix + "_modulation")));

    /// <summary>Columns that the sheet doesn't have are no condition.</summary>
    public static BinaryQuest OptionalUnlock(this SheetRow row, string prefix = "binary_unlock") =>
        row.Has(prefix + "_type") ? row.Unlock(prefix) : new BinaryQuest();

    /// <summary>The condition that decides whether the row is listed at all.</summary>
    public static BinaryQuest ShowUnlock(this SheetRow row) => row.OptionalUnlock("show_binary_unlock");

    /// <summary>All three texts in one cell: "reach_rank_total;5;". A column that the sheet doesn't have is no condition.</summary>
    public static BinaryQuest PackedUnlock(this SheetRow row, string column) =>
        row.OptionalRead(column, text => new BinaryQuest(text), new BinaryQuest());

    /// <summary>
    /// Reads what may follow an id in a list of locked things: nothing, "condition", or "condition" and the text that
    /// explains the lock. False when the condition is not of three parts.
    /// </summary>
    public static bool TryReadLock(string[] parts, [NotNullWhen(true)] out BinaryUnlockData? unlock, out string? lockText)
    {
        lockText = parts.ElementAtOrDefault(1);
        unlock = parts.Length == 0 ? new("", "", "")
            : parts[0].Split(BinaryQuest.Separator) is [var type, var value, var modulation] ? new(type, value, modulation)
            : null;
        return unlock is not null;
    }
}
