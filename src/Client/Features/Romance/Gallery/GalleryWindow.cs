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

    /// <summary>In the order of <see cref="GalleryWindowPageType"/>.</summary>
    GalleryWindowPage[] Pages => field ??= [storyPage, loveDirectPage, datesPage, galleryPage];

    protected override void OnCreated()
    {
        foreach (var page in Pages) page.BadgeStateChanged = RefreshTabBadges;
        foreach (var tab in PageButtons) tab.Init(type => SetPage((GalleryWindowPageType)type));
    }

    protected override void PrepareForShow()
    {
        // One that appears is filled when it gets the focus.
        if (IsActive) Rebuild();
        sound.PlayMusicWhile(Showing, "bgm_home");
    }

    protected override void OnShowStart() => Pages[(int)Data.Page].Unfold();

    protected override void OnFocus() => Rebuild();

    public void SetPage(GalleryWindowPageType pageType, bool instant = false)
    {
        var turns = !instant && pageType != Data.Page;
        Data.Page = pageType;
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
        foreach (var page in Pages) page.Init(Data);
        SetPage(Data.Page, instant: true);
        RefreshTabBadges();
    }
}
