namespace Velmorin.SharedRules;

/// <summary>What the player has opened in the gallery. Only the presence of a key counts.</summary>
public sealed class GalleryServerData
{
    public SortedTextMap<string>? SeenDates;

    /// <summary>Chapter id to part number.</summary>
    public SortedTextMap<SortedTextMap<string>>? SeenStoryParts;
}
