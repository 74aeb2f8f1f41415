/*
 * Checks the scene tree: the order of callbacks, late and faulty nodes, drawing, paths, geometry
 * and layout. Small node classes write each callback into a log or throw at a chosen point, and
 * the tests compare the log after every change. Some callbacks run inside the call that causes
 * them, such as enabling, while starting, updating and a plain Destroy wait for the host's next
 * step. The geometry and layout tests work out positions by hand, with the canvas's y axis
 * pointing up.
 */
using System.Numerics;

namespace Velmorin.Engine.Tests;

public class NodeTests
{
    sealed class Spy(List<string> log, string name) : Node(name), IUpdates, ILateUpdates
    {
        protected override void OnCreated() => log.Add(Name + " created");

        protected override void OnEnabled() => log.Add(Name + " enabled");

        protected override void OnStarted() => log.Add(Name + " started");

        protected override void OnDisabled() => log.Add(Name + " disabled");

        protected override void OnDestroyed() => log.Add(Name + " destroyed");

        public void Update() => log.Add(Name + " update");

        public void LateUpdate() => log.Add(Name + " late");
    }

    [Fact]
    public void Callbacks_run_inside_the_call_and_in_order()
    {
        using var host = new HeadlessHost();
        var log = new List<string>();
        List<string> Taken()
        {
            var taken = log.ToList();
            log.Clear();
            return taken;
        }
        var child = new Spy(log, "b");
        var parent = new Spy(log, "a") { child };
        parent.Active = false;

        host.Game.Root.Add(parent);
        // A child is created before its parent, but enabled after it. While the parent is inactive
        // nobody is enabled.
        Assert.Equal(["b created", "a created"], Taken());
        parent.Active = true;
        Assert.Equal(["a enabled", "b enabled"], Taken());
        parent.Active = true;
        Assert.Empty(Taken());
        host.Step();
        // Each phase goes through the whole tree before the next begins: starts, then updates,
        // then late updates.
        Assert.Equal(["a started", "b started", "a update", "b update", "a late", "b late"], Taken());
        child.Active = false;
        parent.Active = false;
        // Switching the child on under an inactive parent calls nothing, so the log holds just the
        // two disables.
        child.Active = true;
        Assert.Equal(["b disabled", "a disabled"], Taken());
        var life = child.Life;
        parent.Destroy();
        // Destroy only marks the node; it counts as missing after the next step.
        Assert.False(parent.IsMissing());
        host.Step();
        Assert.Equal(["b destroyed", "a destroyed"], Taken());
        Assert.True(parent.IsMissing() && life.IsOver && child.Life.IsOver);
    }

    /// <summary>
    /// On its start it adds a sibling to its own parent, until the count is down to 0. This changes
    /// the list of children while the engine is going through it.
    /// </summary>
    sealed class Chain(List<string> log, int more) : Node($"node{more}"), IUpdates
    {
        protected override void OnStarted()
        {
            log.Add(Name + " started");
            if (more > 0) Parent!.Add(new Chain(log, more - 1));
        }

        /// <summary>
        /// Takes one more sibling along when destroyed. Those already marked are passed over, or
        /// the call could pick one that is going anyway.
        /// </summary>
        protected override void OnDestroyed() => Parent?.Children.FirstOrDefault(c => !c.IsDestroyed)?.Destroy();

        public void Update() => log.Add(Name + " update");
    }

    [Fact]
    public void Whoever_comes_in_a_first_frame_starts_before_its_first_update_and_may_be_destroyed_by_others()
    {
        using var host = new HeadlessHost();
        var log = new List<string>();
        var first = new Chain(log, 1);
        host.Game.Root.Add(first);
        host.Step();
        // The second node arrives during the first one's start, and yet it starts before either is
        // updated.
        Assert.Equal(["node1 started", "node0 started", "node1 update", "node0 update"], log);
        first.Destroy();
        host.Step();
        // One step must clear both, although the second was destroyed only while the first was
        // being cleared away.
        Assert.Empty(host.Game.Root.Children);
    }

    [Fact]
    public void What_is_taken_out_of_the_scene_is_switched_off_until_it_comes_back()
    {
        using var host = new HeadlessHost();
        var log = new List<string>();
        var node = new Spy(log, "a");
        host.Game.Root.Add(node);
        node.SetParent(null);
        node.Active = false;
        node.Active = true;
        // Leaving the scene disables at once. Switching the node off and on outside adds no entry,
        // since it has no scene to be active in.
        Assert.Equal(["a created", "a enabled", "a disabled"], log);
        host.Game.Root.Add(node);
        Assert.Equal("a enabled", log[^1]);
    }

    /// <summary>
    /// Throws at the one stage it is given and uses that stage's name as the message, by which the
    /// test finds the error again.
    /// </summary>
    sealed class Faulty(string where) : Node, IUpdates
    {
        void Fail(string here)
        {
            if (here == where) throw new InvalidDataException(where);
        }

        protected override void OnEnabled() => Fail("enabled");

        protected override void OnDestroyed() => Fail("destroyed");

        protected override Vector2 MeasureContent(float maxWidth)
        {
            Fail("layout");
            return default;
        }

        /// <summary>
        /// Gives the layout a reason to call MeasureContent, where the "layout" case fails.
        /// </summary>
        protected override bool HasContentSize => true;

        protected override void Draw(Canvas canvas) => Fail("drawn");

        public void Update() => Fail("updated");
    }

    [Theory]
    [InlineData("enabled")]
    [InlineData("updated")]
    [InlineData("layout")]
    [InlineData("drawn")]
    [InlineData("destroyed")]
    public void One_faulty_node_is_reported_and_takes_nobody_with_it(string where)
    {
        using var host = new HeadlessHost(0.1f) { ThrowsErrors = false };
        var log = new List<string>();
        // The faulty node comes before the spy, so an exception that got away would cut entries
        // from the spy's log.
        var parent = new Node { new Faulty(where), new Spy(log, "a") };
        host.Game.Root.Add(parent);
        host.Step();
        host.Picture().Dispose();
        parent.DestroyNow();
        Assert.Equal(["a created", "a enabled", "a started", "a update", "a late", "a disabled", "a destroyed"], log);
        Assert.Empty(host.Game.Root.Children);
        // The same fault may be reported more than once, for example in more than one layout, so
        // this asks only that it is there.
        Assert.Contains(host.Errors, e => e.Message == where);
    }

    sealed class Painted(List<string> log, string name, bool covers = false) : Node(name)
    {
        protected override bool CoversCanvas => covers;

        protected override void Draw(Canvas canvas) => log.Add(Name);
    }

    [Fact]
    public void What_lies_behind_a_cover_is_drawn_again_once_that_lets_it_through()
    {
        using var host = new HeadlessHost(0.1f);
        var log = new List<string>();
        var cover = new Painted(log, "cover", covers: true).Fill();
        var window = new Node { new Painted(log, "own"), cover, new Painted(log, "top") }.Fill();
        host.Game.Root.Add(new Painted(log, "behind"));
        host.Game.Root.Add(window);
        string Drawn()
        {
            log.Clear();
            host.Picture().Dispose();
            return string.Join(' ', log);
        }
        // The cover hides both what lies behind the window and what the window drew before it, so
        // neither is drawn.
        Assert.Equal("cover top", Drawn());
        window.Alpha = 0.5f;
        // The window as a whole is see-through now, so what lies behind it is needed. Within the
        // window the cover still hides "own".
        Assert.Equal("behind cover top", Drawn());
        cover.Active = false;
        Assert.Equal("behind own top", Drawn());
        (cover.Active, window.Alpha, window.Position) = (true, 1, new(0, -200));
        // The window has moved down by 200 and leaves a strip of the canvas free, so its cover no
        // longer hides everything.
        Assert.Equal("behind own cover top", Drawn());
    }

    sealed class Card : Node
    {
        readonly Node title = new();
        public readonly Node Badge = new() { Active = false };

        /// <summary>
        /// The column and the row have no names and so are left out of paths: the title is found
        /// straight under the card.
        /// </summary>
        protected override Node Layout() => new Column { new Row { title }, Badge };
    }

    [Fact]
    public void Paths_are_made_of_field_names_and_skip_nameless_nodes()
    {
        using var host = new HeadlessHost();
        var card = new Card { Name = "Card" };
        host.Game.Root.Add(card);
        Assert.Equal("Card/title", host.Find("Card/title").Path);
        Assert.Null(host.Game.Root.Find("Card/Badge"));
        Assert.Same(card.Badge, host.Game.Root.Find("Card/Badge", inactiveToo: true));
    }

    [Fact]
    public void Rectangles_follow_anchors_pivot_scale_and_turn()
    {
        using var host = new HeadlessHost();
        var panel = new Node().At(100, 50, 400, 200);
        var bar = new Node { AnchorMin = Vector2.Zero, AnchorMax = new(0.25f, 1), Pivot = Vector2.Zero };
        panel.Add(bar);
        host.Game.Root.Add(panel);

        // The top edge is 50 below the canvas's top and the panel is 200 high, so its lower left
        // corner lies at 1080 - 250 = 830.
        Assert.Equal(new Vector2(100, 1080 - 250), panel.ToCanvas(Vector2.Zero));
        Assert.Equal(new Vector2(100, 200), bar.Size);
        panel.Scale = new(2, 1);
        // Twice the width makes the bar reach from 100 to 300. Its size stays 100, as scale counts
        // only on the canvas.
        Assert.Equal(new Vector2(300, 1080 - 50), bar.ToCanvas(bar.Size));
        panel.Scale = Vector2.One;
        panel.Pivot = new(0.5f);
        panel.Rotation = 90;
        var corners = panel.Corners();
        // The edge between the first two corners is 200 long and upright; after a quarter turn it
        // lies flat.
        Assert.Equal(200, Math.Abs(corners[0].X - corners[1].X), 2);
        Assert.True(panel.Contains(panel.ToCanvas(new(1, 1))));
        panel.Scale = Vector2.Zero;
        // At scale 0 there is no way back from the canvas to the panel, and the answer must be no,
        // even at its former corner.
        Assert.False(panel.Contains(new(100, 1030)));
    }

    [Fact]
    public void A_row_that_comes_late_is_laid_out_too()
    {
        using var host = new HeadlessHost();
        var layer = new Node().Fill();
        host.Game.Root.Add(layer);
        host.Step(2);
        var second = new Node().Sized(50, 50);
        layer.Add(new Row(10) { new Node().Sized(100, 50), second });
        host.Step();
        // Takes the pivot's share off the position to get the left edge: a box of 100 and a gap of
        // 10.
        Assert.Equal(110, second.Position.X - second.Pivot.X * 50);
    }

    [Fact]
    public void Rows_and_columns_share_their_room()
    {
        using var host = new HeadlessHost();
        Node Box(float w, float h) => new() { Width = w, Height = h };
        var (icon, text, last) = (Box(50, 50), Box(100, 20), Box(10, 10));
        text.Grow = 1;
        var row = new Row(gap: 10) { icon, text };
        var column = new Column(gap: 5) { row, last };
        column.Padding = 20;
        column.At(0, 0, width: 300);
        host.Game.Root.Add(column);
        column.LayoutNow();

        // Padding of 20 at top and bottom, the row as high as its icon, the gap of 5 and the last
        // box.
        Assert.Equal(new Vector2(300, 20 + 50 + 5 + 10 + 20), column.Size);
        // Inside the padding 260 is left; the icon and the gap take 60, and the growing text gets
        // the rest.
        Assert.Equal(new Vector2(200, 20), text.Size);
        Assert.Equal(260, last.Size.X);
        icon.Active = false;
        column.LayoutNow();
        // An inactive child takes neither room nor gap: the row falls to the text's 20, so 20 + 20
        // + 5 + 10 + 20 = 75, and the text gets all 260.
        Assert.Equal(75, column.Size.Y);
        Assert.Equal(260, text.Size.X);

        // One pass is enough: after it the screen rests.
        last.MinHeight = 70;
        host.Step();
        // The last box grows from 10 to 70.
        Assert.Equal(75 + 60, column.Size.Y);
        // Taking the picture uses up the pending changes. If the step after it still moved
        // something, the game would ask to be drawn again.
        using (host.Picture()) host.Step();
        Assert.False(host.Game.NeedsDrawing);
    }
}
