using SkiaSharp;

namespace Velmorin.Engine.Tests;

public class WindowPlaceTests
{
    /// <summary>A main screen with a bar at its top, and a small one to its left.</summary>
    static readonly SKRectI[] screens = [SKRectI.Create(0, 40, 2560, 1400), SKRectI.Create(-1280, 0, 1280, 1024)];

    [Theory]
    [InlineData(1920, 1080, 1, "0 0 1920 1080 0")]
    [InlineData(3840, 2160, 1, "960 540 1920 1080 0")]
    [InlineData(3840, 2160, 1.5, "480 270 2880 1620 0")]
    [InlineData(2560, 1440, 2, "0 0 2560 1440 0")]
    public void The_first_window_is_as_large_as_all_else_on_the_desktop(int width, int height, float scale, string opens) =>
        Assert.Equal(opens, new WindowPlace(WindowPlace.MiddleOf(SKRectI.Create(width, height), scale)).ToString());

    [Fact]
    public void A_window_whose_screen_has_gone_keeps_its_size() =>
        Assert.Equal(SKRectI.Create(640, 400, 1280, 680), new WindowPlace(SKRectI.Create(3000, 200, 1280, 680)).InMiddleOf(screens[0]));

    [Theory]
    [InlineData("100 200 1280 720 0", "100 200 1280 720 0")]
    [InlineData("-1000 100 960 540 2", "-1000 100 960 540 2")]
    [InlineData("2000 -300 1280 720 1", "1280 40 1280 720 1")] // half off the screen
    [InlineData("-1500 0 1920 1080 0", "-1280 0 1280 720 0")] // too large for its screen
    [InlineData("3000 200 1280 720 0", null)] // its screen has gone
    [InlineData("0 0 0 720 0", null)]
    [InlineData("0 0 2147483647 720 0", null)]
    [InlineData("", null)]
    public void A_window_comes_back_only_where_it_is_seen_whole(string stored, string? opens)
    {
        var place = WindowPlace.Read(stored);
        Assert.Equal(opens, place?.AreaOn(screens) is { } area ? (place with { Area = area }).ToString() : null);
    }
}
