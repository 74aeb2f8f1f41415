/*
 * Checks that drawing only the changes keeps a window correct. One surface, window, lives through
 * a whole test, and Frame steps the host and draws over it just what has changed, returning the
 * areas touched. Tests change nodes between calls of Frame and then look at those areas, at the
 * movements a Counted node was told, or at the difference from host.Picture(), which draws
 * everything anew. xUnit makes a new instance for each test, so host and surface start fresh.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>The window keeps its last frame, and only what has changed is drawn over it.</summary>
public sealed class RedrawingTests : IDisposable
{
    readonly HeadlessHost host = new(0.25f);
    /// <summary>
    /// As large as the host's view, a quarter of 1920 by 1080. It is not cleared between frames, so
    /// anything drawn wrongly or left behind stays visible.
    /// </summary>
    readonly SKSurface window = Images.NewSurface(480, 270);

    public RedrawingTests() => host.Game.Fonts = TestContent.Fonts();

    public void Dispose()
    {
        host.Dispose();
        // The fonts go after the host that draws with them.
        host.Game.Fonts.Dispose();
        window.Dispose();
    }

    [Fact]
    public void Only_the_pixels_of_what_changed_are_drawn()
    {
        var (still, moving) = (new RestlessScene.Counted().At(100, 100, 200, 200), new Shape(RestlessScene.Card).At(1500, 800, 100, 100));
        var panel = new Shape(RestlessScene.Card) { still, moving }.Fill();
        host.Game.Root.Add(panel);
        Frame();
        // With nothing changed, the second frame must not touch a pixel.
        Assert.Empty(Frame());

        moving.Position += new Vector2(10, 0);
        panel.Add(new Label(RestlessScene.Title, "New").At(1500, 700));
        // At most a twentieth of the window, 6480 pixels, may be drawn for one small move and one
        // new label. Overlapping areas are counted twice in this sum.
        Assert.InRange(Frame().Sum(area => area.Width * area.Height), 1, 480 * 270 / 20);
        // One entry from the first frame: the resting node was not drawn again, although its
        // parent gained a child.
        Assert.Single(still.Told);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 270)]
    [InlineData(480, 2)]
    public void No_window_is_too_small_to_draw_in(int width, int height)
    {
        host.Game.SetView(new(width, height));
        host.Game.Root.Add(new Shape(RestlessScene.Card).Fill());
        // The areas must not begin outside the window, even where it is only one or two pixels
        // wide or high.
        Assert.All(Frame(), area => Assert.True(area is { Left: >= 0, Top: >= 0 }));
        Assert.Empty(Frame());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_any_changes_the_window_shows_what_a_whole_drawing_shows(int seed)
    {
        var scene = new RestlessScene(host.Game, host.Game.Assets.Load<FigureData>("tamsin_SkeletonData").Result!, seed);
        for (var round = 0; round < 30; round++)
        {
            Frame();
            for (var i = 0; i < 4; i++)
            {
                scene.Change();
                Frame();
            }
            // What has moved is drawn once more, at rest.
            for (var i = 0; i < 5; i++) Frame();
            using var whole = host.Picture();
            // Counts bytes, not pixels, and tolerates 12 of them.
            Assert.InRange(Different(whole), 0, 12);
        }
    }

    /// <summary>The window has a quarter of the canvas's size.</summary>
    public static TheoryData<Action<Node>, Movement[]> Moves => new()
    {
        { node => node.Position += new Vector2(2, 0), [Movement.Drifting, Movement.AtRest] },
        { node => node.Position += new Vector2(200, 0), [Movement.AtRest] },
        { node => node.Scale = new(0.9f), [Movement.Growing, Movement.AtRest] },
        { node => node.Width += 50, [Movement.Growing, Movement.AtRest] },
        { node => node.Rotation = 10, [Movement.Turning, Movement.AtRest] },
    };

    /// <summary>
    /// A move of 2 units is half a pixel here and counts as drifting, while 200 units are 50
    /// pixels, a jump that is drawn at rest straight away. The other changes are drawn once in
    /// motion and once at rest.
    /// </summary>
    [Theory]
    [MemberData(nameof(Moves))]
    public void A_node_is_told_how_it_moves_and_drawn_once_more_when_it_rests(Action<Node> move, Movement[] told)
    {
        var node = new RestlessScene.Counted().At(100, 100, 200, 200);
        host.Game.Root.Add(node);
        Frame();
        // Forgets the first drawing, so that only what follows the move is compared.
        node.Told.Clear();
        move(node);
        // More frames than the two drawings need, so a surplus drawing would show up in the list.
        for (var i = 0; i < 8; i++) Frame();
        Assert.Equal(told, node.Told);
    }

    [Fact]
    public void What_fails_to_draw_or_to_be_laid_out_leaves_all_after_it_in_place()
    {
        host.ThrowsErrors = false;
        var after = new Shape(new ShapeStyle(Form.Rectangle, SKColors.Red)).Sized(400, 400);
        host.Game.Root.Add(new Column(0, Align.Start) { new Broken { Height = 40 }, after }.At(0, 0));
        Frame();
        using var pixels = window.PeekPixels();
        // The pixel is unit (380, 420). The red shape reaches from 40 to 440 units down only if
        // the broken node keeps its height of 40; without that it would end at 400 and miss this
        // point.
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(95, 105));
        // An error may come more than once, hence Distinct; Order sorts by name, not by when it
        // happened.
        Assert.Equal(["arranged", "drawn", "measured"], host.Errors.Select(e => e.Message).Distinct().Order());
    }

    IReadOnlyList<SKRectI> Frame()
    {
        host.Step();
        // Returns the areas drawn, which are empty when nothing has changed.
        return host.Game.DrawChanges(window.Canvas);
    }

    /// <summary>Smoothed borders come out a little differently where a clip crosses them.</summary>
    int Different(SKImage whole)
    {
        using SKPixmap wanted = whole.PeekPixels(), shown = window.PeekPixels();
        return wanted.GetPixelSpan().ToArray().Zip(shown.GetPixelSpan().ToArray()).Count(pair => Math.Abs(pair.First - pair.Second) > 48);
    }

    sealed class Broken : Node
    {
        /// <summary>
        /// This and ArrangesChildren are true so that the two throwing layout methods are called at
        /// all.
        /// </summary>
        protected override bool HasContentSize => true;

        protected override bool ArrangesChildren => true;

        protected override Vector2 MeasureContent(float maxWidth) => throw new InvalidDataException("measured");

        protected override void ArrangeChildren() => throw new InvalidDataException("arranged");

        protected override void Draw(Canvas canvas)
        {
            canvas.Skia.Save();
            // Leaves an empty clip and an unmatched Save behind. Unless the engine restores the
            // canvas after the exception, nothing later would be visible.
            canvas.Skia.ClipRect(SKRect.Empty);
            throw new InvalidDataException("drawn");
        }
    }
}
