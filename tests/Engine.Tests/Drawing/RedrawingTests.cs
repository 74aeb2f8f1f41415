using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>The window keeps its last frame, and only what has changed is drawn over it.</summary>
public sealed class RedrawingTests : IDisposable
{
    static readonly ShapeStyle card = new(20, new Fill(SKColors.Wheat, SKColors.Teal)) { Shadow = new(SKColors.Black, 16, 8), Edge = new(SKColors.Red, 9) };
    static readonly TextStyle title = new("Nunito-700", 60, 50) { Color = SKColors.White, Strokes = [new(SKColors.Blue, 12)] };

    readonly HeadlessHost host = new(0.25f);
    readonly SKSurface window = Images.NewSurface(480, 270);

    public RedrawingTests() => host.Game.Fonts = TestContent.Fonts();

    public void Dispose()
    {
        host.Dispose();
        host.Game.Fonts.Dispose();
        window.Dispose();
    }

    [Fact]
    public void Only_the_pixels_of_what_changed_are_drawn()
    {
        var (still, moving) = (new Counted().At(100, 100, 200, 200), new Shape(card).At(1500, 800, 100, 100));
        var panel = new Shape(card) { still, moving }.Fill();
        host.Game.Root.Add(panel);
        Frame();
        Assert.Empty(Frame());

        moving.Position += new Vector2(10, 0);
        panel.Add(new Label(title, "New").At(1500, 700));
        Assert.InRange(Frame().Sum(area => area.Width * area.Height), 1, 480 * 270 / 20);
        Assert.Equal(1, still.Draws);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_any_changes_the_window_shows_what_a_whole_drawing_shows(int seed)
    {
        var random = new Random(seed);
        var list = new ScrollView { new Column(10) { Enumerable.Range(0, 20).Select(i => new Label(title, $"Row {i}")) } };
        var frame = new Shape(card).Clipped(40);
        Node[] things =
        [
            list, frame, new Shape(card), new Shape(card), new Label(title, "Ågypt"), new Picture("i_resource_gold"), new Counted(), new Wild(),
            new Figure(host.Game.Assets.Load<FigureData>("tamsin_SkeletonData").Result!),
        ];
        host.Game.Root.Add(new Picture("title-background") { PreserveAspect = false }.Fill());
        foreach (var thing in things) host.Game.Root.Add(thing.At(random.Next(1600), random.Next(800), 300, 240));
        Action<Node>[] changes =
        [
            node => node.Position += new Vector2(random.Next(-90, 90), random.Next(-90, 90)),
            node => node.Position += new Vector2(1.3f, 0),
            node => node.Active = !node.Active,
            node => node.Alpha = random.Next(3) / 2f,
            node => node.Rotation = random.Next(2) * 25,
            node => node.Scale = new(random.Next(2, 5) / 3f),
            node => node.Width = random.Next(100, 400),
            node => node.SiblingIndex = random.Next(1, 9),
            node => node.SetParent(node == frame || node.Parent == frame ? host.Game.Root : frame),
            _ => frame.ClipRadius = random.Next(3) * 50,
            _ => list.Offset = new(0, random.Next(600)),
            _ => ((Label)things[4]).Text = new string('W', random.Next(12)),
            _ => ((Figure)things[8]).Play("wave"),
        ];
        for (var round = 0; round < 30; round++)
        {
            Frame();
            for (var i = 0; i < 4; i++)
            {
                changes[random.Next(changes.Length)](things[random.Next(things.Length)]);
                Frame();
            }
            // What has just moved is drawn once more, at rest.
            host.Game.DrawChanges(window.Canvas);
            using var whole = host.Picture();
            Assert.InRange(Different(whole), 0, 12);
        }
    }

    [Fact]
    public void What_fails_to_draw_or_to_be_laid_out_leaves_all_after_it_in_place()
    {
        host.ThrowsErrors = false;
        var after = new Shape(new ShapeStyle(Form.Rectangle, SKColors.Red)).Sized(400, 400);
        host.Game.Root.Add(new Column(0, Align.Start) { new Broken { Height = 40 }, after }.At(0, 0));
        Frame();
        using var pixels = window.PeekPixels();
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(95, 105));
        Assert.Equal(["arranged", "drawn", "measured"], host.Errors.Select(e => e.Message).Distinct().Order());
    }

    IReadOnlyList<SKRectI> Frame()
    {
        host.Step();
        return host.Game.DrawChanges(window.Canvas);
    }

    /// <summary>Smoothed borders come out a little differently where a clip crosses them.</summary>
    int Different(SKImage whole)
    {
        using SKPixmap wanted = whole.PeekPixels(), shown = window.PeekPixels();
        return wanted.GetPixelSpan().ToArray().Zip(shown.GetPixelSpan().ToArray()).Count(pair => Math.Abs(pair.First - pair.Second) > 48);
    }

    class Counted : Node
    {
        public int Draws;

        protected override SKRect DrawnArea => OwnArea;

        protected override void Draw(Canvas canvas)
        {
            Draws++;
            canvas.Skia.DrawOval(OwnArea, canvas.Solid(SKColors.Green));
        }
    }

    /// <summary>Draws beyond the area that its base class names.</summary>
    sealed class Wild : Counted
    {
        protected override void Draw(Canvas canvas) => canvas.Skia.DrawRect(-200, -200, 100, 100, canvas.Solid(SKColors.Pink));
    }

    sealed class Broken : Node
    {
        protected override bool HasContentSize => true;

        protected override bool ArrangesChildren => true;

        protected override Vector2 MeasureContent(float maxWidth) => throw new InvalidDataException("measured");

        protected override void ArrangeChildren() => throw new InvalidDataException("arranged");

        protected override void Draw(Canvas canvas)
        {
            canvas.Skia.Save();
            canvas.Skia.ClipRect(SKRect.Empty);
            throw new InvalidDataException("drawn");
        }
    }
}
