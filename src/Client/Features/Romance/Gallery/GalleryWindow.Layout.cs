/*
 * Holds the tabs and pages of the album window and lays them out. The four pages fill the same
 * space, and SetPage leaves one of them active. Each tab carries its GalleryWindowPageType as a
 * number, which the window uses as an index into Pages, so the enum and Pages must keep the same
 * order.
 */
namespace Velmorin.Client.Features;

partial class GalleryWindow
{
    readonly UITab storyTab = Tabs.Right((int)GalleryWindowPageType.Story, "book-open-fill", "#gallery_story");
    readonly UITab loveDirectTab = Tabs.Right((int)GalleryWindowPageType.LoveDirect, "chat-circle-dots-fill", "#label_chats");
    readonly UITab datesTab = Tabs.Right((int)GalleryWindowPageType.Dates, "heart-fill", "#gallery_dates_tab");
    readonly UITab galleryTab = Tabs.Right((int)GalleryWindowPageType.Gallery, "image-fill", "#label_pictures");
    readonly GalleryWindowStoryPage storyPage = new(ui, gallery);
    readonly GalleryWindowLoveDirectPage loveDirectPage = new(ui, goTo);
    readonly GalleryWindowDatesPage datesPage = new(ui, gallery);
    readonly GalleryWindowGalleryPage galleryPage = new(ui, gallery);

    /// <summary>
    /// Made on first read and then kept, because a field initializer can't refer to the other tab
    /// fields.
    /// </summary>
    UITab[] PageButtons => field ??= [storyTab, loveDirectTab, datesTab, galleryTab];

    protected override Node Layout() => new FullScreen("scene-library", blur: 8, vignette: true)
    {
        new Column(16) { PageButtons.AsEnumerable() }.At(1757, 220),
        new Picture("gallery-album").At(50, 106, 1720, 970),
        storyPage.Fill(),
        loveDirectPage.Fill(),
        datesPage.Fill(),
        galleryPage.Fill(),
        new ScreenHead("#label_gallery"),
    };
}
