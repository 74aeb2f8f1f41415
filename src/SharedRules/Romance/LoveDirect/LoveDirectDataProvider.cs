namespace Velmorin.SharedRules;

/// <summary>The conversations, and who writes them.</summary>
public sealed class LoveDirectDataProvider : ForgivingSheetProvider
{
    /// <summary>By their id, in the order of the sheet. Of two rows with one id the later counts.</summary>
    public readonly OrderedDictionary<string, LoveDirectData> Directs = [];

    public override string SheetName => "LoveDirect";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Directs.Clear();
        foreach (var (index, row) in data.Index())
        {
            if (GetTrimmed(row, "character_id") is not { } characterId)
                LogMissing(index, "character_id");
            else if (GetTrimmed(row, "direct_id") is not { } id)
                LogMissing(index, "direct_id");
            else
                Directs[id] = new(characterId, id, GetTrimmed(row, "picture_id"), Condition(row, "show_binary_unlock"), Condition(row, "binary_unlock"));
        }
    }
}

public sealed class LoveDirectData(string characterId, string directId, string? pictureId, BinaryUnlockData? showUnlock, BinaryUnlockData? unlock)
    : StoryEntry(showUnlock, unlock, null)
{
    /// <summary>The fellow who writes.</summary>
    public readonly string CharacterId = characterId;
    public readonly string DirectId = directId;
    public readonly string? PictureId = pictureId;
}
