/*
 * Carries the two marks by which GalleryCommandProcessor records what the player has seen: a
 * picture by its id, a story part by chapter and number.
 */
using static System.FormattableString;

namespace Velmorin.SharedRules;

public sealed class GalleryMarkDateSeenCommand : CommandDataBase
{
    public string GalleryId = "";

    public override string ToString() => $"GalleryId:\"{GalleryId}\"";
}

public sealed class GalleryMarkStoryPartSeenCommand : CommandDataBase
{
    public string ChapterId = "";
    public int PartNumber;

    public override string ToString() => Invariant($"ChapterId:\"{ChapterId}\", PartNumber:\"{PartNumber}\"");
}
