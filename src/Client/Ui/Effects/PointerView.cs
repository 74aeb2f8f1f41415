namespace Velmorin.Client.Ui;

/// <summary>
/// The pointer of quests and tutorials: an arrow that bobs beside a point, and rings that spread from it. Both keep off the words
/// around, so that a name or a price can be read. It takes no taps.
/// </summary>
public sealed class PointerView : Node, IUpdates
{
    const float ArrowWidth = 140;
    const float ArrowHeight = 170;
    const float ArrowGap = 26;
    const float LargestGap = 140;
    const float WideFrom = 2;
    const float Bob = 16;
    const double BobSeconds = 0.8;
    const float SmallestRing = 24;
    const float LargestRing = 84;
    const float LeastSpread = 24;
    const double RingSeconds = 1.2;
    const double LookSeconds = 0.25;
    const double NewSeconds = 1;

    /// <summary>Less than the height of a small word.</summary>
    const float Grain = 14;

    /// <summary>How the arrow may stand, the best first: from above, from below, from a corner, from a side; and smaller where it is narrow.</summary>
    static readonly Stand[] stands =
    [
        .. from size in (float[])[1, 0.75f]
           from angle in (float[])[0, 180, -45, 45, -135, 135, -90, 90]
           select new Stand(angle, size),
    ];

    readonly Picture arrow = new Picture("pointer-arrow").AtCenter(0, 0, ArrowWidth, ArrowHeight);
    readonly Node circles = new Node().AtCenter();
    Stand stand = stands[0];
    (float From, float To) rings = (SmallestRing, LargestRing);
    float gap = ArrowGap;
    Node? thing;
    (double Time, Vector2 Point) looked;
    double cameAt;
    bool isShown = true;

    public PointerView()
    {
        this.AtBottomLeft(0, 0);
        (BlocksPointer, Alpha) = (false, 0);
        for (var i = 0; i < 2; i++) circles.Add(new Ring(Colors.White, 12) { new Ring(Colors.Coral, 6).Fill(3) });
        Add(circles, arrow);
    }

    public bool HasArrow
    {
        set => arrow.Active = value;
    }

    public bool HasCircles
    {
        set => circles.Active = value;
    }

    /// <summary>It fades in and out, and is inactive once it has gone.</summary>
    public bool IsShown
    {
        set => (isShown, Active) = (value, value || Active);
    }

    /// <summary>What it stands at, unless that is only a place on the screen. Whoever sets it moves the pointer there.</summary>
    public Node? Thing
    {
        set
        {
            looked = (double.NegativeInfinity, new(float.NaN));
            thing = value;
        }
    }

    /// <summary>Goes to the middle of a thing, on a wide button to its end.</summary>
    public void PointAt(Node thing)
    {
        var (width, height) = (thing.Size.X, thing.Size.Y);
        var point = new Vector2(width > WideFrom * height ? width - height / 8 : width / 2, height / 2);
        Position = Parent!.FromCanvas(thing.ToCanvas(point));
        if (thing != this.thing) Thing = thing;
    }

    void IUpdates.Update()
    {
        var (time, point) = (Game.Clocks.Real, ToCanvas(default));
        if (Alpha == 0 || point != looked.Point) cameAt = time;
        // When it stands well it stays, or it would jump away from every word that flies by. At first a window's words are still coming.
        var isNew = time - cameAt < NewSeconds;
        if ((isNew || stand != stands[0]) && time - looked.Time >= LookSeconds) LookAround(point, isNew);

        var step = (float)Game.Clocks.RealStep / Motion.Change.Seconds;
        Alpha = Math.Clamp(Alpha + (isShown ? step : -step), 0, 1);
        Active = isShown || Alpha > 0;

        var away = Bob * (float)(1 - Math.Cos(time / BobSeconds * Math.Tau)) / 2;
        (arrow.Position, arrow.Rotation, arrow.Scale) = (stand.Side * MathF.Round(gap + stand.Size * ArrowHeight / 2 + away), stand.Angle, new(stand.Size));

        for (var i = 0; i < circles.Children.Count; i++)
        {
            var share = (float)((time / RingSeconds + i / 2d) % 1);
            (circles.Children[i].SizeOffset, circles.Children[i].Alpha) = (new(2 * float.Lerp(rings.From, rings.To, share)), 1 - share * share);
        }
    }

    /// <summary>The arrow stands where it hides no word; the rings end before the next one, or lie around a button that has it near its middle. At the end of a long word they are small.</summary>
    void LookAround(Vector2 point, bool isNew)
    {
        looked = (Game.Clocks.Real, point);
        var words = new List<SKRect>();
        if (thing?.FindAbove<UIWindowBase>() is { } window) FindWords(window, words);

        var best = Array.Find(stands, stand => HiddenBy(stand, point, words) == 0) ?? stands.MinBy(stand => HiddenBy(stand, point, words))!;
        if (isNew || Array.IndexOf(stands, best) < Array.IndexOf(stands, stand)) stand = best;
        gap = GapOn(stand.Side, point);

        var room = words.Count == 0 ? LargestRing : words.Min(word => Vector2.Distance(point, Vector2.Clamp(point, new(word.Left, word.Top), new(word.Right, word.Bottom))));
        var around = thing is null ? 0 : Math.Min(Math.Max(thing.Size.X, thing.Size.Y) / 2, LargestRing);
        var isAtEnd = thing is not null && Vector2.Distance(point, thing.ToCanvas(thing.Size / 2)) > thing.Size.Y;
        rings = room >= SmallestRing ? (SmallestRing, Math.Clamp(room - Grain, SmallestRing + Grain, LargestRing))
            : isAtEnd ? (Grain / 2, SmallestRing)
            : (around, around + LeastSpread);
    }

    /// <summary>How much of the arrow would lie over words, or out of the screen.</summary>
    int HiddenBy(Stand stand, Vector2 point, List<SKRect> words)
    {
        var (ahead, aside) = (stand.Side * stand.Size, new Vector2(stand.Side.Y, -stand.Side.X) * stand.Size);
        var tip = point + stand.Side * GapOn(stand.Side, point);
        var hidden = 0;
        for (var along = 0f; along <= ArrowHeight + Bob; along += Grain)
        {
            for (var across = -ArrowWidth / 2; across <= ArrowWidth / 2; across += Grain)
            {
                var at = tip + ahead * along + aside * across;
                if (at != Vector2.Clamp(at, default, Game.CanvasSize) || words.Exists(word => word.Contains(at.X, at.Y))) hidden++;
            }
        }
        return hidden;
    }

    /// <summary>From the point to the thing's edge, but never so far that the arrow seems to mean something else.</summary>
    float GapOn(Vector2 side, Vector2 point)
    {
        if (thing is null) return ArrowGap;
        var (low, high) = (point - thing.ToCanvas(default), thing.ToCanvas(thing.Size) - point);
        var edge = Vector2.Max(Vector2.One, new(side.X < 0 ? low.X : high.X, side.Y < 0 ? low.Y : high.Y)) / Vector2.Abs(side);
        var gap = Math.Min(edge.X, edge.Y);
        // A wide button has room between its words and its end.
        if (gap > LargestGap && edge.X < edge.Y) gap = 0;
        return Math.Clamp(gap, ArrowGap, LargestGap);
    }

    void FindWords(Node node, List<SKRect> words)
    {
        // A window that is only coming has its words already.
        if (!node.Active || node is NotificationDot || node is { Alpha: 0 } and not IWindowFrame) return;
        if (node is Label { Text.Length: > 0 } label)
        {
            var lines = label.LaidOut();
            var corner = label.CornerOf(lines);
            words.Add(AreaOf(label, new(corner.X, label.Size.Y - corner.Y - lines.Height), new(corner.X + lines.Width, label.Size.Y - corner.Y)));
        }
        // Between two tabs it would seem to mean one of them.
        else if (node is MainTabBar && thing?.FindAbove<MainTabBar>() != node)
        {
            words.Add(AreaOf(node, default, node.Size));
            return;
        }
        foreach (var child in node.Children) FindWords(child, words);
    }

    static SKRect AreaOf(Node node, Vector2 low, Vector2 high)
    {
        (low, high) = (node.ToCanvas(low), node.ToCanvas(high));
        return new(low.X, low.Y, high.X, high.Y);
    }

    /// <param name="Angle">How far the arrow is turned from pointing down.</param>
    sealed record Stand(float Angle, float Size)
    {
        /// <summary>Where it stands, seen from the point.</summary>
        public Vector2 Side { get; } = new(-MathF.Sin(Angle * MathF.PI / 180), MathF.Cos(Angle * MathF.PI / 180));
    }
}
