namespace Velmorin.SharedRules;

/// <summary>The chapters of the story, in their order.</summary>
public sealed class StoryDataProvider : StorySheetProvider
{
    public readonly OrderedDictionary<string, StoryChapterData> Chapters = [];

    public override string SheetName => "Story";

    public OrderedDictionary<string, StoryChapterData> ShownChapters(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        new(Chapters.Where(chapter => chapter.Value.IsShowUnlocked(profile, questProgressController)));

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Chapters.Clear();
        foreach (var (index, row) in data.Index())
        {
            var typeText = GetTrimmed(row, "type");
            if (GetTrimmed(row, "chapter") is not { } chapter)
                LogMissing(index, "chapter");
            else if (Chapters.ContainsKey(chapter))
                LogUtil.LogError(this, $"Row {index} duplicate chapter {chapter}");
            else if (!Enum.TryParse<StoryChapterType>(typeText, out var type))
                LogUtil.LogError(this, $"Row id \"{chapter}\" wrong story chapter type \"{typeText}\"");
            else
                Chapters[chapter] = new(chapter, type, GetTrimmed(row, "preview"), GetTrimmed(row, "preview_long"), ShowUnlockOf(row), UnlockOf(row));
        }
    }
}

public enum StoryChapterType { Main, Event }

public sealed class StoryChapterData(string chapter, StoryChapterType chapterType, string? preview, string? previewLong,
    BinaryUnlockData? showUnlock, BinaryUnlockData? unlock, string? customUnlockLocalization = null)
    : StoryEntry(showUnlock, unlock, customUnlockLocalization)
{
    public readonly string Chapter = chapter;
    public readonly StoryChapterType ChapterType = chapterType;

    /// <summary>Addresses of its picture, and of the wide one.</summary>
    public readonly string? Preview = preview, PreviewLong = previewLong;
}
