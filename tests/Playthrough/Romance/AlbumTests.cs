/*
 * Plays the album's scenes, dates and pictures through the interface and checks its dots, filter
 * and order. The tests start a game, open the gallery window at a page and tap paths that begin
 * with Album. HasDot looks for dots at such a path, and SkipScenes gets past the scenes that a tap
 * opens, so dots can be compared before and after.
 */
namespace Velmorin.Playthrough;

public sealed class AlbumTests : PlayedGame
{
    const string Album = "GalleryWindow/";

    bool HasDot(string path) => All<NotificationDot>(Album + path).Count > 0;

    void SkipScenes()
    {
        // Without this wait the loop below would end at once if the scene had not opened yet. The
        // loop then goes on for as long as another scene is on top.
        Until(() => TopWindow is DialogueWindow, 10);
        while (TopWindow is DialogueWindow) Tap("DialogueWindow/SkipButton");
    }

    [Fact]
    public void A_part_of_the_story_loses_its_dot_when_it_is_replayed()
    {
        Start();
        Show(new GalleryWindow.ShowData());
        Assert.Null(Game.Root.Find<FlyTextView>());
        // The text may hold a " !" mark, which is cut out so that only the reading progress is
        // compared.
        Assert.EndsWith(" 33% read", Text(Album + "storyPage/chapters/GalleryWindowStoryChapterView_ch1").Replace(" !", ""));
        Assert.True(HasDot("storyTab"));

        Tap(Album + "storyPage/parts/Part_2/lockButton");
        Assert.IsType<GalleryWindow>(TopWindow);
        Tap(Album + "storyPage/parts/Part_1/dialogueButton");
        SkipScenes();

        Assert.False(HasDot("storyTab") || HasDot("storyPage"));
    }

    [Fact]
    public void A_date_is_new_from_when_it_was_played_until_it_is_seen_again()
    {
        Start(Sample.Veteran, (profile, _) => profile.Statistic.FamilyDatesTotal = new() { ["bram"] = new() { ["bramd2"] = 9 } });
        var data = new GalleryWindow.ShowData { Page = GalleryWindowPageType.Dates, DatesPageShowData = { CharacterId = "bram" } };
        Show(data);
        Assert.True(HasDot("datesTab") && HasDot("datesPage/people/list/GalleryCharacterButton_bram"));
        Assert.Contains("Go on this date first", Text(Album + "datesPage/scenes/dates"));

        var picture = Find(Album + "datesPage/scenes/dates/galleryButton");
        // The button may lie outside the visible part of the list, so it is scrolled into view and
        // left to settle before the tap.
        picture.FindAbove<ScrollView>()!.Reveal(picture);
        Settle();
        Tap(picture);
        SkipScenes();

        Assert.False(HasDot("datesTab") || HasDot("datesPage"));
        Assert.Equal((GalleryWindowPageType.Dates, "bram"), (data.Page, data.DatesPageShowData.CharacterId));
    }

    [Fact]
    public void Faces_filter_the_pictures_and_won_ones_come_first()
    {
        // The sheet must be changed before Start. It puts gstory2 under tamsin, which gives her
        // filter the two pictures expected below.
        Sheets = With(Changed<GalleryDataProvider>("gstory2,character:Dirodevad", "gstory2,\"fellow:tamsin,\""));
        Start(Sample.FirstHour);
        Show(new GalleryWindow.ShowData { Page = GalleryWindowPageType.Gallery });
        var won = All<GalleryPhotoButton>().ConvertAll(photo => photo.IsUnlocked);
        // True sorts before false in descending order, so won, won, locked passes, while won,
        // locked, won fails.
        Assert.Equal(won.OrderDescending(), won);
        Assert.Single(All<GallerySmallCharacterButton>(), face => face.Id == "");

        Tap(Album + "galleryPage/faces/Face_fellow:isaura");
        Assert.Equal(won.Count, All<GalleryPhotoButton>().Count);
        Tap(Album + "galleryPage/faces/Face_fellow:tamsin");
        Assert.Equal(["gstory2", "gchattamsin"], All<GalleryPhotoButton>().Select(photo => photo.GalleryId));
        Tap(All<GalleryPhotoButton>()[1]);
        Assert.IsType<GalleryWindow>(TopWindow);
    }

    [Fact]
    public void Taps_by_chance_break_nothing()
    {
        Start(Sample.Veteran);
        Show(new GalleryWindow.ShowData { Page = GalleryWindowPageType.LoveDirect });
        new Monkey(this, seed: 3).Play(60);
    }
}
