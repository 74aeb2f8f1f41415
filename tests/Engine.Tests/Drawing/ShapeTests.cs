using SkiaSharp;

namespace Velmorin.Engine.Tests;

public sealed class ShapeTests : IDisposable
{
    readonly HeadlessHost host = new(0.5f);

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_glow_on_a_rectangle_is_round()
    {
        using var picture = Drawn(new Shape(new(Form.Rectangle, new Fill(SKColors.White, SKColors.Black) { FromCenter = true })).Sized(800, 600), "glow");
        Assert.InRange(picture.GetPixel(480 + 75, 270).Red, 120, 135);
        Assert.InRange(picture.GetPixel(480, 270 + 75).Red, 120, 135);
    }

    [Fact]
    public void An_outline_on_a_clear_fill_is_a_line()
    {
        using var picture = Drawn(new Shape(new(40, SKColors.Transparent) { Outline = new(SKColors.Red, 12) }).Sized(400, 400), "outline");
        Assert.Equal((SKColors.Black, SKColors.Red), (picture.GetPixel(480, 270), picture.GetPixel(480, 173)));
    }

    [Fact]
    public void The_borders_of_a_turned_shape_are_smooth()
    {
        var style = new ShapeStyle(Form.Rectangle, SKColors.White) { Outline = new(SKColors.White, 4) };
        using var picture = Drawn(new Shape(style) { Rotation = 8 }.Sized(400, 400), "turned");
        Assert.InRange(picture.Pixels.Count(pixel => pixel.Red is > 40 and < 215), 300, 1200);
    }

    [Fact]
    public void A_size_that_is_given_holds_over_the_smallest()
    {
        var row = new Row { MinWidth = 200, MinHeight = 200 }.Sized(80, 60);
        host.Game.Root.Add(row);
        host.Step();
        Assert.Equal(new(80, 60), row.Size);
    }

    [Fact]
    public void Copies_of_a_picture_stay_few_while_it_or_the_window_changes_its_size()
    {
        using var source = Images.NewSurface(16, 16);
        using var sprite = new Sprite("", source.Snapshot());
        var canvas = new Canvas(source.Canvas);
        for (var size = 600; size < 612; size++) sprite.Fitted(canvas, size, size, SKColors.White, default, make: true);
        Assert.InRange(sprite.Bytes, 0, 6 << 20);
        sprite.Fitted(new Canvas(source.Canvas, pixelScale: 0.5f), 300, 300, SKColors.White, default, make: true);
        Assert.Equal(4 * (16 * 16 + 300 * 300), sprite.Bytes);
    }

    SKBitmap Drawn(Node node, string name)
    {
        host.Game.Root.Add(node);
        using var picture = host.Picture();
        Pictures.Keep(picture, "shapes/" + name);
        return SKBitmap.FromImage(picture);
    }
}
