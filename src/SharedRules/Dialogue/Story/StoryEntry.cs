namespace Velmorin.SharedRules;

/// <summary>A chapter or a part of the story: one condition says whether it is listed, another whether it can be opened.</summary>
public abstract class StoryEntry(BinaryUnlockData? showUnlock, BinaryUnlockData? unlock, string? customUnlockLocalization)
    : UnlockableConfigEntity(unlock, customUnlockLocalization)
{
    public readonly BinaryQuest ShowBinaryUnlock = showUnlock?.ToQuest() ?? new BinaryQuest();

    public bool IsShowUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        ShowBinaryUnlock.IsUnlocked(profile, questProgressController);
}

/// <summary>What the two sheets of the story share.</summary>
public abstract class StorySheetProvider : IConfigDataProvider
{
    /// <summary>Also a sheet without rows replaces what was there. A bad row is logged and left out.</summary>
    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        hash = configHash;
        FillFromSheetData(data);
    }

    /// <summary>Null for an empty cell and for a column that isn't there.</summary>
    public static string? GetTrimmed(SheetRow row, string key) => row.OptionalText(key).Trim() is { Length: > 0 } text ? text : null;

    // In these sheets the columns of the two conditions have each other's names, and the rows are written that way.
    protected static BinaryUnlockData ShowUnlockOf(SheetRow row) => Condition(row, "binary_unlock");

    protected static BinaryUnlockData UnlockOf(SheetRow row) => Condition(row, "show_binary_unlock");

    protected void LogMissing(int index, string column) =>
        LogUtil.LogError(this, $"Row {index} missing '{column}'", memberName: nameof(FillFromSheetData));

    static BinaryUnlockData Condition(SheetRow row, string prefix) =>
        new(row.OptionalText(prefix + "_type"), row.OptionalText(prefix + "_value"), row.OptionalText(prefix + "_modulation"));
}
