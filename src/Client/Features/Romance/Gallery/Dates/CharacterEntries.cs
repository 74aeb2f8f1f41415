/*
 * Builds the replayable scenes of one housemate in three lists: walks from the roaming table,
 * dates from the family config, and the acquire dialogues from the assets. Of fills them against
 * the profile as it is now, so lock reasons go stale and the record has to be built again after
 * progress. Walks and acquire scenes come without a LockReason or picture; a date can have both.
 */
namespace Velmorin.Client.Features;

/// <summary>The scenes of a housemate who has moved in.</summary>
public sealed record CharacterEntries(List<Replay> Roaming, List<Replay> Dates, List<Replay> Acquire)
{
    public List<Replay> All => [.. Roaming, .. Dates, .. Acquire];

    public static CharacterEntries Of(GameUi ui, FamilyConfigData member) => new(
        [.. RoamingEntries(ui.Player, member.Id)], member.Dates.ConvertAll(date => DateEntry(ui, member.Id, date)), [.. AcquireEntries(member.Assets)]);

    /// <summary>All of them, however the housemate came.</summary>
    static IEnumerable<Replay> RoamingEntries(Player player, string familyId) => player.Table<RoamingConfig>().Find(familyId) is { bounds_to_obtain: >= 1 } encounter
        ? encounter.dialogs.Select((meeting, index) => new Replay($"#gallery_family_roaming_{familyId}_{(index + 1).Digits()}", meeting.dialog_id))
        : [];

    static Replay DateEntry(GameUi ui, string familyId, FamilyDateData date)
    {
        var (profile, quests) = (ui.Player.Profile, ui.Player.Rules.QuestProgressController);
        var entry = new Replay("#gallery_family_story_date_" + date.Id, date.DialogueIds, date.GalleryId);
        // Having been on the date is tested before its own unlock rule, so an unseen date says
        // "#date_not_seen" even if IsUnlocked would give another reason.
        if (!GalleryNotificationService.IsDateSeenInStory(profile, familyId, date.Id)) return entry with { LockReason = "#date_not_seen" };
        return date.IsUnlocked(profile, quests, ui.Localization, out var reason) ? entry : entry with { LockReason = reason };
    }

    static IEnumerable<Replay> AcquireEntries(CharacterAssetsData assets)
    {
        if (!string.IsNullOrEmpty(assets.AcquireDialogue)) yield return new("#gallery_family_acquire", assets.AcquireDialogue);
        if (!string.IsNullOrEmpty(assets.AfterAcquireDialogue)) yield return new("#gallery_family_after_acquire", assets.AfterAcquireDialogue);
    }
}
