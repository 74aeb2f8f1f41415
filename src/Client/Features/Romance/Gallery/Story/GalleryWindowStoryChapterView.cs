/*
 * Shows one story chapter as a button with a preview, a title, a progress line and a tick for
 * completion. Init fills it from the chapter and from texts worked out by the caller.
 * GalleryWindowStoryPage later reads Chapter and ChapterType back to mark the open chapter, filter
 * by tab and refresh badges.
 */
namespace Velmorin.Client.Features;

/// <summary>A chapter in the list: its picture, its title, and how much of it is open.</summary>
public sealed class GalleryWindowStoryChapterView : UIButton
{
    const float PreviewWidth = 232, PreviewHeight = 130;

    readonly Shape card = new(Shapes.Card);
    readonly Picture preview = new() { PreserveAspect = false, DrawnWidth = PreviewWidth };
    readonly Label title = new Label(Texts.Title(30, Colors.Ink)).Shrinking();
    readonly Picture tick = new("check-circle-fill") { Tint = Colors.PositiveOnCream };
    readonly Label progress = new(Texts.Muted);

    public GalleryWindowStoryChapterView()
    {
        (Height, PressedScale) = (154, 0.98f);
        Add(card.Fill(), new Row(24)
        {
            new Node { preview.Fill() }.Sized(PreviewWidth, PreviewHeight).Clipped(14),
            new Column(6) { title, new Row(8) { tick.Sized(28, 28), progress } }.Growing(),
        }.Padded(new(12, 0, 20, 0)).Fill());
    }

    public string Chapter { get; private set; } = "";

    public StoryChapterType ChapterType { get; private set; }

    /// <summary>
    /// Can only be set: the view keeps no state of its own here, so the page must set it on the old
    /// and the new chapter alike.
    /// </summary>
    public bool IsOpen
    {
        set => card.Style = value ? Shapes.OwnCard : Shapes.Card;
    }

    public void Init(StoryChapterData chapter, string titleText, string progressText, bool isComplete, Action<string> onClick)
    {
        (Chapter, ChapterType) = (chapter.Chapter, chapter.ChapterType);
        Name = "GalleryWindowStoryChapterView_" + Chapter;
        (preview.Address, title.Text, progress.Text, tick.Active) = (chapter.Preview ?? "", titleText, progressText, isComplete);
        // Chapter is read at the press, so the id passed on is that of the latest Init.
        SetOnClickAction(() => onClick(Chapter));
    }
}
