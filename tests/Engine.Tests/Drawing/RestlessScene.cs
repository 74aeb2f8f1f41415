/*
 * Builds a mixed scene and changes it at random, for tests that compare two ways of drawing it.
 * The constructor fills the game's root with a background and nine nodes and prepares a list of
 * possible changes; each call of Change applies one of them to one node. Callers draw between the
 * calls. Random numbers come from a single seeded source, so a seed repeats the same run as long
 * as the order of draws from it stays the same.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>A bit of everything that can be drawn, and all that can happen to it.</summary>
sealed class RestlessScene
{
    public static readonly ShapeStyle Card = new(20, new Fill(SKColors.Wheat, SKColors.Teal)) { Shadow = new(SKColors.Black, 16, 8), Edge = new(SKColors.Red, 9) };
    public static readonly TextStyle Title = new("Nunito-700", 60, 50) { Color = SKColors.White, Strokes = [new(SKColors.Blue, 12)] };

    readonly Random random;
    readonly Node[] things;
    readonly Action<Node>[] changes;

    public RestlessScene(Game game, FigureData person, int seed)
    {
        random = new Random(seed);
        var list = new ScrollView { new Column(10) { Enumerable.Range(0, 20).Select(i => new Label(Title, $"Row {i}")) } };
        var frame = new Shape(Card).Clipped(40);
        // The order counts: the changes below reach the label as things[4] and the figure as
        // things[8] and cast them.
        things =
        [
            list, frame, new Shape(Card), new Shape(Card), new Label(Title, "Ågypt"), new Picture("i_resource_gold"), new Counted(), new Wild(),
            new Figure(person),
        ];
        // Added before the others; in a root that was empty it has index 0, and the new sibling
        // indices start at 1, so it stays behind.
        game.Root.Add(new Picture("title-background") { PreserveAspect = false }.Fill());
        foreach (var thing in things) game.Root.Add(thing.At(random.Next(1600), random.Next(800), 300, 240));
        // Entries that ignore their node act on a fixed one. The change of parent moves a node
        // into the frame, or back to the root if it is already there; the frame itself goes to the
        // root, since it cannot hold itself.
        changes =
        [
            node => node.Position += new Vector2(random.Next(-90, 90), random.Next(-90, 90)),
            node => node.Position += new Vector2(1.3f, 0),
            node => node.Active = !node.Active,
            node => node.Alpha = random.Next(3) / 2f,
            node => node.Rotation = random.Next(2) * 25,
            node => node.Scale = new(random.Next(2, 5) / 3f),
            node => node.Width = random.Next(100, 400),
            node => node.SiblingIndex = random.Next(1, 9),
            node => node.SetParent(node == frame || node.Parent == frame ? game.Root : frame),
            _ => frame.ClipRadius = random.Next(3) * 50,
            _ => list.Offset = new(0, random.Next(600)),
            _ => ((Label)things[4]).Text = new string('W', random.Next(12)),
            _ => ((Figure)things[8]).Play("wave"),
        ];
    }

    /// <summary>
    /// The change is picked first, then the node, even if the change ignores it.
    /// </summary>
    public void Change() => changes[random.Next(changes.Length)](things[random.Next(things.Length)]);

    public class Counted : Node
    {
        /// <summary>
        /// One entry per drawing, so its length also tells how often the node was drawn.
        /// </summary>
        public readonly List<Movement> Told = [];

        protected override void Draw(Canvas canvas)
        {
            Told.Add(canvas.Movement);
            canvas.Skia.DrawOval(OwnArea, canvas.Solid(SKColors.Green));
        }
    }

    /// <summary>Draws out of its own rectangle.</summary>
    sealed class Wild : Counted
    {
        /// <summary>
        /// Must cover what Draw paints, which lies wholly outside the node's own rectangle.
        /// </summary>
        protected override SKRect DrawnArea => SKRect.Create(-200, -200, 100, 100);

        /// <summary>
        /// Does not call the base, so Told stays empty here.
        /// </summary>
        protected override void Draw(Canvas canvas) => canvas.Skia.DrawRect(-200, -200, 100, 100, canvas.Solid(SKColors.Pink));
    }
}
