/*
 * Checks drawing in which kept images are painted by worker threads, using HeadlessHost with
 * usesWorkers. Two small nodes tell the stages apart: Drawn runs its action straight in Draw,
 * while Painted hands it to a KeptImage, whose painting may happen on another thread. The tests
 * put such nodes into the scene, let the host draw, capture or rehearse, and then look at pixels,
 * thread numbers or host.Errors.
 */
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>Drawing as on the desktop: recorded, then painted and played by all cores.</summary>
public sealed class PaintingTests
{
    static readonly ShapeStyle card = new(20, new Fill(SKColors.Wheat, SKColors.Teal)) { Shadow = new(SKColors.Black, 16, 8) };
    static readonly TextStyle title = new("Nunito-700", 90, 80) { Color = SKColors.White, Strokes = [new(SKColors.Blue, 12)] };

    [Fact]
    public void All_cores_together_draw_what_one_draws_alone()
    {
        var (alone, together) = (Drawn(usesWorkers: false), Drawn(usesWorkers: true));

        // Smoothed borders come out a little differently where a band's end crosses them.
        Assert.InRange(alone.Zip(together).Count(pair => Math.Abs(pair.First - pair.Second) > 48), 0, 40);

        static byte[] Drawn(bool usesWorkers)
        {
            using var host = new HeadlessHost(0.6f, usesWorkers: usesWorkers);
            using var fonts = host.Game.Fonts = TestContent.Fonts();
            var picture = new Picture("i_resource_gold").At(300, 200, 700, 700);
            host.Game.Root.Add(new Shape(card) { picture, new Label(title, "Ågypt\nby\nthe sea").At(700, 300) }.At(100, 100, 1700, 900).Clipped(60));
            // Both runs wait for the sprite; otherwise one might be drawn without it and differ
            // for that reason alone.
            host.Run(() => host.Game.Frame.Until(() => picture.Sprite is not null));
            using var image = host.Picture();
            using var pixels = image.PeekPixels();
            // Copied because the span points into the image, which is disposed on return.
            return pixels.GetPixelSpan().ToArray();
        }
    }

    [Fact]
    public void A_capture_of_what_lies_behind_a_node_is_taken_between_the_two()
    {
        using var host = new HeadlessHost(0.6f, usesWorkers: true);
        var front = new Painted(canvas => canvas.Clear(SKColors.Red)).Fill();
        host.Game.Root.Add(new Painted(canvas => canvas.Clear(SKColors.Blue)).Fill());
        host.Game.Root.Add(front);

        using var image = host.Run(() => host.Game.CaptureFrame(16, behind: front));
        using var pixels = image.PeekPixels();

        // The capture is 16 pixels wide and so 9 high, which puts (8, 4) in its middle. Red here
        // would mean that the front node was included.
        Assert.Equal(SKColors.Blue, pixels.GetPixelColor(8, 4));
    }

    [Fact]
    public void A_capture_that_is_asked_for_while_a_frame_is_drawn_is_of_the_next()
    {
        using var host = new HeadlessHost(0.6f, usesWorkers: true);
        Task<SKImage>? capture = null;
        Node? front = null;
        host.Game.Root.Add(new Painted(canvas => canvas.Clear(SKColors.Blue)).Fill());
        // The lambda needs front itself, which is assigned before the first Draw runs. A Drawn
        // node is used so that the request falls within the drawing of a frame.
        host.Game.Root.Add(front = new Drawn(canvas =>
        {
            // Only the first drawing asks; later ones, among them the frame that answers the
            // request, keep the same task.
            capture ??= host.Game.CaptureFrame(16, behind: front);
            canvas.Clear(SKColors.Red);
        }).Fill());

        // Only the drawing matters here, since it starts the capture; the picture itself is thrown
        // away.
        host.Picture().Dispose();
        using var image = host.Run(() => capture!);
        using var pixels = image.PeekPixels();

        Assert.Equal(SKColors.Blue, pixels.GetPixelColor(8, 4));
    }

    [Fact]
    public void A_rehearsal_paints_aside_what_cannot_be_seen_yet_and_waits_for_its_pictures()
    {
        using var host = new HeadlessHost(0.5f, usesWorkers: true);
        var (painter, picture) = (0, new Picture("i_resource_gold").At(0, 0, 100, 100));
        var window = new Node { new Painted(_ => painter = Environment.CurrentManagedThreadId).Fill(), picture }.Fill();
        // Fully transparent, so an ordinary frame would have no reason to paint it.
        window.Alpha = 0;
        host.Game.Root.Add(window);

        host.Run(() => host.Game.Rehearse(window, mostSeconds: 600), mostSeconds: 600);

        Assert.NotNull(picture.Sprite);
        // 0 would mean that nothing was painted, and this thread's number that no worker did it.
        Assert.DoesNotContain(painter, (int[])[0, Environment.CurrentManagedThreadId]);
    }

    [Fact]
    public void A_rehearsal_does_not_wait_long_for_a_picture_that_stays_away()
    {
        using var host = new HeadlessHost(0.1f, usesWorkers: true);
        ((AssetStore)host.Game.Assets).Obstacle = _ => new TaskCompletionSource().Task;
        host.Game.Root.Add(new Picture("i_resource_gold").Fill());

        // The obstacle's task never completes, so the picture cannot arrive. The rehearsal has to
        // give up by itself after 0.1 seconds, within the 0.2 that Run allows; no other assertion
        // follows.
        host.Run(() => host.Game.Rehearse(host.Game.Root, mostSeconds: 0.1), mostSeconds: 0.2);
    }

    [Fact]
    public void A_painting_that_fails_is_told_and_leaves_the_rest_of_the_frame()
    {
        // Errors are gathered in host.Errors instead of being thrown, so the frame can be looked
        // at afterwards.
        using var host = new HeadlessHost(0.1f, usesWorkers: true) { ThrowsErrors = false };
        host.Game.Root.Add(new Painted(_ => throw new InvalidOperationException("spilt")).Fill());
        host.Game.Root.Add(new Painted(canvas => canvas.Clear(SKColors.Red)).Fill());

        using var image = host.Picture();
        using var pixels = image.PeekPixels();

        // The middle of a 192 by 108 picture: the second node is painted although the first one
        // threw.
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(96, 54));
        Assert.Equal("spilt", Assert.Single(host.Errors).Message);
    }

    sealed class Drawn(Action<SKCanvas> draw) : Node
    {
        /// <summary>
        /// Runs on every drawing of the node, in the midst of the frame.
        /// </summary>
        protected override void Draw(Canvas canvas) => draw(canvas.Skia);
    }

    sealed class Painted(Action<SKCanvas> paint) : Node
    {
        /// <summary>
        /// Holds the action for as long as the node lives; Draw only asks for the result over the
        /// node's own area.
        /// </summary>
        readonly KeptImage kept = new(paint);

        protected override void Draw(Canvas canvas) => kept.Draw(canvas, 0, 0, OwnArea);
    }
}
