using SkiaSharp;

namespace Velmorin.Engine.Tests;

public sealed class MovieTests : IDisposable
{
    static readonly SKColor[] Colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.White];

    readonly HeadlessHost host = new(pictureScale: 0.1f) { FrameTime = 0.05 };
    readonly MovieClip clip = Clip();
    readonly Movie movie = new();

    public MovieTests()
    {
        host.Game.Root.Add(movie);
        (movie.Width, movie.Height) = (1920, 1080);
    }

    public void Dispose()
    {
        host.Dispose();
        clip.Dispose();
    }

    /// <summary>Four colours, a tenth of a second each.</summary>
    static MovieClip Clip()
    {
        var frames = Colours.Select(colour =>
        {
            var picture = new SKBitmap(16, 9);
            picture.Erase(colour);
            return new SKWebpEncoderFrame(picture, TimeSpan.FromSeconds(0.1));
        }).ToArray();
        using var data = SKWebpEncoder.EncodeAnimated(frames, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 50));
        return MovieClip.Load("clip", data!.ToArray());
    }

    int Seen()
    {
        using var picture = host.Picture();
        using var pixels = picture.PeekPixels();
        return Array.IndexOf(Colours, pixels.GetPixelColor(50, 50));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 2)]
    public void Only_a_loop_stands_still_while_the_player_is_elsewhere(bool loop, int seen)
    {
        (movie.Source, movie.Loop, host.Rests) = (clip, loop, true);
        movie.Play();
        host.Step(5);
        Assert.Equal(seen, Seen());
    }

    [Fact]
    public void Plays_once_and_holds_the_last_frame()
    {
        var ends = 0;
        movie.Ended += () => ends++;
        movie.Source = clip;
        Assert.False(movie.IsPrepared);
        movie.Prepare();
        Assert.True(movie.IsPrepared);
        host.Step(4);
        Assert.Equal((0, 0.0, false), (Seen(), movie.Time, movie.IsPlaying));

        movie.Play();
        Assert.True(movie.IsPlaying);
        int[] seen = [.. Enumerable.Range(0, 9).Select(_ => { host.Step(); return Seen(); })];
        Assert.Equal([0, 1, 1, 2, 2, 3, 3, 3, 3], seen);
        Assert.Equal((false, 1), (movie.IsPlaying, ends));
        Assert.Equal(movie.Length, movie.Time, 1e-6);

        movie.Play();
        host.Step();
        host.Step();
        Assert.Equal(1, Seen());
    }

    [Fact]
    public void Loops_and_leaves_frames_out_when_late()
    {
        movie.Source = clip;
        movie.Loop = true;
        movie.Play();
        host.Step(9);
        Assert.Equal(0.05, movie.Time, 1e-6);
        Assert.Equal(0, Seen());
        host.Game.Clocks.TimeScale = 5;
        host.Step(); // 0.3 s: two frames further at once
        host.Game.Clocks.TimeScale = 0;
        host.Step();
        Assert.Equal(3, Seen());
        movie.Source = null;
        Assert.Equal((false, 0.0, -1), (movie.IsPrepared, movie.Length, Seen()));
    }

    [Fact]
    public void Still_picture_is_a_clip_and_anything_else_none()
    {
        using var picture = new SKBitmap(4, 4);
        using var still = MovieClip.Load("still", picture.Encode(SKEncodedImageFormat.Webp, 80).ToArray());
        movie.Source = still;
        movie.Play();
        host.Step(25);
        Assert.Equal((1, 1.0, false), (still.Frames, movie.Time, movie.IsPlaying));
        Assert.Throws<InvalidDataException>(() => MovieClip.Load("broken", [1, 2, 3]));
    }
}
