/*
 * Checks image effects by the pixels they leave. Blur and Recolouring are called directly on
 * SKImages, while the hole veil, the live blur and the eyelids are nodes in a HeadlessHost scene,
 * where a test changes their values and then reads pixels from host.Picture(). Those scenes are
 * laid out in units of a 1920 by 1080 canvas and drawn at half that size, so unit coordinates are
 * halved before a pixel is read. Several tests also hand pictures to Pictures.Keep, but no
 * assertion rests on that.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

public sealed class EffectTests
{
    /// <summary>
    /// The longer side is brought down to the limit and the other follows in proportion: 1920 by
    /// 1080 at 512 gives 1080 * 512 / 1920 = 288. A side does not vanish: 1 * 10 / 1000 would round
    /// to 0, yet 1 is expected.
    /// </summary>
    [Theory]
    [InlineData(1024, 512, 512, 512, 256)]
    [InlineData(300, 200, 512, 300, 200)] // never enlarged
    [InlineData(1920, 1080, 512, 512, 288)]
    [InlineData(1000, 25, 100, 100, 2)] // 2.5 rounds to the even number
    [InlineData(1000, 1, 10, 10, 1)]
    public void A_blurred_copy_has_the_right_size(int width, int height, int longest, int expectedWidth, int expectedHeight)
    {
        Assert.Equal(new SKSizeI(expectedWidth, expectedHeight), Blur.CopySize(width, height, longest));
        using var surface = Images.NewSurface(width, height);
        using var source = surface.Snapshot();
        using var copy = Blur.Copy(source, 5, longest);
        Assert.Equal((expectedWidth, expectedHeight), (copy.Width, copy.Height));
    }

    [Fact]
    public void More_passes_are_softer_and_none_is_a_plain_copy()
    {
        using var source = SKImage.FromEncodedData(TestContent.PathOf("pictures/places/dialogue-tavern.webp"));
        // Holds, for each number of passes, the mean step in green between neighbours in row 100,
        // over x from 0 to 500. The copy must therefore be at least 501 pixels wide and 101 high.
        // The loop at the end demands that each entry be lower than the one before.
        var detail = new List<double>();
        foreach (var passes in new[] { 0, 2, 3, 4, 5 })
        {
            using var copy = Blur.Copy(source, passes);
            Pictures.Keep(copy, $"engine/blur-{passes}");
            using var pixels = SKBitmap.FromImage(copy);
            detail.Add(Enumerable.Range(1, 500).Average(x => Math.Abs(pixels.GetPixel(x, 100).Green - pixels.GetPixel(x - 1, 100).Green)));
        }
        for (var i = 1; i < detail.Count; i++) Assert.True(detail[i] < detail[i - 1], string.Join(", ", detail));
    }

    [Fact]
    public void Recolouring_moves_each_channels_range_and_leaves_the_rest()
    {
        // Picture and map are read pixel by pixel: the first three pixels lie under red in the map
        // and are recoloured by the _R values, the last two lie under black and must stay exactly
        // as they are. The last pixel repeats the colour of the second, so only the map can
        // explain their different results.
        using var picture = Strip(SKColors.Black, new SKColor(200, 0, 0), new SKColor(100, 0, 0), SKColors.White, new SKColor(200, 0, 0));
        using var map = Strip(SKColors.Red, SKColors.Red, SKColors.Red, SKColors.Black, SKColors.Black);
        var material = new Material();
        material.SetColor("_RBeforeMin", new SKColorF(0, 0, 0));
        material.SetColor("_RBeforeMax", new SKColorF(200 / 255f, 0, 0));
        material.SetColor("_RAfterMin", new SKColorF(0, 0, 0.2f));
        material.SetColor("_RAfterMax", new SKColorF(0, 1, 0.2f));
        using var result = SKBitmap.FromImage(Recolouring.Recolour(picture, map, material));

        // Red 0 is the bottom of the range before and 200 its top, so they land on the two ends of
        // the range after; blue is 0.2 * 255 = 51 at both ends. Red 100 is half way, which gives a
        // green of about 127.
        Assert.Equal(new SKColor(0, 0, 51), Near(result.GetPixel(0, 0)));
        Assert.Equal(new SKColor(0, 255, 51), Near(result.GetPixel(1, 0)));
        Assert.InRange(result.GetPixel(2, 0).Green, 125, 130);
        Assert.Equal((SKColors.White, new SKColor(200, 0, 0)), (result.GetPixel(3, 0), result.GetPixel(4, 0)));

        // Forgives small rounding errors: green within 4 of either end and blue from 48 to 54 snap
        // to the exact value. Red is passed on untouched, and a colour outside these limits is
        // returned as it is, so a failing assertion shows the real one.
        static SKColor Near(SKColor c) => c.Green is > 250 or < 4 && c.Blue is > 47 and < 55 ? new SKColor(c.Red, c.Green > 250 ? (byte)255 : (byte)0, 51) : c;
    }

    [Fact]
    public void A_figure_gets_other_colours()
    {
        var heroine = FigureKit.Load(TestContent.PathOf("figures")).Find("heroine")!;
        using var picture = heroine.Picture(heroine.Kit.Portrait, 500);
        using var map = heroine.ColourMap(heroine.Kit.Portrait, 500);
        var material = new Material();
        foreach (var (channel, after) in new[] { ("R", new SKColorF(0.2f, 0.5f, 0.9f)), ("G", new SKColorF(0.9f, 0.75f, 0.2f)), ("B", new SKColorF(0.2f, 0.8f, 0.4f)) })
        {
            // All three channels share one range before; they differ only in the range after,
            // which runs from a fifth of the target colour up to the full one.
            material.SetColor($"_{channel}BeforeMin", new SKColorF(0.1f, 0.05f, 0.05f));
            material.SetColor($"_{channel}BeforeMax", new SKColorF(0.9f, 0.6f, 0.5f));
            material.SetColor($"_{channel}AfterMin", new SKColorF(after.Red * 0.2f, after.Green * 0.2f, after.Blue * 0.2f));
            material.SetColor($"_{channel}AfterMax", after);
            material.SetNumber($"_{channel}HighlightStrength", 1);
        }
        using var changed = Recolouring.Recolour(picture, map, material);
        using var grey = Images.Grey(picture, 0.82f);
        using var surface = Images.NewSurface(picture.Width * 4, picture.Height);
        surface.Canvas.Clear(SKColors.White);
        var x = 0;
        // Lays the four images side by side, each one picture width further right, which is why
        // the surface is four widths wide.
        foreach (var image in new[] { picture, map, changed, grey }) surface.Canvas.DrawImage(image, x++ * picture.Width, 0, Sampling.Exact);
        using var all = surface.Snapshot();
        Pictures.Keep(all, "engine/recoloured");

        using var before = SKBitmap.FromImage(picture);
        using var after2 = SKBitmap.FromImage(changed);
        var differing = before.Pixels.Zip(after2.Pixels).Count(p => p.First != p.Second);
        // At least a twentieth of the pixels must change, or the recolouring did nothing, and at
        // most nine tenths, or it also reached what it should leave alone.
        Assert.InRange(differing, before.Pixels.Length / 20, before.Pixels.Length * 9 / 10);
    }

    [Fact]
    public void The_veil_is_open_where_its_holes_are_and_follows_the_material()
    {
        using var host = new HeadlessHost(0.5f);
        var veil = new HoleVeil(new SKColor(0, 0, 0, 128)).Fill();
        host.Game.Root.Add(new Shape(new ShapeStyle(Form.Rectangle, SKColors.White)).Fill());
        host.Game.Root.Add(veil);
        host.Step();
        // Black at alpha 128 over white leaves 255 - 128 = 127, the shade of a closed veil.
        Assert.Equal(127, Shade(960, 540));

        // Pixels: half as many as units in this window.
        veil.Material.SetNumber("_CircleCount", 1);
        // Centres are fractions of the canvas, so this one lies at unit (480, 810); the 48s are
        // radius and feather in pixels, 96 units each.
        veil.Material.SetVectors("_Circles", [new Vector4(0.25f, 0.75f, 48, 48)]);
        veil.Material.SetNumbers("_CircleVis", [1]);
        veil.Material.SetNumber("_RectCount", 1);
        veil.Material.SetVectors("_RectsCW", [new Vector4(0.75f, 0.5f, 100, 50)]);
        veil.Material.SetVectors("_RectParams", [new Vector4(24, 20, 0, 0)]);
        veil.Material.SetNumbers("_RectVis", [0.5f]);
        // Asked before host.Picture() draws: changing the material must by itself make the game
        // want a new frame.
        Assert.True(host.Game.NeedsDrawing);
        using (var picture = host.Picture()) Pictures.Keep(picture, "engine/holes");
        Assert.Equal((255, 127), (Shade(480, 810), Shade(480, 270))); // y counts upwards
        // 72 pixels from the centre is the radius of 48 plus half the feather of 48, so the shade
        // should lie near the middle of 127 and 255, which is 191.
        Assert.InRange(Shade(480 + 2 * 72, 810), 180, 200); // half way through the feather
        Assert.InRange(Shade(1440, 540), 190, 193); // half open
        Assert.Equal(127, Shade(1440 + 2 * 125, 540));

        // Takes unit coordinates with y upwards and turns them into a pixel with y downwards:
        // (480, 810) becomes (240, 135). Each call draws a new picture, so it sees the material as
        // it is now. Red alone is enough because the scene is grey.
        int Shade(float x, float y)
        {
            using var picture = host.Picture();
            using var pixels = SKBitmap.FromImage(picture);
            return pixels.GetPixel((int)(x / 2), (int)((1080 - y) / 2)).Red;
        }
    }

    [Fact]
    public void Eyes_open_and_close_over_a_blurred_scene()
    {
        using var host = new HeadlessHost(0.5f);
        host.Game.Root.Add(new Shape(new ShapeStyle(Form.Rectangle, new Fill(SKColors.Orange, SKColors.White)) { Ornament = new Rays(20, SKColors.Teal) }).Fill());
        var blur = new LiveBlur().Fill();
        var lids = new Eyelids(new SKColor(40, 10, 30)).Fill();
        // The order matters: the blur comes after the shape it softens, and the lids come last so
        // that they cover both.
        foreach (var node in new Node[] { blur, lids }) host.Game.Root.Add(node);
        host.Step();
        var light = new List<double>();
        foreach (var openness in new[] { 0, 0.2f, 0.6f, 1 })
        {
            blur.Amount = 12 * (1 - openness);
            lids.Material.SetNumber("_DSEEyeOpenness", openness);
            using var picture = host.Picture();
            Pictures.Keep(picture, $"engine/eyes-{openness * 10}");
            using var pixels = SKBitmap.FromImage(picture);
            light.Add(pixels.Pixels.Average(p => p.Green));
        }
        // Closed lids hide the whole scene, so the mean green is that of the lid colour, 10. The
        // scene's own colours all have far more green, so each wider opening must raise the mean.
        Assert.Equal(10, light[0]);
        for (var i = 1; i < light.Count; i++) Assert.True(light[i] > light[i - 1] + 1);
    }

    /// <summary>
    /// Makes an image one pixel high in which the colour at index i stands at (i, 0).
    /// </summary>
    static SKImage Strip(params SKColor[] colors)
    {
        using var bitmap = new SKBitmap(colors.Length, 1);
        for (var i = 0; i < colors.Length; i++) bitmap.SetPixel(i, 0, colors[i]);
        return SKImage.FromBitmap(bitmap);
    }
}
