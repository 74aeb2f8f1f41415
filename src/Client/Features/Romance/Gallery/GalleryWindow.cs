namespace Velmorin.Client.Features;

public enum GalleryWindowPageType { Story, LoveDirect, Dates, Gallery }

/// <summary>The album: the story, the chats, the dates and all pictures, to be seen again.</summary>
public sealed partial class GalleryWindow(GameUi ui, GalleryModule gallery, QuestGoToController goTo, SoundManager sound)
    : UIWindowBase<GalleryWindow.ShowData>
{
    /// <summary>What the player chooses is written back, so that it is still chosen after a scene.</summary>
    public sealed class ShowData : IShows<GalleryWindow>
    {
        public GalleryWindowPageType Page;
        public readonly GalleryWindowStoryPage.ShowData StoryPageShowData = new();
        public readonly GalleryWindowLoveDirectPage.ShowData LoveDirectPageShowData = new();
        public readonly GalleryWindowDatesPage.ShowData DatesPageShowData = new();
        public readonly GalleryWindowGalleryPage.ShowData GalleryPageShowData = new();
    }

    /// <summary>A page is filled when it is first turned to: all four at once would hold up a frame.</summary>
    readonly HashSet<GalleryWindowPageType> filled = [];

    /// <summary>In the order of <see cref="GalleryWindowPageType"/>.</summary>
    GalleryWindowPage[] Pages => field ??= [storyPage, loveDirectPage, datesPage, galleryPage];

    protected override void OnCreated()
    {
        foreach (var page in Pages) page.BadgeStateChanged = RefreshTabBadges;
        foreach (var tab in PageButtons) tab.Init(type => SetPage((GalleryWindowPageType)type));
    }

    protected override void PrepareForShow()
    {
        Rebuild();
        sound.PlayMusicWhile(Showing, "bgm_home");
    }

    protected override void OnShowStart() => Pages[(int)Data.Page].Unfold();

    /// <summary>While it comes in, it has just been filled.</summary>
    protected override void OnFocus()
    {
        if (IsStill) Rebuild();
    }

    public void SetPage(GalleryWindowPageType pageType, bool instant = false)
    {
        var turns = !instant && pageType != Data.Page;
        Data.Page = pageType;
        if (filled.Add(pageType)) Pages[(int)pageType].Init(Data);
        foreach (var tab in PageButtons)
        {
            tab.ToggleActive(tab.TabType == (int)pageType, instant);
            Pages[tab.TabType].Active = tab.TabType == (int)pageType;
        }
        if (!turns) return;
        var page = Pages[(int)pageType];
        page.Alpha = 0;
        this.Play(page.FadeTo(1, Motion.Change.Seconds));
        page.Unfold();
        this.PlaySound("page_turn");
    }

    public void RefreshTabBadges()
    {
        foreach (var tab in PageButtons) tab.ToggleBadge(Pages[tab.TabType].HasNotificationBadge);
    }

    void Rebuild()
    {
        filled.Clear();
        SetPage(Data.Page, instant: true);
        RefreshTabBadges();
    }
}
