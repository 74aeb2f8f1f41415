namespace Velmorin.Benchmarks;

/// <summary>A veteran turns the pages of the album, scrolls through its pictures, and reads a chat.</summary>
static class AlbumBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets, Sample.Veteran);
        var windows = game.Get<WindowManager>();
        game.Frames(90, () => windows.Show(new GalleryWindow.ShowData(), hideOtherWindows: true));
        yield return ("to the chats", game.Frames(40, ((UIButton)game.Host.Find("GalleryWindow/loveDirectTab")).Click));
        yield return ("to the pictures", game.Frames(60, ((UIButton)game.Host.Find("GalleryWindow/galleryTab")).Click));
        var photos = ((ScrollList)game.Host.Find("GalleryWindow/galleryPage/photos")).View;
        yield return ("the pictures scroll", game.Frames(60, () => photos.ScrollTo(new(0, 600), 1, Ease.Linear)));
        game.Frames(60, () => windows.Show(new LoveDirectWindow.ShowData("chat_linh")));
        yield return ("a message comes", game.Frames(240));
    }
}
