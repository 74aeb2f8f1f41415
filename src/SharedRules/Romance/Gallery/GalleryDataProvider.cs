/*
 * Turns the Gallery sheet into pictures keyed by id and filters them for a player.
 * FillFromSheetData puts each row through a chain of tests; a row that fails one is logged and
 * left out, while the others still load. Accepted rows get their two unlock conditions there, and
 * ShownGallery later evaluates the show condition against a profile.
 */
namespace Velmorin.SharedRules;

/// <summary>The pictures of the album, and what each plays.</summary>
public sealed class GalleryDataProvider : ForgivingSheetProvider
{
    /// <summary>By their id, in the order of the sheet. Of two rows with one id the first counts.</summary>
    public readonly OrderedDictionary<string, GalleryData> Gallery = [];

    public override string SheetName => "Gallery";

    /// <summary>
    /// Builds a new dictionary on each call. It asks only whether a picture is shown, not whether
    /// it is unlocked.
    /// </summary>
    public OrderedDictionary<string, GalleryData> ShownGallery(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        new(Gallery.Where(item => item.Value.IsShowUnlocked(profile, questProgressController)));

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        // Without this, a second fill would report the rows of the first as duplicates.
        Gallery.Clear();
        foreach (var (index, row) in data.Index())
        {
            // Only the first colon splits: "dialogue:a,b" gives the type "dialogue" and the
            // content "a,b". Text without a colon gives one piece and fails the length test below.
            var content = row.OptionalText("content").Trim().Split(':', 2);
            if (GetTrimmed(row, "id") is not { } id)
                LogMissing(index, "id");
            else if (Gallery.ContainsKey(id))
                LogUtil.LogError(this, $"Row {index} duplicate id {id}");
            else if (content.Length != 2 || content.Any(string.IsNullOrWhiteSpace))
                LogUtil.LogError(this, $"Row id \"{id}\" missing content");
            else if (!Enum.TryParse<GalleryContentType>(content[0].Trim().ToLowerInvariant(), out var type))
                LogUtil.LogError(this, $"Row id \"{id}\" wrong content type \"{content[0]}\"");
            else
                Gallery[id] = new(id, GetTrimmed(row, "characters")?.Split(',') ?? [], content[1].Trim(), type, GetTrimmed(row, "preview"))
                {
                    BinaryUnlock = Condition(row, "binary_unlock").ToQuest(),
                    ShowBinaryUnlock = Condition(row, "show_binary_unlock").ToQuest(),
                };
        }
    }
}

/// <summary>
/// The names are lower case because the sheet's text is lowered before a case-sensitive parse.
/// </summary>
public enum GalleryContentType { dialogue = 0 }

public sealed class GalleryData(string id, string[] characters, string content, GalleryContentType contentType, string? preview)
    : BinaryUnlockableWithShowUnlock
{
    public readonly string Id = id;

    /// <summary>Who is in the picture: "fellow:tamsin", "family:amara", "character:Dirodevad".</summary>
    public readonly string[] Characters = characters;

    /// <summary>The ids of dialogues, separated by commas.</summary>
    public readonly string Content = content;
    public readonly GalleryContentType ContentType = contentType;
    public readonly string? Preview = preview;
}
