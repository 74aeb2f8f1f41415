namespace Velmorin.SharedRules;

/// <summary>The parts of each chapter.</summary>
public sealed class StoryPartsDataProvider : StorySheetProvider
{
    /// <summary>By chapter, then by number, both in the order of the sheet.</summary>
    public readonly OrderedDictionary<string, OrderedDictionary<int, StoryPartData>> Chapters = [];

    public override string SheetName => "StoryParts";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Chapters.Clear();
        foreach (var (index, row) in data.Index())
        {
            if (GetTrimmed(row, "chapter") is not { } chapter)
            {
                LogMissing(index, "chapter");
            }
            else if (!int.TryParse(GetTrimmed(row, "part"), CultureInfo.InvariantCulture, out var part))
            {
                LogMissing(index, "part");
            }
            else
            {
                Chapters.TryAdd(chapter, []);
                Chapters[chapter][part] = new(chapter, part, GetTrimmed(row, "dialogue_ids"), GetTrimmed(row, "gallery_id"), ShowUnlockOf(row), UnlockOf(row));
            }
        }
    }
}

public sealed class StoryPartData(string chapter, int part, string? dialogueIds, string? galleryId,
    BinaryUnlockData? showUnlock, BinaryUnlockData? unlock, string? customUnlockLocalization = null)
    : StoryEntry(showUnlock, unlock, customUnlockLocalization)
{
    public readonly string Chapter = chapter;
    public readonly int Part = part;

    /// <summary>Separated by commas, in the order of play.</summary>
    public readonly string? DialogueIds = dialogueIds;

    /// <summary>Its picture in the gallery, if it has one.</summary>
    public readonly string? GalleryId = galleryId;
}
