/*
 * Declares the controls of the story page and places them: tabs and chapter list on the left,
 * cover and story parts on the right.
 */
namespace Velmorin.Client.Features;

partial class GalleryWindowStoryPage
{
    const float CoverHeight = 456;

    /// <summary>
    /// The tab carries the number of its chapter type, which the page casts back when it filters.
    /// </summary>
    readonly UITab mainButton = Tabs.InPanel((int)StoryChapterType.Main, "#gallery_main_story");
    readonly UITab eventButton = Tabs.InPanel((int)StoryChapterType.Event, "#label_events");
    readonly ScrollList chapters = new(new Column(16)) { RowsKeepPlace = true };
    readonly AlbumPhoto cover = new(PageWidth, CoverHeight, foot: 72);
    readonly Label chapterTitle = new Label(Texts.Title(38, Colors.Ink).InMiddle()).Shrinking();
    readonly ScrollList parts = new(new Column(14) { Padding = 12 }) { RowsKeepPlace = true };
    /// <summary>
    /// Made in Layout from the two tabs. OnCreated calls Init on it, so Layout must have run by
    /// then.
    /// </summary>
    TabGroup chapterTypes = null!;

    protected override Node Layout()
    {
        chapterTypes = new(mainButton, eventButton);
        cover.With(chapterTitle.AtBottom(14, PageWidth - 40, 46)).Stick(3);
        return new Node
        {
            new Row(16) { new Label(Texts.Title(44, Colors.Ink), "#gallery_story").Shrinking().Growing(), Tabs.Trough(chapterTypes) }.At(Left, Top, PageWidth, 64),
            chapters.At(Left, Top + 74, PageWidth + 20, PageHeight - 74),
            new Node { cover }.At(Right, Top + 6, PageWidth, CoverHeight),
            parts.At(Right, Top + CoverHeight + 28, PageWidth + 26, PageHeight - CoverHeight - 28),
        }.Fill();
    }
}
