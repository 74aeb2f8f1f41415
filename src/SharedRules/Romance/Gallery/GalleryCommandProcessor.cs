/*
 * Writes gallery marks into the player's profile. RegisterCommands ties each command to its
 * handler; a handler drops an empty id silently, creates missing maps on its way and adds the key.
 * Repeating a mark changes nothing, since TryAdd leaves a present key alone.
 */
namespace Velmorin.SharedRules;

/// <summary>Marks only put dots out, so their ids are tested against no table.</summary>
public sealed class GalleryCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    const string Seen = "1";

    protected override void RegisterCommands()
    {
        Register<GalleryMarkDateSeenCommand>(GalleryMarkDateSeen);
        Register<GalleryMarkStoryPartSeenCommand>(GalleryMarkStoryPartSeen);
    }

    static void GalleryMarkDateSeen(VelmorinGameProfile profile, GalleryMarkDateSeenCommand cmd)
    {
        if (string.IsNullOrEmpty(cmd.GalleryId)) return;
        profile.Gallery ??= new();
        profile.Gallery.SeenDates ??= new();
        profile.Gallery.SeenDates.TryAdd(cmd.GalleryId, Seen);
    }

    static void GalleryMarkStoryPartSeen(VelmorinGameProfile profile, GalleryMarkStoryPartSeenCommand cmd)
    {
        if (string.IsNullOrEmpty(cmd.ChapterId)) return;
        profile.Gallery ??= new();
        profile.Gallery.SeenStoryParts ??= new();
        // Part 3 of chapter "c1" is kept under "c1", then "3"; the invariant culture keeps that
        // key independent of the machine's locale.
        profile.Gallery.SeenStoryParts.GetOrNew(cmd.ChapterId).TryAdd(cmd.PartNumber.ToString(CultureInfo.InvariantCulture), Seen);
    }
}
