/*
 * Checks movies from loading and decoding to what is seen on the canvas. Most tests use a clip of
 * four plain colours, 0.4 s long in all, and frames of 0.05 s, so each colour lasts two steps.
 * Seen turns the drawn picture back into the number of the colour, which ties movie time to the
 * screen. Two tests read real movies from the content folder and compare pixels byte by byte.
 */
using SkiaSharp;

namespace Velmorin.Engine.Tests;

public sealed class MovieTests : IDisposable
{
    static readonly SKColor[] colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.White];

    readonly HeadlessHost host = new(pictureScale: 0.1f) { FrameTime = 0.05 };
    readonly MovieClip clip = Clip();
    readonly Movie movie = new();

    public MovieTests()
    {
        host.Game.Root.Add(movie);
        (movie.Width, movie.Height) = (1920, 1080);
    }

    public void Dispose() => host.Dispose();

    /// <summary>Four colours, a tenth of a second each.</summary>
    static MovieClip Clip()
    {
        var frames = colours.Select(colour =>
        {
            var picture = new SKBitmap(16, 9);
            picture.Erase(colour);
            return new SKWebpEncoderFrame(picture, TimeSpan.FromSeconds(0.1));
        }).ToArray();
        // Lossless, because Seen looks for exactly these colours.
        using var data = SKWebpEncoder.EncodeAnimated(frames, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 50));
        return MovieClip.Load("clip", data!.ToArray());
    }

    /// <summary>
    /// The picture is a tenth of 1920 by 1080, so the pixel lies well inside the movie. With no
    /// movie drawn the colour is not in the list and the result is -1.
    /// </summary>
    int Seen()
    {
        using var picture = host.Picture();
        using var pixels = picture.PeekPixels();
        return Array.IndexOf(colours, pixels.GetPixelColor(50, 50));
    }

    /// <summary>
    /// Five steps make 0.25 s, which is the third colour, number 2, for a movie that goes on. The
    /// loop stays at its first.
    /// </summary>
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

    [Theory]
    [InlineData("v_loading_screen")] // opaque, with patches
    [InlineData("active_recruit_gacha")] // clear in parts
    public void Frames_are_those_that_Skia_puts_together(string name)
    {
        var file = ContentFolder.Find().ReadBytes($"movies/{name}.webp");
        using var decoder = MovieClip.Load(name, file).Decode();
        using var codec = SKCodec.Create(SKData.CreateCopy(file));
        using var expected = new SKBitmap(codec.Info.WithColorType(SKImageInfo.PlatformColorType).WithAlphaType(SKAlphaType.Premul));
        // Frame 2 after frame 9 makes the decoder go backwards, where it can't just build on the
        // picture it has.
        foreach (var index in new[] { 9, 2 })
        {
            // The codec is given the same colour type and premultiplied alpha, or the bytes could
            // not be compared.
            codec.GetPixels(expected.Info, expected.GetPixels(), expected.RowBytes, new SKCodecOptions(index));
            using var picture = decoder.Frame(index).Picture;
            using var pixels = picture.PeekPixels();
            Assert.InRange(Difference(expected.GetPixelSpan(), pixels.GetPixelSpan()), 0, 2);
        }
    }

    [Fact]
    public void Only_what_moves_is_drawn_anew()
    {
        movie.Source = MovieClip.Load("harbour", ContentFolder.Find().ReadBytes("movies/v_loading_screen.webp"));
        movie.Play();
        host.Game.SetView(new(960, 540));
        using var window = Images.NewSurface(960, 540);
        var drawn = 0;
        for (var frame = 0; frame < 6; frame++)
        {
            host.Step(2);
            // Each round overwrites the sum, so only the last one counts; the first must paint the
            // whole window.
            drawn = host.Game.DrawChanges(window.Canvas).Sum(area => area.Width * area.Height);
        }
        Assert.InRange(drawn, 1, 960 * 540 / 3);
        using var whole = host.Game.TakePicture();
        using var wholePixels = whole.PeekPixels();
        using var windowPixels = window.PeekPixels();
        // The window was built up from changed areas only, so an area left out would show here as
        // a difference from the full picture.
        Assert.InRange(Difference(wholePixels.GetPixelSpan(), windowPixels.GetPixelSpan()), 0, 16);
    }

    /// <summary>
    /// Gives the largest gap between two bytes at the same place. The second span must be at least
    /// as long as the first, whose length sets the loop.
    /// </summary>
    static int Difference(ReadOnlySpan<byte> one, ReadOnlySpan<byte> other)
    {
        var most = 0;
        for (var i = 0; i < one.Length; i++) most = Math.Max(most, Math.Abs(one[i] - other[i]));
        return most;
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
        // Time stands at 0.05 s after the first step and at 0.4 s after the eighth, where the
        // movie ends. The last colour stays on show.
        int[] seen = [.. Enumerable.Range(0, 9).Select(_ => { host.Step(); return Seen(); })];
        Assert.Equal([0, 1, 1, 2, 2, 3, 3, 3, 3], seen);
        Assert.Equal((false, 1), (movie.IsPlaying, ends));
        Assert.Equal(movie.Length, movie.Time, 1e-6);

        // Play after the end begins anew: two steps make 0.1 s, the start of colour 1.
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
        // Nine steps make 0.45 s, which is 0.05 s into the second round.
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
        var still = MovieClip.Load("still", picture.Encode(SKEncodedImageFormat.Webp, 80).ToArray());
        movie.Source = still;
        movie.Play();
        host.Step(25);
        // A single picture counts as one second long: 25 steps would make 1.25 s, but time stops
        // at 1.
        Assert.Equal((1, 1.0, false), (still.Frames, movie.Time, movie.IsPlaying));
        Assert.Throws<InvalidDataException>(() => MovieClip.Load("broken", [1, 2, 3]));
    }
}
