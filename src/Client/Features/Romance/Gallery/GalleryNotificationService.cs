/*
 * Decides what in the gallery gets a dot: parts of the story, dates and chats. The checks over a
 * whole kind run down to one check per item, so a tab, a photo and a row agree as long as they use
 * the same item check. Answers come from the profile and configs at the moment of the call, so
 * callers ask again after a change.
 */
namespace Velmorin.Client.Features;

/// <summary>What is new in the gallery. It keeps nothing: home's tile, the tabs and the rows all ask the profile.</summary>
public sealed class GalleryNotificationService(RulesHost rules)
{
    QuestProgressController Quests => rules.QuestProgressController;

    public bool HasAnyBadge(VelmorinGameProfile profile) => HasStoryBadge(profile) || HasDatesBadge(profile) || HasLoveDirectBadge(profile);

    public bool HasStoryBadge(VelmorinGameProfile profile) =>
        rules.Config<StoryDataProvider>(profile).ShownChapters(profile, Quests).Keys.Any(chapterId => ChapterHasBadge(profile, chapterId));

    public bool HasDatesBadge(VelmorinGameProfile profile) =>
        rules.FamilyModule.GetAllVisibleFamilyMembers(profile).Any(member => MemberHasBadge(profile, member));

    public bool HasLoveDirectBadge(VelmorinGameProfile profile) =>
        rules.Config<LoveDirectDataProvider>(profile).Directs.Values.Any(direct => DirectHasBadge(profile, direct));

    /// <summary>
    /// A chapter without an entry in the parts table has no dot, and a part that isn't shown yet
    /// can't light one.
    /// </summary>
    public bool ChapterHasBadge(VelmorinGameProfile profile, string chapterId) =>
        rules.Config<StoryPartsDataProvider>(profile).Chapters.TryGetValue(chapterId, out var parts)
        && parts.Values.Any(part => part.IsShowUnlocked(profile, Quests) && StoryPartHasBadge(profile, part, Quests));

    public bool MemberHasBadge(VelmorinGameProfile profile, FamilyConfigData member) =>
        profile.HasFamily(member.Id) && member.Dates.Any(date => DateHasBadge(profile, member.Id, date, Quests));

    public bool DirectHasBadge(VelmorinGameProfile profile, LoveDirectData direct) =>
        DirectHasBadge(profile, direct.DirectId, IsOpen(profile, direct), rules.Config<LoveDirectStepsDataProvider>(profile));

    /// <summary>Only a fellow who has joined writes.</summary>
    public bool IsOpen(VelmorinGameProfile profile, LoveDirectData direct) =>
        direct.IsShowUnlocked(profile, Quests) && profile.HasFellow(direct.CharacterId) && direct.IsUnlocked(profile, Quests);

    /// <summary>
    /// A part without a picture never gets a dot, even when it is open and unseen.
    /// </summary>
    public static bool StoryPartHasBadge(VelmorinGameProfile profile, StoryPartData part, QuestProgressController quests) =>
        !string.IsNullOrEmpty(part.GalleryId) && !IsStoryPartSeen(profile, part.Chapter, part.Part) && part.IsUnlocked(profile, quests);

    /// <summary>
    /// The date must have a picture, have taken place in the story, and be unlocked, with the
    /// picture not yet seen. Seen pictures are kept by gallery id, not date id, so two dates
    /// sharing a picture would lose their dots together.
    /// </summary>
    public static bool DateHasBadge(VelmorinGameProfile profile, string familyId, FamilyDateData date, QuestProgressController quests) =>
        !string.IsNullOrEmpty(date.GalleryId) && IsDateSeenInStory(profile, familyId, date.Id) && !IsGallerySeen(profile, date.GalleryId)
        && date.IsUnlocked(profile, quests);

    /// <summary>A chat is new until its last step is reached, and the picture that it may end on is unlocked.</summary>
    public static bool DirectHasBadge(VelmorinGameProfile profile, string directId, bool isUnlocked, LoveDirectStepsDataProvider stepsProvider)
    {
        if (!isUnlocked) return false;
        var steps = stepsProvider.StepsOf(directId);
        // No record means the chat was never begun. With 5 steps, a record at step 3 is still new
        // (3 < 5); at step 5 the check below decides.
        if (profile.LoveDirect.Find(directId) is not { } record || record.CurrentStep < steps.Count) return true;
        // At the end only a gallery step without a completion keeps the dot; a last step of
        // another type, or no step with that id, gives false.
        return steps.FirstOrDefault(step => step.StepId == record.CurrentStep) is { StepType: LoveDirectStepType.gallery }
            && record.CompletionOf(record.CurrentStep) is null;
    }

    /// <summary>
    /// Part numbers are stored as text, hence Digits(). If any level is missing the chain gives
    /// null, which is not true, so the part counts as unseen.
    /// </summary>
    public static bool IsStoryPartSeen(VelmorinGameProfile profile, string chapterId, int partNumber) =>
        profile.Gallery?.SeenStoryParts?.GetValueOrDefault(chapterId)?.ContainsKey(partNumber.Digits()) == true;

    public static bool IsGallerySeen(VelmorinGameProfile profile, string galleryId) => profile.Gallery?.SeenDates?.ContainsKey(galleryId) == true;

    /// <summary>Whether the two have been on that date.</summary>
    public static bool IsDateSeenInStory(VelmorinGameProfile profile, string familyId, string dateId) =>
        profile.Statistic.FamilyDatesTotal.GetValueOrDefault(familyId)?.GetValueOrDefault(dateId) > 0;
}
