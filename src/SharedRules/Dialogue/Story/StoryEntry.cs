namespace Velmorin.SharedRules;

/// <summary>A chapter, a part of the story or a chat: one condition says whether it is listed, another whether it can be opened.</summary>
public abstract class StoryEntry(BinaryUnlockData? showUnlock, BinaryUnlockData? unlock, string? customUnlockLocalization)
    : UnlockableConfigEntity(unlock, customUnlockLocalization)
{
    public readonly BinaryQuest ShowBinaryUnlock = showUnlock?.ToQuest() ?? new BinaryQuest();

    public bool IsShowUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        ShowBinaryUnlock.IsUnlocked(profile, questProgressController);
}

/// <summary>What the two sheets of the story share.</summary>
public abstract class StorySheetProvider : ForgivingSheetProvider
{
    // In these sheets the columns of the two conditions have each other's names, and the rows are written that way.
    protected static BinaryUnlockData ShowUnlockOf(SheetRow row) => Condition(row, "binary_unlock");

    protected static BinaryUnlockData UnlockOf(SheetRow row) => Condition(row, "show_binary_unlock");
}
