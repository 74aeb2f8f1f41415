/*
 * Runs the story page: Init lists the chapters that are shown and have parts, and SelectChapter
 * puts one of them on the right with its cover, title and replayable parts. Clicks on a chapter
 * take the same path and add motion and sound. The tabs only hide or show views that already
 * exist. Opening a part marks it as seen through a player command, after which the chapter badges
 * are worked out anew from the profile.
 */
namespace Velmorin.Client.Features;

/// <summary>The chapters on the left; on the right the cover and the parts of the open one.</summary>
public sealed partial class GalleryWindowStoryPage(GameUi ui, GalleryModule gallery) : GalleryWindowPage(ui)
{
    public sealed class ShowData
    {
        /// <summary>The chapter that is open at each focus. Without one, the first of the main story.</summary>
        public string? ChapterId;
    }

    public override bool HasNotificationBadge => Badges.HasStoryBadge(Profile);

    /// <summary>
    /// Filled by InitChapterView while the list is shown, and replaced before each new list so that
    /// old views are no longer addressed.
    /// </summary>
    List<GalleryWindowStoryChapterView> chapterViews = [];

    protected override void OnCreated() => chapterTypes.Init(type => FilterChapters((StoryChapterType)type));

    public override void Init(GalleryWindow.ShowData showData)
    {
        var data = showData.StoryPageShowData;
        var shown = Ui.Player.Table<StoryDataProvider>().ShownChapters(Profile, Quests).Values;
        // Without a shown event chapter the tab would lead to an empty list.
        eventButton.Active = shown.Any(chapter => chapter.ChapterType == StoryChapterType.Event);
        // The default is written into the window's data. A click on another chapter does not
        // change it, so the next Init with the same data opens this one again.
        if (string.IsNullOrEmpty(data.ChapterId)) data.ChapterId = shown.FirstOrDefault(chapter => chapter.ChapterType == StoryChapterType.Main)?.Chapter;
        chapterViews = [];
        // Chapters without an entry in the parts table must be left out here, because
        // InitChapterView calls ShownParts, which looks the id up without a check.
        chapters.Show(shown.Where(chapter => HasParts(chapter.Chapter, nameof(InitChapterView))), () => new GalleryWindowStoryChapterView(), InitChapterView);
        SelectChapter(data.ChapterId ?? "");
    }

    public override void Unfold()
    {
        chapters.Unfold();
        DropCover();
    }

    void InitChapterView(GalleryWindowStoryChapterView view, StoryChapterData chapter)
    {
        var shown = ShownParts(chapter.Chapter);
        // Share of the shown parts that are unlocked: 2 of 3 give 66.67, rounded to 67. No shown
        // parts give 0 and avoid a division by zero.
        var percent = shown.Count == 0 ? 0 : (int)MathF.Round((float)shown.Count(part => part.IsUnlocked(Profile, Quests)) / shown.Count * 100);
        var progress = Ui.Localization.GetTranslation("#gallery_window_story_unlock_progress", percent.Digits() + "%");
        view.Init(chapter, TitleOf(chapter.Chapter), progress, isComplete: percent == 100, OnChapterClick);
        view.SetBadgeState(Badges.ChapterHasBadge(Profile, chapter.Chapter));
        chapterViews.Add(view);
    }

    void OnChapterClick(string chapterId)
    {
        SelectChapter(chapterId);
        DropCover();
        this.PlaySound("page_turn");
    }

    void SelectChapter(string chapterId)
    {
        // An unknown or empty id gives null: the cover is hidden, the title emptied, no part
        // listed and no view marked as open unless its id matches.
        var chapter = Ui.Player.Table<StoryDataProvider>().Chapters.GetValueOrDefault(chapterId);
        cover.Active = chapter is not null;
        cover.Show(chapter?.PreviewLong);
        chapterTitle.Text = chapter is null ? "" : TitleOf(chapterId);
        foreach (var view in chapterViews) view.IsOpen = view.Chapter == chapterId;
        parts.Show(chapter is not null && HasParts(chapterId, "InitPartViews") ? ShownParts(chapterId) : [], () => new ReplayRow(Ui, gallery), InitPartView);
        // Brings the tab into line with the chapter, which may be of the other type than the tab
        // now chosen.
        if (chapter is not null) chapterTypes.Select((int)chapter.ChapterType, instant: true);
    }

    void FilterChapters(StoryChapterType type)
    {
        foreach (var view in chapterViews) view.Active = view.ChapterType == type;
    }

    void InitPartView(ReplayRow row, StoryPartData part)
    {
        var isUnlocked = part.IsUnlocked(Profile, Quests, Ui.Localization, out var reason);
        var title = Ui.Localization.GetTranslation("#gallery_window_story_part_title", part.Part.Digits());
        row.Name = "Part_" + part.Part.Digits();
        // A null reason tells the replay that the part is open; a locked one carries the text that
        // explains the lock.
        row.Init(new Replay(title, part.DialogueIds ?? "", part.GalleryId, isUnlocked ? null : reason),
            GalleryNotificationService.StoryPartHasBadge(Profile, part, Quests), gallery.OpenIfUnlocked, () => MarkStoryPartSeen(part));
    }

    void MarkStoryPartSeen(StoryPartData part)
    {
        // A part that was seen before sends no second command. The badges are read only after
        // Execute, since they depend on the record it changes.
        if (GalleryNotificationService.IsStoryPartSeen(Profile, part.Chapter, part.Part)) return;
        Ui.Player.Execute(new GalleryMarkStoryPartSeenCommand { ChapterId = part.Chapter, PartNumber = part.Part });
        foreach (var view in chapterViews) view.SetBadgeState(Badges.ChapterHasBadge(Profile, view.Chapter));
        BadgeStateChanged?.Invoke();
    }

    /// <summary>
    /// The asker goes into the log as the member name, so the entry points to the method that
    /// needed the parts.
    /// </summary>
    bool HasParts(string chapterId, string asker)
    {
        if (Ui.Player.Table<StoryPartsDataProvider>().Chapters.ContainsKey(chapterId)) return true;
        LogUtil.LogError(this, $"Can't find chapter {chapterId} in parts dictionary", memberName: asker);
        return false;
    }

    /// <summary>
    /// Throws for a chapter that the table lacks, so HasParts must have been true for the id.
    /// </summary>
    List<StoryPartData> ShownParts(string chapterId) =>
        [.. Ui.Player.Table<StoryPartsDataProvider>().Chapters[chapterId].Values.Where(part => part.IsShowUnlocked(Profile, Quests))];

    static string TitleOf(string chapterId) => $"#story_chapter_{chapterId}_title";

    /// <summary>
    /// Replays the entrance of the parts while the cover shrinks from 1.08 of its size to its own
    /// size.
    /// </summary>
    void DropCover()
    {
        parts.Unfold();
        this.Play(Tween.Between(1.08f, 1, scale => cover.Scale = new(scale), Motion.Progress.Seconds, Motion.Progress.Ease));
    }
}
